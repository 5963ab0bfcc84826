#pragma once

class DataMinerUnit;

// What the mine gives at one level, for a player at one wave.
struct MineYield {
  static constexpr int maxMinerLevel = 30;
  static constexpr float percentCoinLimit = 400;
  static constexpr int crystalLimit = 20;
  // Seconds for the way there, the digging and the way back; and for the digging alone.
  static constexpr float timePerRound = 60;
  static constexpr float miningTime = 20;

  int level = 0;
  // All the coins that the wave pays.
  int pool = 0;

  float CoinPercent(const DataMinerUnit& type) const;
  int CoinPerRound(const DataMinerUnit& type) const;
  // In percent; 0 for a type that finds none.
  float CrystalChance(const DataMinerUnit& type) const;
  int CoinLimit() const;
};

// What waits in the mine to be collected.
struct MineStore {
  int coins = 0;
  int crystals = 0;

  // Adds one worker's rounds up to the limits. Each round that was begun has its chance of crystals.
  void AddRounds(const MineYield& yield, const DataMinerUnit& type, double rounds);
  bool IsEmpty() const { return coins == 0 && crystals == 0; }
  bool operator==(const MineStore&) const = default;
};
