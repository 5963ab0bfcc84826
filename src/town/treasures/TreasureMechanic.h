#pragma once

#include <string_view>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

class CloneBase;
class CloneDataHeroUnit;

// The six treasures that change a rule. The battle calls at the moments that matter, and each acts only while it lies in a slot of a
// Treasure House that stands.
class TreasureMechanic : public Component {
 public:
  static inline Ref<TreasureMechanic> Instance;

  static constexpr std::string_view kAncientGrape = "Ancient Grape", kFlameShoe = "Flame Shoe", kBloodMaker = "BloodMaker",
                                    kProtectorsShield = "The Protector's Shield", kDraftHammer = "Draft Hammer",
                                    kMysteryBox = "Mystery Box";

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  static bool IsFindTreasure(std::string_view key);

  // The first picks a hero below the best one's level as a battle begins, the second lends it that level for the battle.
  void IsAncientGrape();
  void AncientGrapeBuff(CloneDataHeroUnit& hero);
  // A hit on a walker of that side repairs the other side's castle.
  void IsBloodMaker(int damage, UnitTag unitTag);
  // The player's walkers shrug off every status effect.
  bool IsFlameShoe() const { return IsFindTreasure(kFlameShoe); }
  // The castle repairs itself; it calls the second in every other frame.
  bool IsProtectorsShield() const { return IsFindTreasure(kProtectorsShield); }
  void ActiveProtectorsShield();
  // They may bring shards, or a piece of equipment, after a won wave.
  void IsDraftHammer(int wave);
  void IsMysteryBox(int wave);

 private:
  void TakeBackLevel();

  struct LentLevel {
    Ref<CloneBase> hero;
    float own = 0, highest = 0;
  } grape_;
  // Gathered towards the shield's next repair.
  double shieldSeconds_ = 0;
};
