#include "town/coven/AllUnitShowUI.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/UISkeletonIcon.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/details/ExhibitPage.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "definitions/remote/ABBalanceController.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "engine/figures/SkeletonGraphic.h"
#include "town/buildings/BuildingList.h"
#include "town/coven/CountUnitKill.h"
#include "town/coven/ShowDetailUnitUI.h"

namespace {

constexpr Color kShadow{0, 0, 0, 0.95f};

bool IsToCome(const DataSummonedUnit& enemy) { return T_WaveControl::instance->waveGenerate < ABBalanceController::UnlockWaveOf(enemy); }

void CreateCard(MenuListPanel& list, const DataSummonedUnit& enemy) {
  const Exhibit exhibit = ShowDetailUnitUI::ExhibitOf(enemy);
  auto& card = list.CreateCard(exhibit, false, [&enemy] { UIPanelController::Instance->showDetailUnitUI->Init(enemy); });
  if (AllUnitShowUI::IsLock(enemy)) {
    CardLooks::SetLock(card, IsToCome(enemy) ? fmt::format("At wave {}", ABBalanceController::UnlockWaveOf(enemy)) : "Not beaten");
    card.uiSkeletonIcon->skeletonGraphic->color = kShadow;
  } else {
    card.SetLevelText(ExtensionNumberFormat::FormatValue(CountUnitKill::FindKillCount(enemy.unitID)) + " kill");
  }
}

}  // namespace

bool AllUnitShowUI::IsLock(const DataSummonedUnit& enemy) { return CountUnitKill::FindKillCount(enemy.unitID) <= 0 || IsToCome(enemy); }

void AllUnitShowUI::ListWares(ExhibitPage& page) const {
  page.AddNote("ui/mark-summon", "Monsters", "How strong each kind is, and how many you have beaten.");
  page.AddNote("elements/Fire", "Weakness", "Choose the element that a kind of monster fears.");
}

void AllUnitShowUI::OnUnEquip() { MenuListPanel::Get().CloseIfOpen(); }

void AllUnitShowUI::OpenPanel() {
  std::vector<const DataSummonedUnit*> enemyData = ReadDataAllSummoned::Instance->enemy;
  std::ranges::stable_sort(enemyData, {}, [](const DataSummonedUnit* enemy) { return ABBalanceController::UnlockWaveOf(*enemy); });
  MenuListPanel& list = MenuListPanel::Get();
  PrepareBuildingList(*this, nameObject());
  for (const DataSummonedUnit* enemy : enemyData) CreateCard(list, *enemy);
  list.OpenPanel();
  if (!enemyData.empty()) UIPanelController::Instance->showDetailUnitUI->Init(*enemyData.front());
}
