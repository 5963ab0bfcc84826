#include "bosses/screens/UIWorldBossPanel.h"

#include <algorithm>

#include "battle/waves/T_WaveControl.h"
#include "bosses/screens/UIWorldBossCard.h"
#include "bosses/screens/WorldBossPage.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/stores/ReadDataWorldBoss.h"

std::vector<const DataWorldBoss*> UIWorldBossPanel::UnlockedBosses() {
  std::vector<const DataWorldBoss*> bosses = ReadDataWorldBoss::Instance().bossUnits;
  std::erase_if(bosses, [](const DataWorldBoss* boss) { return !boss->worldBossGrowth.IsUnlock(T_WaveControl::CurrentWave()); });
  return bosses;
}

void UIWorldBossPanel::UnlockWorldBoss() {
  if (!UINewUnlockPanel::Instance) return;
  for (const DataWorldBoss* boss : UnlockedBosses())
    UINewUnlockPanel::Instance->AnnounceOnce(Exhibit{.name = boss->Name()}.LookLike(*boss->dataSummonedUnit));
}

void UIWorldBossPanel::OpenPanel(const DataWorldBoss* boss) {
  menuListPanel->PrepareMenuListPanel("World Boss", [this] { OpenPanel(); });
  SetWorldBossCard();
  menuListPanel->OpenPanel();

  const std::vector<const DataWorldBoss*> open = UnlockedBosses();
  const auto wanted = std::ranges::find(open, boss ? boss : currentDataBossUnit_);
  if (!open.empty()) DisplayBossDetail(wanted != open.end() ? **wanted : *open.front());
}

// One more card than there are bosses.
void UIWorldBossPanel::SetWorldBossCard() {
  const ReadDataWorldBoss& bosses = ReadDataWorldBoss::Instance();
  uiWorldBossCards.clear();
  for (size_t i = 0; i <= bosses.bossUnits.size(); ++i) {
    UIWorldBossCard& card = menuListPanel->CreateCustomCard(AddWorldBossCard);
    card.Init(bosses.GetWB(i), [this, boss = bosses.GetWB(i)] { DisplayBossDetail(*boss); });
    uiWorldBossCards.emplace_back(&card);
  }
}

void UIWorldBossPanel::DisplayBossDetail(const DataWorldBoss& boss) {
  currentDataBossUnit_ = &boss;
  for (UIWorldBossCard* card : uiWorldBossCards) card->SetChosen(card->bossUnit == &boss);
  page->DisplayBossDetail(boss);
}
