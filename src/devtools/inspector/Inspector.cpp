#include "devtools/inspector/Inspector.h"

#include <utility>

#include "app/Theme.h"
#include "app/debug/LogView.h"
#include "app/scenes/CanvasOrder.h"

namespace {

constexpr float kRowWidth = 700, kRowHeight = 48, kNameWidth = 280;
constexpr int kLongestText = 20000;
constexpr int kFramesPerLook = 10;

TextInput& AddFieldRow(Object& card, const std::string& name) {
  Widget& row = AddGroup(card, name, {0, 0, kRowWidth, kRowHeight});
  AddText(row, name, {0, 0, kNameWidth - 8, kRowHeight}, Theme::kBody.Sized(22)).style.wrap = false;
  TextInput& input = Theme::AddTextInput(row, "Value", "", {kNameWidth, 0, kRowWidth - kNameWidth, kRowHeight - 6});
  input.label->style.size = 22;
  input.characterLimit = kLongestText;
  return input;
}

// A field is one line, and would run together what tabs and line breaks keep apart.
std::string OnOneLine(std::string text) {
  for (char& letter : text)
    if (letter == '\t' || letter == '\n') letter = ' ';
  return text;
}

// The game's numbers have single precision: 2.6 should not read 2.5999999046325684.
void Shorten(Json& json) {
  if (json.is_number_float()) json = std::stod(fmt::format("{}", json.get<float>()));
  if (json.is_structured()) std::for_each(json.begin(), json.end(), Shorten);
}

}  // namespace

std::string Inspector::TextOf(Json json) {
  Shorten(json);
  return ToText(json);
}

// Without its namespaces.
std::string Inspector::NameOf(const std::type_info& type) {
  const std::string name = TypeName(type);
  return name.substr(name.rfind(':') + 1);
}

void Inspector::AddSection(Section section) {
  const BuildScope building;
  Layout& card = AddColumn(*list->content, section.name, {0, 0, kRowWidth, 0}, 8);
  card.fitsContent = true;
  section.card = &card.object();
  AddText(card, section.name, {0, 0, kRowWidth, kRowHeight}, Theme::kHeading);
  std::string record;
  for (Field& field : section.fields) {
    // "enemySetting.level" stands as "level" below a caption.
    const size_t dot = field.name.rfind('.');
    const std::string own = dot == std::string::npos ? "" : field.name.substr(0, dot);
    if (std::exchange(record, own) != own)
      AddText(card, own, {0, 0, kRowWidth, own.empty() ? 8 : kRowHeight - 12}, Theme::kHeading.Sized(24));
    field.input = &AddFieldRow(card, field.name.substr(dot + 1));
    field.input->SetValue(OnOneLine(field.read()));
    field.input->onEditEnded.Add(section.component.Get(),
                                 [this, path = section.name + "." + field.name](const std::string& text) { Set(path, text); });
  }
  if (!section.actions.empty()) {
    Layout& buttons = AddGrid(card, "Actions", {0, 0, kRowWidth, 0}, {16, 18});
    buttons.fitsContent = true;
    buttons.padding = {4, 8};
    for (const Action& action : section.actions)
      Theme::AddButton(buttons, action.name, Tone::Blue, {0, 0, kRowWidth / 2 - 14, 54}).SetBTNAction(section.component.Get(), action.run);
  }
  sections_.push_back(std::move(section));
}

template <class Member>
const Member& Inspector::Find(std::string_view path, std::vector<Member> Section::* members) const {
  for (const Section& section : sections_)
    for (const Member& member : section.*members)
      if (section.component && section.name + "." + member.name == path) return member;
  throw std::invalid_argument(fmt::format("the inspector shows no {}", path));
}

std::string Inspector::Get(std::string_view path) const { return Find(path, &Section::fields).read(); }

void Inspector::Set(std::string_view path, const std::string& text) { LogProblems(path, Find(path, &Section::fields).write(text)); }

void Inspector::Press(std::string_view path) {
  // A copy, since the action may add sections.
  const std::function<void()> run = Find(path, &Section::actions).run;
  Guard(path, nullptr, run);
}

void Inspector::OnLateUpdate() {
  if (!IsOpen() || Time::Frame() % kFramesPerLook != 0) return;
  for (const Section& section : sections_) {
    if (!section.component) {
      section.card->Destroy();
      continue;
    }
    for (const Field& field : section.fields)
      if (!field.input->IsEditing()) field.input->SetValue(OnOneLine(field.read()));
  }
  std::erase_if(sections_, [](const Section& section) { return !section.component; });
}

Inspector& AddInspector(Object& parent, const std::string& title) {
  const BuildScope building;
  Canvas& canvas = AddCanvas(parent, "Inspector canvas", CanvasOrder::kTools);
  auto& inspector = canvas.object().Add<Inspector>();
  Image& window = Theme::AddFrame(canvas, "Inspector window", {1112, 56, 796, 1012, Anchor::Right});
  inspector.window = &window.object();
  inspector.list = &Theme::AddList(window, "Components", {30, 44, 736, 640});
  AddLogView(window, {30, 692, 736, 286});
  Theme::AddRibbon(window, title, Tone::Violet, {270, -30, 420, 64});
  Theme::AddButton(canvas, "Inspector", Tone::Blue, {1130, 24, 180, 58, Anchor::Right}).SetBTNAction(&window, [&window] {
    window.SetVisible(!window.IsVisible());
  });
  return inspector;
}
