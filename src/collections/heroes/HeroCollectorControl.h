#pragma once

#include <array>

#include "collections/heroes/UIHeroSlot.h"
#include "collections/rows/TierUnitCollector.h"

// The heroes' row: twelve places that open with the castle level, and a special one in the oak that is always there. Beside the player's
// own heroes it takes the champions that a guild lends; the guild remembers where those stand, so formations leave their places alone.
class HeroCollectorControl : public TierUnitCollector {
 public:
  static inline Ref<HeroCollectorControl> Instance;
  static constexpr std::array<std::string_view, 3> DefaultHero = {"h001t1c1", "h002t1c1", "h003t1c1"};

  void OnCreate() override;

  UnitType Kind() const override { return UnitType::Hero; }
  std::string_view GroupName() const override { return "HERO"; }
  std::span<const int> LevelUnlock() const override;
  std::span<const int> UnlockTiers() const override;
  std::string_view ListTitle() const override { return "Heroes"; }
  std::vector<const DataUnitTier*> FirstForms() const override;
  void ShowUnitDetail(const DataUnitTier& unit) override;

  // A player who owns no hero is given the first three.
  void LoadOnSlots() override;

  // Refuses, and tells the player why, when the champion may not stand there.
  bool EquipChampion(PlayerUnitContainer record, int index);
  std::vector<ContainerTeamFormat> ExportTeamFormat() const override;
  // Champions stand where the guild remembers them, and the player's own heroes on the other places.
  void FollowChoice() override;

  void ShowChampionDetail(const DataUnitTier& hero, const PlayerUnitContainer& champion);
  // Call after the player has placed or removed a champion.
  void RePanelAfterEquipChampion(const DataUnitTier& hero, const PlayerUnitContainer& champion);

 protected:
  int PowerOf(const DataUnitTier& unit, int powerOfLevel) const override;
  std::string HistoryLine(Deed deed, const DataUnitTier& unit, int level) const override;
  void ReportLevelUp(int amount) override;
  void ReportPurchase(bool isPromotion) override;
  std::string_view Objection(const DataUnitTier& unit, int index) const override;
  // Sends a champion home, too.
  void Free(int index) override;
  void Vacate(int index) override;
  void OnSlotTapped(int index) override;
  void AnnounceNewSlots(int count) override { Announce(count, "Hero", PhaseNavigator::UnlockSlotHero); }

 private:
  void SettleChampions();
};
