#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "definitions/buildings/DataHomecoming.h"
#include "town/buildings/BuildingData.h"

class DataUnitTier;

// The inn in which single heroes are trained for skill points, on five tracks each. Levels belong to a form: a promoted hero begins anew.
class HeroHomecomingPanelControl : public BuildingData {
 public:
  static inline Ref<HeroHomecomingPanelControl> Instance;
  static constexpr std::array kSupportTypes{ModifyStatsType::Damage, ModifyStatsType::CriRate, ModifyStatsType::CriDMG,
                                            ModifyStatsType::Cooldown, ModifyStatsType::SkillCost};
  // In the same order.
  static constexpr std::array kTrackNames{"Damage", "Critical Rate", "Critical DMG", "Cooldown", "Skill Cost"};

  struct Progress {
    // The cap is 0 for what would do nothing for the hero.
    int level = 0, cap = 0;
    // The percent that each level adds.
    float growth = 0;
    // Of the next level.
    Cost price;

    bool IsMax() const { return level >= cap; }
    float Bonus() const { return growth * static_cast<float>(level); }
  };

  void OnCreate() override { Instance = this; }
  void ListWares(ExhibitPage& page) const override;

  // With the factor in percent. None for a stat without a track, and while the inn does not stand.
  std::optional<Stats2Chanel> TryGetMyStatsHomecoming(std::string_view unitID, ModifyStatsType type) const;
  // These two take one of kSupportTypes. The second tells the player what is missing.
  Progress ProgressOf(std::string_view unitID, ModifyStatsType type) const;
  bool LevelUp(const std::string& unitID, ModifyStatsType type);

 protected:
  void OnUnEquip() override;
  void OpenPanel() override;

 private:
  void CreateHeroButton(const DataUnitTier& hero);
};
