#include "town/treasures/TreasureMechanic.h"

#include <cmath>
#include <ranges>

#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "battle/castle/CastleUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/CloneDataHeroUnit.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "definitions/random/RandomSystemSeed.h"
#include "player/units/PlayerContainer.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemGenerate.h"
#include "town/treasures/TreasureBuilding.h"

namespace {

constexpr float kRepairPercent = 1;
constexpr float kDropChance = 0.3f, kMoreShardsChance = 0.5f;

bool Roll(float chance) { return RandomSystemSeed::Random(SeedType::ItemDrop, chance); }

}  // namespace

void TreasureMechanic::OnStart() { GameState::Instance->ClearPhase.Add(this, &TreasureMechanic::TakeBackLevel); }

bool TreasureMechanic::IsFindTreasure(std::string_view key) {
  const TreasureBuilding* house = TreasureBuilding::Instance;
  return house && house->IsActive() && house->IsEquipped(key);
}

void TreasureMechanic::IsAncientGrape() {
  TakeBackLevel();
  if (!IsFindTreasure(kAncientGrape)) return;
  float highest = 0;
  for (const PlayerUnitContainer& owned : PlayerContainer::Instance->heroContainers)
    highest = std::max(highest, static_cast<float>(owned.sharedLevel));
  // Whoever stands as high already would gain nothing.
  std::vector<const UIUnitSlot*> lower;
  for (const UIUnitSlot* slot : HeroCollectorControl::Instance->slots | std::views::reverse)
    if (slot->IsUse() && slot->Level() < highest) lower.push_back(slot);
  if (lower.empty()) return;
  const UIUnitSlot& chosen = *RandomSystemSeed::OneOf(SeedType::RandomUnit, lower);
  grape_ = {chosen.current, chosen.Level(), highest};
}

void TreasureMechanic::AncientGrapeBuff(CloneDataHeroUnit& hero) {
  if (grape_.hero.Get() != &hero) return;
  JDebug::SetMessage(fmt::format("Hero {} AncientGrape {}", hero.datatypeUnit.unitName, grape_.highest));
  hero.InitUpgradeLevelUnit(grape_.highest, true);
}

void TreasureMechanic::TakeBackLevel() {
  if (const LentLevel lent = std::exchange(grape_, {}); lent.hero) lent.hero->InitUpgradeLevelUnit(lent.own, true);
}

void TreasureMechanic::IsBloodMaker(int damage, UnitTag unitTag) {
  if (!IsFindTreasure(kBloodMaker)) return;
  const StatsUnitController* castle = CollectDataAllUnit::Instance->GetEnemyCastle(unitTag);
  const int repair = std::max(1, JMath::JRoundToInt(static_cast<float>(damage) * kRepairPercent / 100));
  if (castle) castle->takeDamaged()->UnitForceDamaged(-repair, false);
}

void TreasureMechanic::ActiveProtectorsShield() {
  shieldSeconds_ += 2 * static_cast<double>(Time::Delta());
  if (shieldSeconds_ < 1) return;
  shieldSeconds_ = 0;
  T_WaveControl::instance->playerCastle()->UnitForcePercentDamaged(-kRepairPercent, false);
}

void TreasureMechanic::IsDraftHammer(int wave) {
  if (!IsFindTreasure(kDraftHammer) || !Roll(kDropChance)) return;
  const std::optional<DataTypeItem> shard = ItemGenerate::RNGItem(ItemTier::D, ItemType::Material);
  if (!shard) return;
  const int more = std::max(1, JMath::JRoundToInt(std::log10(static_cast<float>(std::max(wave, 1)))));
  InventoryItemSystem::Instance->AddItem(shard->ToItemContainer(Roll(kMoreShardsChance) ? more : 1));
}

void TreasureMechanic::IsMysteryBox(int /*wave*/) {
  if (!IsFindTreasure(kMysteryBox) || !Roll(kDropChance)) return;
  const ItemTier tier = ItemGenerate::GetRNGTier(ItemTier::D, ItemTier::S);
  InventoryItemSystem::Instance->AddEquipment(EquipmentGenerate::GetRNGEquipment(tier, tier));
}
