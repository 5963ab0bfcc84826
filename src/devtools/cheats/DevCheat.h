#pragma once

#include <cstdint>
#include <optional>

#include "app/panels/UIPanelBase.h"
#include "definitions/types/Enums.h"

class DevHaste;
class SimulateSkipWave;

// The testers' window, and what its buttons do. It exists in internal-test builds only, and is reached between battles.
class DevCheat : public UIPanelBase {
 public:
  Ref<SimulateSkipWave> skipWaveSimulate;
  Ref<DevHaste> haste;
  // Before the window shows.
  Event<> Opening;

  void OnStart() override;
  void OnDestroy() override;
  void OpenPanel() override;
  void ClosePanel() override;

  // By so many levels, for nothing.
  static void CastleCard(int levels);
  static void TownArcherCard(int levels);
  // For the heroes who stand on the castle, until they leave it.
  static void HeroCard(int level);
  static void CreateItemCard(int seed);
  // Of any tier, and of one.
  static void CreateItemsCard(int amount);
  static void CreateItemsOfTier(ItemTier tier, int amount);
  static void AddCoin(std::int64_t amount);
  static void AddCrystal(int amount);
  static void Coin0();
  static void LogCurrency();
  static void ResetClaimedRank();
  // The wave after this one is the next, with the wallet that is typical there if that is known.
  void SkipWave(int wave) const;
  // A first form on every open place, one after the other.
  void RandomHeroes();
  // Lets a tester see errors reach the error log: the first five presses after opening also throw.
  void ErrorTest();

 private:
  void RestoreLogger();

  int errorCount_ = 0;
  // Known while the window is open.
  std::optional<bool> wasLoggerOn_;
  RoutineHandle placing_;
};
