#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

class DataSummonedUnit;

// The element that the player has made a kind of monster weak to: hits of it deal half as much again. It is known for good, and holds
// without the Coven Place too.
class WeaknessMonster : public Component {
 public:
  static inline Ref<WeaknessMonster> Instance;
  static constexpr int kCrystals = 15;
  static constexpr std::array kElements{Elements::Physical, Elements::Fire,  Elements::Water,
                                        Elements::Poison,   Elements::Light, Elements::Thunder};

  void OnCreate() override { Instance = this; }

  // Bosses fear nothing.
  static bool CanHaveWeakness(const DataSummonedUnit& enemy);
  // One element, or none.
  std::vector<Elements> LoadWeaknessMonster(std::string_view id) const;
  bool IsWeakTo(std::string_view id, Elements element) const { return LoadWeaknessMonster(id) == std::vector{element}; }
  // Pays for it, or tells the player what is missing. It replaces the one before.
  bool Assign(const DataSummonedUnit& enemy, Elements element);
};
