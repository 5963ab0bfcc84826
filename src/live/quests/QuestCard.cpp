#include "live/quests/QuestCard.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/sound/SoundControl.h"
#include "live/LivePieces.h"
#include "live/Rewards.h"
#include "player/account/VersionControl.h"

namespace {

std::string Grouped(int64_t count) { return ExtensionNumberFormat::FormatGrouped(static_cast<double>(count)); }

}  // namespace

void QuestCard::UpdateProgress(const QuestBook::Standing& standing) {
  const bool isOpen = !standing.isClaimed && !standing.IsReady();
  ground->sprite = standing.isClaimed ? "live/row-done" : isOpen ? "live/row" : "live/row-ready";
  desText->text = dataQuest->description;
  if (dataQuest->questType == QuestType::UseCoin && !standing.isClaimed) desText->text += fmt::format(" ({} C)", Grouped(standing.target));
  progressText->text = isOpen ? fmt::format("{}/{}", Grouped(standing.progress), Grouped(standing.target)) : "";
  fill->sprite = isOpen ? "ui/fill-gold" : "ui/fill-green";
  fill->fill = isOpen ? static_cast<float>(standing.progress) / static_cast<float>(standing.target) : 1;
  collectButton->Visible(!standing.isClaimed);
  collectButton->Interactable(standing.IsReady());
  competeIcon->SetVisible(standing.isClaimed);
  testButton->Visible(isOpen && VersionControl::version() == BuildFlavour::internalTest);
}

QuestCard& AddQuestCard(Object& list, QuestBook& book, size_t index) {
  constexpr int kTestProgress = 10;
  const BuildScope building;
  const OfferedQuest& offered = book.Offer().quests[index];
  const DataQuest& quest = *offered.quest;
  Image& row = AddImage(list, "live/row", {0, 0, 1044, 136});
  row.object().name = quest.header + " quest";
  auto& card = row.object().Add<QuestCard>();
  card.ground = &row;
  card.dataQuest = &quest;

  Theme::AddIcon(row, quest.icon, {68, 68}, 104);
  AddText(row, quest.header, {134, 10, 480, 42}, Theme::kHeading.Sized(31));
  card.desText = &AddText(row, "", {134, 50, 570, 32}, Theme::kBody.Sized(24));
  const Theme::Bar bar = Theme::AddBar(row, "Progress", BarTone::Gold, {134, 88, 560, 30});
  card.fill = &bar.fill;
  card.progressText = &bar.text;
  if (!offered.reward.empty()) AddRewardLine(row, AsPaidNow(offered.reward).front(), Box::Around({780, 70}, {104, 104}));

  card.competeIcon = &AddClaimedMark(row, {942, 68});
  card.collectButton = &Theme::AddButton(row, "Claim", Tone::Green, {862, 30, 160, 72});
  card.collectButton->SetBTNAction(&book, [&book, &card, index] {
    Punch(*card.competeIcon);
    SoundControl::PlayUI(&UISound::accept);
    book.Claim(index);
  });
  card.testButton = &Theme::AddButton(row, "+10", Tone::Cream, {618, 14, 76, 34});
  card.testButton->myBTN->alpha = 0.5f;
  card.testButton->SetBTNAction(&book, [&book, type = quest.questType] { book.Report(type, kTestProgress); });
  card.UpdateProgress(book.StandingOf(index));
  return card;
}
