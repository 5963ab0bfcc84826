#pragma once

#include <vector>

#include "definitions/abilities/DataTypeBuff.h"
#include "engine/core/Component.h"

class ModulePermanentBuff;
class PermanentBuffBase;
struct DatatypeUnit;

// Knows every lasting buff that is in force, be it of a building, a treasure, a banner or a wave. It owns and saves none of them: their
// owners build them anew from the player's document.
class PermanentStatsCollect : public Component {
 public:
  static inline Ref<PermanentStatsCollect> Instance;

  void OnCreate() override { Instance = this; }

  // For ModulePermanentBuff, whose Activate and UnExecute are what owners call.
  void AddStat(ModulePermanentBuff& buff);
  void RemoveStat(const ModulePermanentBuff& buff);
  // The one in force that is the same buff of the same owner, or null.
  ModulePermanentBuff* GetCurrentBuff(const ModulePermanentBuff& buff) const;
  // A component is no buff by itself: these only warn of that.
  static void AddStat(const PermanentBuffBase& component);
  static void RemoveStat(const PermanentBuffBase& component);

  std::vector<DataTypeBuff> GetAllPermanentBuffs() const;
  // What they add to one stat of such a unit.
  ContainerValueOperate GetPermanentStats(Division unitDivision, const DatatypeUnit& unit, ModifyStatsType type, UnitTag team) const;

  // The end of a battle takes all boosts on coins, experience, mana and crystals away, and the prepare phase puts these back.
  void OnBoostsRemoved();
  void ExecuteSystemBuffs();

  static bool IsUnitTypeBuff(const DataTypeBuff& buff, UnitType unitType);
  static bool IsElementBuff(const DataTypeBuff& buff, Elements element);
  static bool IsDivisionBuff(const DataTypeBuff& buff, Division division);

 private:
  // A buff that dies with its owner reads as missing.
  std::vector<Ref<ModulePermanentBuff>> modules_;
};
