/*
 * Keeps the archers on the castle in step with their one shared level. ApplyLevel works out how
 * many should stand, adds or removes them at the end of the list, gives all of them the level and
 * lets the skin controller dress them. The list and archerPositions run in parallel: archer n
 * stands on position n. Power, the current skin and arrow changes are all worked out from that
 * list.
 */
#include "collections/archers/TownArchersCollectorControl.h"

#include "app/helpers/IfPresent.h"
#include "app/helpers/JMath.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/CloneDataTownArcherUnit.h"
#include "battle/units/TownArcherSetSkin.h"
#include "battle/units/UnitTemplates.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/rows/UIUnitSlot.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/units/DataPlayerTownArcher.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "live/QuestControl.h"
#include "skills/casting/ISkillControl.h"

void TownArchersCollectorControl::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kTownArchers);
}

// Runs the same steps for a loaded level and for a raised one, so the number may also shrink.
// isInit only decides whether the skins start afresh.
void TownArchersCollectorControl::ApplyLevel(bool isInit) {
  const int level = Level();
  const size_t reached = DataUnitUnlock::OpenAt(DataUnitUnlock::UNLOCK_SLOT_TOWN_ARCHER, level);
  // Never more archers than positions, which keeps the index in AddArcher in range, and none at
  // all without a definition.
  const size_t wanted = dataPlayerTownArcher ? std::min(reached, archerPositions.size()) : 0;
  while (townArcherList.size() > wanted) RemoveArcher();
  while (townArcherList.size() < wanted) AddArcher();
  for (CloneDataTownArcherUnit* archer : townArcherList) archer->UpgradeStatUnit()->SetLevel(static_cast<float>(level));
  // Comes after the list has its final length, so that new archers are dressed too.
  if (skinController) isInit ? skinController->Init(level) : skinController->LevelUp(level);
}

const std::string& TownArchersCollectorControl::GetCurrentSkin() const {
  // Without archers there is nobody to ask, so the skin for the level stands in.
  return townArcherList.empty() ? skinController->GetNormalSkin() : townArcherList.back()->TownArcherSetSkin()->skinName();
}

void TownArchersCollectorControl::AddArcher() {
  // The length before push_back is the index of the first free position.
  const CastlePlace& place = archerPositions[townArcherList.size()];
  CloneDataTownArcherUnit& archer = Instantiate(TownArcherTemplate, object());
  archer.object().SetPosition(place.Feet());
  archer.dataPlayerTownArcher = dataPlayerTownArcher;
  archer.Init(static_cast<float>(Level()));
  SortAmongCastleParts(archer, place.order);
  townArcherList.push_back(&archer);
}

void TownArchersCollectorControl::RemoveArcher() {
  CloneDataTownArcherUnit& archer = *townArcherList.back();
  townArcherList.pop_back();
  // The archer's stats leave the battle's list before the object is destroyed, or the list would
  // go on naming an archer who is gone. Outside a battle field there may be no such list.
  if (CollectDataAllUnit::Instance) std::erase(CollectDataAllUnit::Instance->playerSide->unitTownArcher, archer.StatsUnitController());
  archer.UnitOnDisable();
  archer.object().Destroy();
}

void TownArchersCollectorControl::ReportLevelUp(int amount) { IfPresent(&QuestControl::CheckUpgradeTownArcher, amount); }

int TownArchersCollectorControl::GetTotalPower() const {
  if (townArcherList.empty()) return 0;
  const int ofLevel = JMath::JRoundToInt(FormulaUnitStats::PowerUnitOnLevel(static_cast<float>(Level()), UnitType::TownArcher));
  // Each archer's power is rounded before it is multiplied, so the total is a whole multiple of
  // one archer's: 12.6 for three archers gives 39, not 38.
  const int each = JMath::JRoundToInt(dataPlayerTownArcher->GetMultPowerOnUnit() * static_cast<float>(ofLevel));
  return Saturate<int>(each * std::ssize(townArcherList));
}

void TownArchersCollectorControl::ModArrowTownArcher(const ModifyTownArcherArrow::Arrow& arrow) {
  if (isDisable) return;
  modArrow = arrow.modArrow;
  for (CloneDataTownArcherUnit* archer : townArcherList) {
    auto& quiver = *archer->object().Get<ModifyTownArcherArrow>();
    // Clears the earlier change first, so that two arrows do not add up. ResetModArrowTownArcher
    // comes through here as well, with a default arrow.
    quiver.ResetArrow();
    quiver.SetArrow(arrow);
  }
}

// Leaves isDisable as it is; that flag blocks changes of arrows, not shooting.
void TownArchersCollectorControl::DisableTownArcher() {
  for (CloneDataTownArcherUnit* archer : townArcherList) archer->ISkillControl()->MyStopSkillControl().StopAllSkillTime(-1);
}
