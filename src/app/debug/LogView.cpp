#include "app/debug/LogView.h"

#include "app/Theme.h"

namespace {

constexpr size_t kMostLines = 200;
constexpr size_t kLongestLine = 2000;
constexpr float kMargin = 14;
constexpr TextStyle kLine = Theme::kBody.Sized(20).Colored(Theme::kPaleGrey).Rich();

std::string InItsColour(LogLevel level, std::string_view text) {
  if (level < LogLevel::Warning) return std::string(text);
  return fmt::format("<color={}>{}</color>", level == LogLevel::Error ? "#FF8F8F" : "#FFE27A", text);
}

}  // namespace

LogView::LogView() {
  Log::Written().Add(this, [this](LogLevel level, std::string_view text) {
    unshown_.push_back(InItsColour(level, text.substr(0, kLongestLine)));
    if (unshown_.size() > kMostLines) unshown_.pop_front();
  });
}

// Lines become widgets only when somebody looks, since a simulation logs thousands between two pictures.
void LogView::Arrange() {
  if (unshown_.empty()) return;
  Object& lines = list->content->object();
  for (std::string& line : std::exchange(unshown_, {})) {
    Text& text = AddText(lines, std::move(line), {0, 0, list->Size().x - kMargin, 0}, kLine);
    text.SetSize({text.Size().x, text.PreferredSize().y + 2});
  }
  const std::vector<Object*>& all = lines.Children();
  for (size_t old = 0; old + kMostLines < all.size(); ++old) {
    all[old]->SetActive(false);
    all[old]->Destroy();
  }
  list->SetPosition(0);
}

LogView& AddLogView(Object& parent, Box box) {
  auto& view = AddWidget<LogView>(parent, "Log", box);
  AddColor(view, "Ground", Color::Hex(0x1E1030, 0.92f));
  view.list = &AddScrollList(view, "Lines", Box::Fill(kMargin));
  view.list->thumbColor = {1, 1, 1, 0.4f};
  return view;
}
