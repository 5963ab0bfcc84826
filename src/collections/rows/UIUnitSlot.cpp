#include "collections/rows/UIUnitSlot.h"

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/CloneBase.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "definitions/units/DataUnitQuery.h"
#include "engine/figures/SkeletonAnimation.h"
#include "skills/hud/UISkillBTNController.h"

bool UIUnitSlot::HoldsFamilyOf(const DataUnitTier& unit) const { return data && DataUnitQuery::CompareMainID(data->unitID, unit.unitID); }

float UIUnitSlot::Level() const { return current->UpgradeStatUnit()->GetLevelUnit(); }

void UIUnitSlot::SetLevel(int level) { current->UpgradeStatUnit()->SetLevel(static_cast<float>(level)); }

CloneBase& UIUnitSlot::InitSlot(const DataUnitTier& unit, int level, bool asChampion) {
  if (IsUse()) return *current;
  CloneBase& clone = CreateClone(unit);
  // A fighter looks for its place while it works out its stats.
  data = &unit;
  current = &clone;
  isChampion = asChampion;
  clone.object().name = unit.unitName;
  clone.Init(static_cast<float>(level));
  // Its set-up prefers the level of the player's own record, which is not a champion's.
  if (asChampion) SetLevel(level);
  if (drawOrder) SortAmongCastleParts(clone, *drawOrder);
  button->SetOccupied(true);
  if (UISkillBTNController::Instance) mySkillBTN = UISkillBTNController::Instance->CreateCooldownBar(clone, sort);
  JDebug::SetMessageColor(fmt::format("Init {} Slot : {} {} {} : {} LV : {}", unit.GetUnitType(), MainIDUnit(unit.unitID), unit.unitTier,
                                      unit.unitClass, unit.unitName, Level()),
                          JDebug::kCyan);
  UnitPlaced.Raise();
  return clone;
}

void UIUnitSlot::RemoveOldUnit() {
  if (!IsUse()) return;
  JDebug::SetMessageColor(fmt::format("RemoveOld{} : {}", data->GetUnitType(), MainIDUnit(data->unitID)), JDebug::kMagenta);
  CloneBase& clone = *std::exchange(current, nullptr);
  if (!isChampion) IfPresent(&MenuUnitPopupPanel::OverwriteCardList, data->unitID, false);
  data = nullptr;
  isChampion = false;
  Unregister(clone);
  if (SkillBTNControl* skillButton = std::exchange(mySkillBTN, nullptr)) skillButton->DisableBtn();
  clone.UnitOnDisable();
  clone.object().SetActive(false);
  clone.object().Destroy();
  button->SetOccupied(false);
}

void SortAmongCastleParts(CloneBase& fighter, int order) {
  fighter.object().GetInChildren<SkeletonAnimation>()->sorting = {SortingLayer::Unit, order};
}
