#include "collections/formations/UIFormationCard.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/UISkeletonIcon.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/rows/UnitCollectorBase.h"
#include "engine/figures/SkeletonGraphic.h"
#include "player/saving/SaveDataManager.h"

namespace {

constexpr Vec2 kWindowSize{1400, 780};
constexpr Vec2 kCardSize{1280, 196};
constexpr float kCardStep = 216;
constexpr Box kLineUpBox{156, 18, 860, 160};
constexpr int kLongestRank = 13;

std::vector<Exhibit> UnitsOf(const UITeamFormat& formations, std::string_view key) {
  std::vector<Exhibit> units;
  for (const UnitCollectorBase* row : formations.rows) {
    const ContainerTeamFormatGroup* group = formations.FindGroup(key, row->GroupName());
    if (!group) continue;
    std::vector lines = group->units;
    std::ranges::sort(lines, {}, &ContainerTeamFormat::slotIndex);
    for (const ContainerTeamFormat& line : lines) {
      if (std::optional<Exhibit> unit = row->ExhibitOf(line.id)) units.push_back(*std::move(unit));
    }
  }
  return units;
}

UIFormationCard& AddFormationCard(Object& window, UITeamFormat& controller, int index) {
  const std::string number = fmt::to_string(index + 1);
  const Box box{(kWindowSize.x - kCardSize.x) / 2, 92 + kCardStep * static_cast<float>(index), kCardSize.x, kCardSize.y};
  Object& face = Theme::AddCard(window, "Card " + number, box);
  auto& card = face.Add<UIFormationCard>();
  card.index = index;
  card.controller = &controller;

  AddText(Theme::AddSlab(face, "Number", Tone::Violet, {30, 44, 100, 100}), number, Box::Fill(), Theme::kHeroWord);
  card.lineUp = &AddGroup(Theme::AddWell(face, "Well", kLineUpBox), "Line-up").object();
  card.hint =
      &AddText(face, "Tap to save\nor load", {1040, 0, 216, kCardSize.y}, Theme::kCaption.Sized(26).Aligned(Align::Center)).object();
  ButtonDynamic& touch = Theme::AddPictureButton(face, "Formation " + number, {}, Box::Fill());
  touch.SetBTNAction([&card] { card.OnclickFormation(); });
  card.touch = touch.myBTN;

  Object& buttons = AddGroup(face, "Buttons");
  Theme::AddButton(buttons, "Save", Tone::Blue, {1046, 20, 204, 64}).SetBTNAction([&card] { card.OnClickSave(); });
  card.loadButton = &Theme::AddButton(buttons, "Load", Tone::Green, {1046, 104, 204, 64});
  card.loadButton->SetBTNAction([&card] { card.OnClickLoad(); });
  card.subPanel = &buttons;
  return card;
}

}  // namespace

void UIFormationCard::OnclickFormation() { controller->FormationCallback(subPanel->IsActive() ? nullptr : this); }

void UIFormationCard::ShowButtons(bool isActive) {
  touch->takesBack = isActive;
  subPanel->SetActive(isActive);
  hint->SetActive(!isActive);
}

void UIFormationCard::ShowLineUp() {
  Extension::ClearCards(*lineUp);
  const std::vector<Exhibit> units = UnitsOf(*controller, UITeamFormat::keys.at(index));
  Theme::SetTone(*loadButton, units.empty() ? Tone::Grey : Tone::Green);
  if (units.empty()) AddText(*lineUp, "Empty", Box::Fill(), Theme::kCaption.Sized(30).Aligned(Align::Center));

  // A growing castle closes ranks, and a full one stands in two.
  const int count = static_cast<int>(units.size());
  const int ranks = count > kLongestRank ? 2 : 1;
  const int abreast = (count + ranks - 1) / ranks;
  const float height = (kLineUpBox.h - 16) / static_cast<float>(ranks);
  const float width = height * 0.9f;
  const float step =
      std::min(ranks == 1 ? width - 12 : width + 10, (kLineUpBox.w - width - 20) / static_cast<float>(std::max(1, abreast - 1)));
  for (int place = 0; place < count; ++place) {
    const Box box{10 + step * static_cast<float>(place % abreast), 6 + height * static_cast<float>(place / abreast), width, height};
    UISkeletonIcon& icon = AddSkeletonIcon(*lineUp, box);
    icon.object().name = units[place].name;
    icon.skeletonGraphic->maxPixelsPerUnit = std::min(110.f, step * 1.5f);
    units[place].ShowOn(icon, true);
  }
}

void UIFormationCard::OnClickSave() {
  Confirm("Confirm Save Team Format", "Do you want to save team format to slot", &UIFormationCard::Save);
}

void UIFormationCard::OnClickLoad() {
  if (UnitsOf(*controller, UITeamFormat::keys.at(index)).empty()) {
    Refuse(fmt::format("Formation {} is empty", index + 1));
    return;
  }
  Confirm("Confirm Load Team Format", "Do you want to load team format from slot", &UIFormationCard::Load);
}

void UIFormationCard::Confirm(std::string_view title, std::string_view question, void (UIFormationCard::*action)()) {
  UIPanelController::Instance->confirmPanel->SetConfirmPanel(this, title, fmt::format("{} {} ?", question, index + 1),
                                                             std::bind_front(action, this));
}

void UIFormationCard::Save() {
  controller->SaveFormation(index);
  if (SaveDataManager::Instance) SaveDataManager::Instance->SaveSoon();
  ShowLineUp();
}

void UIFormationCard::Load() { controller->LoadFormation(index); }

UITeamFormat& AddFormationPanel(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<UITeamFormat>(canvas, "Teams", kWindowSize);
  for (int index = 0; index < std::ssize(UITeamFormat::keys); ++index) panel.formations.push_back(&AddFormationCard(window, panel, index));
  return panel;
}
