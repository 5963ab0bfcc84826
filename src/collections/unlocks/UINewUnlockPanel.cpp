#include "collections/unlocks/UINewUnlockPanel.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/phases/GameState.h"
#include "engine/tween/Tween.h"
#include "live/tutorial/NavigatorManager.h"
#include "player/document/SaveData.h"
#include "player/units/PlayerUnlockUnit.h"

namespace {

constexpr float kLineHeight = 52;

}  // namespace

void UINewUnlockPanel::OnStart() {
  if (PlayerUnlockUnit::Instance)
    PlayerUnlockUnit::Instance->Unlocked.Add(this, [this](const std::string& text) { Announce({text, false}); });
}

void UINewUnlockPanel::AnnounceOnce(const std::string& description) {
  if (!IsRepeat(description)) Announce({description, true});
}

// The same news is brought after every wave until it has been shown, and in auto battle that may be hours away.
void UINewUnlockPanel::Announce(News news) {
  if (std::ranges::count(waiting_, news) == 0) waiting_.push_back(std::move(news));
  if (!opening_) opening_ = StartRoutine(OpenWhenCalm());
}

Routine UINewUnlockPanel::OpenWhenCalm() {
  while (!GameState::Is(StateGame::PreparePhase) || (victoryBanner && victoryBanner->IsVisible()) || NavigatorManager::IsShowing())
    co_await NextFrame();
  for (const News& news : std::exchange(waiting_, {})) OpenPanel(news.description, news.isSave);
}

bool UINewUnlockPanel::IsRepeat(const std::string& description) const { return std::ranges::count(saveText_, description) > 0; }

void UINewUnlockPanel::OpenPanel(const std::string& description, bool isSave, std::function<void()> callback) {
  if (isDisable) return;
  const bool isShown = IsActivePanel();
  if (!isShown) saveText_ = SaveData::UnlockTexts.Get();
  const bool isNews = !description.empty() && !(isSave && IsRepeat(description));
  if (!isNews && !isShown) return;
  if (callback) callbackAccept_ = std::move(callback);
  if (!isNews) return;

  if (isSave) {
    saveText_.push_back(description);
    isSaveTextChanged_ = true;
  }
  tmpTexts.emplace_back(&AddText(*content->content, "- " + description, {0, 0, 560, kLineHeight}, Theme::kTitle.Sized(36).Rich()));
  Filled.Raise();
  if (isShown) return;
  object().SetAsLastSibling();
  OpenPanel();
  IfPresent(&SoundControl::PlayJingle, Sound("unlock"));
}

void UINewUnlockPanel::ClosePanel() {
  UIPanelBase::ClosePanel();
  if (std::exchange(isSaveTextChanged_, false)) SaveData::UnlockTexts.Set(saveText_);
  Extension::ClearListCards(tmpTexts);
  if (const auto callback = std::exchange(callbackAccept_, {})) callback();
}

UINewUnlockPanel& AddNewUnlockPanel(Object& canvas) {
  // With one line; each further one adds its height.
  constexpr Vec2 kSize{680, 470};
  constexpr Vec2 kEmblem{kSize.x / 2, 160};
  constexpr int kMostLines = 8;
  auto [panel, window] = Theme::AddWindow<UINewUnlockPanel>(canvas, "Unlocked!", kSize, false);

  Widget& emblem = AddGroup(window, "Emblem", {0, 0, kSize.x, 270, Anchor::Top});
  emblem.object().SetAsFirstSibling();
  Image& rays = Theme::AddIcon(emblem, "collection/rays", kEmblem, 300);
  rays.color = Color::Hex(0xFFB52E);
  Tween::Rotate(rays, 360, 24).SetEase(Ease::Linear).Repeat(Tween::kForever).InRealTime();
  Theme::AddIcon(emblem, "collection/open-lock", kEmblem, 170);

  panel.content = &AddScrollList(window, "News", {50, 262, -50, kLineHeight, Anchor::Stretch});
  Theme::AddButton(window, "OK", Tone::Green, {kSize.x / 2 - 126, kSize.y - 138, 252, 84, Anchor::Bottom}).SetBTNAction([&panel = panel] {
    panel.ClosePanel();
  });
  panel.Filled.Add(&window, [&panel = panel, &window = window, kSize] {
    const int lines = std::min<int>(std::ssize(panel.tmpTexts), +kMostLines);
    window.SetSize(kSize + Vec2{0, kLineHeight * static_cast<float>(lines - 1)});
  });
  return panel;
}
