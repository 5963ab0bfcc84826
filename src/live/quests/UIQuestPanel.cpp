#include "live/quests/UIQuestPanel.h"

#include <numeric>

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UINotificationManager.h"
#include "app/sound/SoundControl.h"
#include "app/widgets/UIListView.h"
#include "app/widgets/UINotificationPoint.h"
#include "app/widgets/UIPageCategoryBTN.h"
#include "app/widgets/UITabs.h"
#include "battle/phases/GameState.h"
#include "community/profile/PlayerAvatarPic.h"
#include "community/profile/PlayerPictures.h"
#include "community/profile/Portrait.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/math/Random.h"
#include "live/LivePieces.h"
#include "live/Rewards.h"
#include "live/quests/ChapterQuest.h"
#include "live/quests/QuestCard.h"

// Three different faces, drawn anew in each run.
void UIQuestPanel::FetchAvatars() {
  std::array<int, PlayerAvatarPic::kAvatars> faces;
  std::iota(faces.begin(), faces.end(), 0);
  for (size_t i = 0; i < pages.size(); ++i) {
    std::swap(faces[i], faces[Random::Effects().Range(static_cast<int>(i), PlayerAvatarPic::kAvatars)]);
    const std::string url = PlayerAvatarPic::URLProfile(faces[i]);
    LoadImageFromUrl(url, [page = pages[i], url](Sprite picture) {
      if (!picture || !page.avatar) return;
      page.avatar->Show(url);
      page.avatar->SetVisible(true);
      page.defaultAvatar->SetActive(false);
    });
  }
}

void UIQuestPanel::OnStart() {
  FetchAvatars();
  tabs->Selected.Add(this, [this](int) { BuildCards(); });
  // Until it is fixed, a target in coins follows the wave.
  GameState::Instance->PreparePhase.Add(this, &UIQuestPanel::ShowBadges);
  for (const Page& page : pages) {
    QuestBook& book = *page.book;
    book.Progressed.Add(this, &UIQuestPanel::ShowProgress);
    book.Replaced.Add(this, [this, &book] {
      if (IsActivePanel() && &book == &ShownBook() && !showsFinishedChapter_) BuildCards();
      ShowBadges();
    });
    book.Completed.Add(this, [this, &book](const std::vector<ItemPack>& lines) { StartRoutine(CollectExtraReward(book.category, lines)); });
  }
}

void UIQuestPanel::OpenPanel() {
  UIPanelBase::OpenPanel();
  tabs->Select(0);
}

QuestBook& UIQuestPanel::ShownBook() const { return *pages[tabs->Current()].book; }

void UIQuestPanel::BuildCards() {
  showsFinishedChapter_ = false;
  QuestBook& book = ShownBook();
  book.FixCoinTarget();
  const QuestOffer& offer = book.Offer();
  descriptionText->text = book.Description();
  captionText->text = offer.quests.empty() ? "" : book.Caption();

  std::vector<size_t> order(offer.quests.size());
  std::iota(order.begin(), order.end(), 0);
  // What can be claimed comes first, where nobody overlooks it.
  std::ranges::stable_partition(order, [&](size_t i) { return book.StandingOf(i).IsReady(); });
  questCardList_.assign(order.size(), {});
  cardCollector->Refill("No quests just now.", [&](Object& rows) {
    for (const size_t i : order) questCardList_[i] = &AddQuestCard(rows, book, i);
  });
  cardCollector->ScrollToStart();

  extraRewardPanel->SetActive(!offer.extraReward.empty());
  tallyPanel->SetActive(!offer.quests.empty());
  // Without a reward the bar has the whole strip.
  Widget& track = *extraRewardFill->object().Parent()->Get<Widget>();
  track.SetSize({offer.extraReward.empty() ? 984.f : 620.f, track.Size().y});
  tallyText->text = offer.extraReward.empty() ? "Quests done" : "Claim them all for an extra reward";
  ShowRewardLines(*extraRewardCollector, AsPaidNow(offer.extraReward), 84);
  extraRewardCompleteIcon->SetVisible(book.CheckAllQuestComplete());
  ShowProgress();
}

void UIQuestPanel::ShowProgress() {
  ShowBadges();
  const size_t count = questCardList_.size();
  if (!IsActivePanel() || showsFinishedChapter_ || count == 0 || count != ShownBook().Offer().quests.size()) return;
  int claimed = 0;
  for (size_t i = 0; i < count; ++i) {
    const QuestBook::Standing standing = ShownBook().StandingOf(i);
    questCardList_[i]->UpdateProgress(standing);
    claimed += standing.isClaimed;
  }
  extraRewardFill->fill = static_cast<float>(claimed) / static_cast<float>(count);
  extraRewardText->text = fmt::format("{}/{}", claimed, count);
}

void UIQuestPanel::ShowBadges() {
  int all = 0;
  for (const Page& page : pages) {
    const int ready = page.book->ReadyCount();
    if (ready != page.badge->Point()) page.badge->SetPoint(ready);
    all += ready;
  }
  if (all != openBadge->Point()) openBadge->SetPoint(all);
}

// Only the show: the reward has been paid with the last claim.
Routine UIQuestPanel::CollectExtraReward(QuestCategory category, std::vector<ItemPack> lines) {
  constexpr float kCheerSeconds = 1.5f;
  const bool isChapter = category == QuestCategory::Chapter;
  const int chapterNumber = ChapterQuest::CurrentChapter() + 1;
  if (isChapter) showsFinishedChapter_ = IsActivePanel() && ShownBook().category == category;
  co_await RealSeconds(kCheerSeconds);
  DisplayNotification(lines);
  IfPresent(&SoundControl::PlayJingle, Sound("unlock"));
  if (isChapter ? showsFinishedChapter_ : ShownBook().category == category) {
    extraRewardCompleteIcon->SetVisible(true);
    Punch(*extraRewardCompleteIcon);
  }
  if (!isChapter) co_return;

  co_await RealSeconds(kCheerSeconds);
  if (showsFinishedChapter_ && IsActivePanel()) BuildCards();
  UINotificationManager::Instance->OpenNotification(fmt::format("Chapter {} complete", chapterNumber), RibbonTone::GoodNews);
}

UIQuestPanel& AddQuestPanel(Object& canvas) {
  const BuildScope building;
  auto& panel = AddGroup(canvas, "Quests panel").object().Add<UIQuestPanel>();
  panel.showsPurse = true;
  Image& window = Theme::AddWindowFrame(panel, "", Box::Around({960, 566}, {1480, 830}));
  window.object().name = "Quests window";
  panel.tabs = &Theme::AddTabs(window, {"Daily", "Weekly", "Chapter"});

  constexpr std::pair<const char*, const char*> kQuestGivers[]{
      {"live/ground-green", "figures/l001"}, {"live/ground-blue", "figures/l002"}, {"live/ground-gold", "figures/h007"}};
  for (size_t i = 0; i < panel.pages.size(); ++i) {
    const auto [ground, figure] = kQuestGivers[i];
    Widget& stage = AddSunburst(*panel.tabs->pages[i], ground, {48, 56, 310, 650}, {155, 420});
    panel.pages[i].defaultAvatar = &AddFigure(stage, Figure(figure), {0, 210, 310, 400}).object();
    panel.pages[i].avatar = &AddPortrait(stage, Box::Around({155, 400}, {280, 280}), Portrait::Frame::Round);
    panel.pages[i].avatar->SetVisible(false);
    panel.pages[i].badge = &Theme::AddBadge(panel.tabs->buttons[i]->object(), {180, 0});
  }
  panel.descriptionText = &AddSpeechBubble(window, {62, 72, 282, 170});
  panel.captionText = &AddText(Theme::AddPlate(window, "Caption", {48, 730, 310, 50}), "", {12, 0, -12, 0}, Theme::kLabel.Sized(26));
  panel.cardCollector = &Theme::AddListView(window, "Quest list", {372, 36, 1076, 622}, Flow::Column, {8, 8});

  Image& strip = Theme::AddSlab(window, "Tally", Tone::Violet, {388, 668, 1044, 114});
  panel.tallyPanel = &strip.object();
  panel.extraRewardPanel = &AddGroup(strip, "Extra reward").object();
  panel.tallyText = &AddText(strip, "", {30, 10, 620, 42}, Theme::kLabel.Sized(30).Aligned(Align::Left));
  const Theme::Bar bar = Theme::AddBar(strip, "Claimed quests", BarTone::Gold, {30, 58, 620, 32});
  bar.track.SetPivot({0, 0});
  panel.extraRewardFill = &bar.fill;
  panel.extraRewardText = &bar.text;
  panel.extraRewardCollector = &AddRow(*panel.extraRewardPanel, "Lines", {680, 8, 250, 92}, 22, 0.5f).object();
  panel.extraRewardCompleteIcon = &AddClaimedMark(strip, {980, 52});
  return panel;
}
