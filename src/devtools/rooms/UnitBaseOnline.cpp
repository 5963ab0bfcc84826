#include "devtools/rooms/UnitBaseOnline.h"

#include <algorithm>

#include "devtools/rooms/BulletBaseOnline.h"
#include "devtools/rooms/ConvertDamageData.h"
#include "devtools/rooms/HealthBarUnitOnline.h"
#include "devtools/rooms/OnlineTemplates.h"

std::vector<UnitBaseOnline*> UnitBaseOnline::Within(Vec2 center, float radius) {
  std::vector<UnitBaseOnline*> units = Scenes::FindAll<UnitBaseOnline>();
  std::erase_if(units, [&](const UnitBaseOnline* unit) { return Distance(unit->object().Position(), center) > radius; });
  return units;
}

void UnitBaseOnline::OnCreate() {
  healthBar->SettingHealthBar(currentHealth);
  // A hit arrives, and so shows in the log, but costs no health.
  networkViewOb->Define(kTakeDamaged, 3, [](const cloud::RoomEvent& hit) {
    Log::Info("Hit by {}", fmt::join(ConvertDamageData::DecryptDamageBlockData(hit.arguments[2]), " / "));
  });
}

void UnitBaseOnline::UpdateUIHealthBar() const { healthBar->UpdateBar(currentHealth); }

void UnitBaseOnline::SendDamage(const DamageData& damage) const {
  networkViewOb->CallAll(
      kTakeDamaged, {std::to_string(networkViewOb->viewID), networkViewOb->ownerName, ConvertDamageData::EncryptDamageBlockData(damage)});
}

void RangeUnitOnline::AttackMethod() {
  Log::Info("{}  (1)create bullet : {} network name : {}", object().name, OnlineTemplates::BulletPath(unitName), networkViewOb->ownerName);
  CreateBullet();
}

void RangeUnitOnline::CreateBullet() {
  Log::Info("{} (2)create bullet : {}", object().name, OnlineTemplates::BulletPath(""));
  const Object* made = RoomNetwork::Instance->Instantiate(OnlineTemplates::BulletPath(unitName), object().Position());
  bullet = made ? made->Get<BulletBaseOnline>() : nullptr;
}

void ModuleEnemyDetectOnline::DetectEnemy() const {
  const Vec2 here = unit_->object().Position();
  for (CastleUnitOnline* castle : Scenes::FindAll<CastleUnitOnline>()) {
    if (castle->owner == unit_->unitTag || Distance(castle->object().Position(), here) > unit_->unitDetectRange) continue;
    unit_->castleTarget = castle;
    unit_->targetToAttack = &castle->object();
  }
  std::vector<UnitBaseOnline*> enemies = UnitBaseOnline::Within(here, unit_->unitDetectRange);
  std::erase_if(enemies, [this](const UnitBaseOnline* other) { return other->unitTag == unit_->unitTag; });
  PickEnemy(enemies);
}

void ModuleEnemyDetectOnline::PickEnemy(const std::vector<UnitBaseOnline*>& unitEnemyInDetect) const {
  if (unitEnemyInDetect.empty()) return;
  const auto distance = [this](const UnitBaseOnline* enemy) { return Distance(enemy->object().Position(), unit_->object().Position()); };
  unit_->unitTarget = std::ranges::min(unitEnemyInDetect, {}, distance);
  unit_->targetToAttack = &unit_->unitTarget->object();
}
