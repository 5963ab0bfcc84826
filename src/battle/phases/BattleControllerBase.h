#pragma once

#include <span>
#include <string>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

struct DamageData;

// The castles' ids in the statistics.
inline constexpr std::string_view kPlayerCastleID = "Castle_Player", kEnemyCastleID = "Castle_Enemy";

struct DamagedData {
  std::string attacker;
  std::string skill;
  std::string damaged;
  int volume = 0;
};

struct SummonTimeAndHp {
  std::string summonId;
  float timeOnBattle = 0;
  float startHp = 0;
};

// What one side has dealt.
struct MyDataGroup {
  struct Attacker {
    std::string id;
    // The newest first.
    std::vector<DamagedData> hits;
    int64_t total = 0;
  };

  // From the smallest total to the largest.
  std::vector<Attacker> damagesSort;
  int64_t sumDmg = 0;
};

// The best attackers, the best first, each with its share of the damage.
struct MVPDMG {
  int wave = 0;
  std::vector<std::pair<std::string, float>> units;
};

// Keeps the score of the running battle, and of the last one until the next begins.
class BattleControllerBase : public Component {
 public:
  static inline Ref<BattleControllerBase> instance;

  float startTime = 0;
  float endTime = 0;
  // Player to enemy, and enemy to player.
  std::vector<DamagedData> attackerPTE;
  std::vector<DamagedData> attackerETP;
  std::vector<SummonTimeAndHp> summonTimeAndHpPlayer;
  std::vector<SummonTimeAndHp> summonTimeAndHpEnemy;
  int PlayerCastleLevel = 0;

  void OnCreate() override { instance = this; }

  virtual void ResetCounting();
  // For the side that dealt it, whichever the receiver may fight for by now. A hit that nobody dealt is not counted.
  virtual void AddDamageData(const DamageData& data, std::string_view idReceiver);
  virtual void AddSummonedDieTime(SummonTimeAndHp record, UnitTag unitTag);
  virtual MyDataGroup GetMyDataGroup(UnitTag unitTag) const;

  MVPDMG GetMVP(int wave) const;
  // From the end phase on.
  float BattleTime() const { return endTime - startTime; }
};

class BattleResultController : public BattleControllerBase {
 public:
  static BattleResultController* Instance() { return dynamic_cast<BattleResultController*>(instance.Get()); }

  int64_t lastBattleCoin = 0;
};
