#include "collections/unlocks/UINewUnlockPanel.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UIPanelController.h"
#include "app/sound/SoundControl.h"
#include "app/widgets/UISkeletonIcon.h"
#include "battle/hud/VictoryBanner.h"
#include "battle/phases/GameState.h"
#include "definitions/units/DataUnitTier.h"
#include "definitions/unlocks/DataUnlockUnit.h"
#include "engine/tween/Tween.h"
#include "live/Uninvited.h"
#include "live/tutorial/NavigatorManager.h"
#include "player/document/SaveData.h"
#include "player/units/PlayerUnlockUnit.h"

namespace {

constexpr float kLineHeight = 52;
constexpr size_t kMostNewcomers = 3;

bool IsCalm() {
  return Uninvited::areWelcome && GameState::Is(StateGame::PreparePhase) && !VictoryBanner::IsShowing() && !NavigatorManager::IsShowing();
}

// The fighter, banner or flag of which the text tells.
std::optional<Exhibit> NewcomerIn(const std::string& text) {
  for (const KeyLockPair& lock : DataUnlockUnit::GetIdUnitLock()) {
    const auto* form = dynamic_cast<const DataUnitTier*>(lock.identity);
    const auto* looks = dynamic_cast<const IUnitSkeletonAnimation*>(lock.identity);
    if (looks && (!form || form->unitTier == UnitTier::I) && PlayerUnlockUnit::Instance->GetTextUnlock(lock.idKey) == text)
      return Exhibit{.name = lock.identity->nameObject()}.LookLike(*looks);
  }
  return std::nullopt;
}

}  // namespace

void UINewUnlockPanel::OnStart() {
  if (PlayerUnlockUnit::Instance)
    PlayerUnlockUnit::Instance->Unlocked.Add(this, [this](const std::string& text) { Announce({text, false, NewcomerIn(text)}); });
}

void UINewUnlockPanel::AnnounceOnce(const Exhibit& newcomer, const std::string& note) {
  const std::string description = "Unlock " + newcomer.name;
  if (!IsRepeat(description)) Announce({description, true, newcomer, note});
}

// The same news is brought after every wave until it has been shown, and in auto battle that may be hours away.
void UINewUnlockPanel::Announce(News news) {
  if (std::ranges::count(waiting_, news.description, &News::description) == 0) waiting_.push_back(std::move(news));
  if (!opening_) opening_ = StartRoutine(OpenWhenCalm());
}

Routine UINewUnlockPanel::OpenWhenCalm() {
  // Never at once: the tap that has brought the news may be about to open a window or a battle.
  do {
    co_await NextFrame();
  } while (!IsCalm() || !(IsActivePanel() || UIPanelController::Instance->IsZeroPanel()));
  std::string note;
  for (const News& news : std::exchange(waiting_, {})) {
    const size_t lines = tmpTexts.size();
    OpenPanel(news.description, news.isSave);
    if (tmpTexts.size() == lines) continue;
    if (news.newcomer) Present(*news.newcomer);
    if (!news.note.empty()) note = news.note;
  }
  OpenPanel(note);
}

void UINewUnlockPanel::Present(const Exhibit& newcomer) {
  if (newcomers->Children().size() == kMostNewcomers) return;
  lock->SetActive(false);
  UISkeletonIcon& icon = AddSkeletonIcon(AddGroup(*newcomers, newcomer.name, {0, 0, 250, 260}), Box::Fill());
  newcomer.ShowOn(icon, true);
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
  tmpTexts.emplace_back(&AddText(*content->content, "- " + description, {0, 0, 740, kLineHeight}, Theme::kTitle.Sized(36).Rich()));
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
  Extension::ClearCards(*newcomers);
  lock->SetActive(true);
  if (const auto callback = std::exchange(callbackAccept_, {})) callback();
}

UINewUnlockPanel& AddNewUnlockPanel(Object& canvas) {
  // With one line; each further one adds its height.
  constexpr Vec2 kSize{860, 580};
  constexpr Vec2 kEmblem{kSize.x / 2, 200};
  constexpr int kMostLines = 7;
  auto [panel, window] = Theme::AddWindow<UINewUnlockPanel>(canvas, "Unlocked!", kSize, false);

  Widget& emblem = AddGroup(window, "Emblem", {0, 0, kSize.x, 360, Anchor::Top});
  emblem.object().SetAsFirstSibling();
  Image& rays = Theme::AddIcon(emblem, "collection/rays", kEmblem, 380);
  rays.color = Color::Hex(0xFFB52E);
  Tween::Rotate(rays, 360, 24).SetEase(Ease::Linear).Repeat(Tween::kForever).InRealTime();
  panel.lock = &Theme::AddIcon(emblem, "collection/open-lock", kEmblem, 220).object();
  panel.newcomers = &AddRow(emblem, "Newcomers", {40, 76, -40, 260}, 10, 0.5f).object();

  panel.content = &AddScrollList(window, "News", {50, 366, -50, kLineHeight, Anchor::Stretch});
  Theme::AddButton(window, "OK", Tone::Green, {kSize.x / 2 - 126, kSize.y - 138, 252, 84, Anchor::Bottom}).SetBTNAction([&panel = panel] {
    panel.ClosePanel();
  });
  panel.Filled.Add(&window, [&panel = panel, &window = window, kSize] {
    const int lines = std::min<int>(std::ssize(panel.tmpTexts), +kMostLines);
    window.SetSize(kSize + Vec2{0, kLineHeight * static_cast<float>(lines - 1)});
  });
  return panel;
}
