#pragma once

#include <cstdint>
#include <limits>

#include "definitions/types/Cost.h"
#include "engine/data/Fields.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

// One set of balances.
struct StarterCurrency {
  std::int64_t Coin = 0;
  int Crystal = 0;
  int Level = 1;
  float EXP = 0;
  int SkillPoint = 0;
  int BlackCrystal = 0;
  int MinerTicket = 0;
  int AutoBattle = 0;

  FIELDS(Coin, Crystal, Level, EXP, SkillPoint, BlackCrystal, MinerTicket, AutoBattle);
  bool operator==(const StarterCurrency&) const = default;
};

// How the player comes by something.
enum class Gain {
  // Found in a battle: the boosts count, and crystals that the purse can't hold are lost.
  Loot,
  // Taken with a tap: it is what was promised, without boosts, and arrives whole, whatever the purse holds.
  Gift,
};

// The wallet: every reward and every price goes through here, and experience turns into player levels here. The balances live in memory
// and are copied into the player's document at payments, at the turns of a battle and before every save.
class CurrencyStorages : public FetchDataBase {
 public:
  static inline Ref<CurrencyStorages> Instance;
  static constexpr std::int64_t MaxCoin = std::numeric_limits<std::int64_t>::max() - 1;
  static constexpr int kBaseMaxCrystal = 100;

  StarterCurrency mainCurrency;        // read freely; change it through the methods below, so that the top bar follows
  StarterCurrency currencyStack;       // everything ever received
  StarterCurrency lastBattleCurrency;  // currencyStack as it stood when a battle last began or ended

  // Buffs raise these; the end of every battle sets them back.
  float goldBoost = 0;  // percent
  float goldKill = 0;   // coins on top of every boosted gain
  float expBoost = 0;   // percent
  int maxCrystal = kBaseMaxCrystal;

  int SumWaveExp = 0;  // experience gained in the current battle

  Event<> Changed;                         // a balance, the level or the crystal cap
  Event<CostType, std::int64_t> Received;  // coins or experience came in, boosts included

  void OnCreate() override;
  void OnQuit() override;
  void OnClodDataLoaded() override;

  std::int64_t Coin() const { return mainCurrency.Coin; }
  int Crystal() const { return mainCurrency.Crystal; }
  int Level() const { return mainCurrency.Level; }
  float EXP() const { return mainCurrency.EXP; }
  int SkillPoint() const { return mainCurrency.SkillPoint; }
  int BlackCrystal() const { return mainCurrency.BlackCrystal; }
  int MinerTicket() const { return mainCurrency.MinerTicket; }
  int AutoBattle() const { return mainCurrency.AutoBattle; }
  float GetCurrency(CostType type) const;
  // Exact, also where a float is not.
  std::int64_t GetCurrentCurrency(CostType type) const;
  Cost GetStructCurrency(CostType type) const;

  // Between battles these three count as something the player did; the single kinds below do not.
  void AddCurrency(CostType type, std::int64_t value, Gain gain);
  void AddCurrency(const Cost& cost, Gain gain);

  void AddCoin(std::int64_t value, Gain gain);
  void AddCrystal(int value, Gain gain);
  // Always boosted. Every level that it completes gives a skill point.
  void AddEXP(std::int64_t value);
  void AddSkillPoint(int value);
  void AddBlackCrystal(int value);
  void AddMinerTicket(int value);
  void AddChangeMaxCrystal(int value);

  bool CheckEnoughCurrency(CostType type, double value) const;
  // Takes the whole price or nothing. With `isDebug` a refusal tells the player what is missing.
  bool PayCostCurrency(CostType type, int value, bool isDebug = true);

  // The exchange counter. A trade that can't be completed takes nothing.
  static constexpr int CoinToCrystal = 10000;
  static constexpr int CoinsForCrystal = 9000;
  void ExchangeCoinToCrystal(std::int64_t coins = CoinToCrystal);
  void ExchangeCrystalToCoin(std::int64_t coins = CoinsForCrystal);

  // Copies the balances into the document they came from.
  void SaveAllCurrency();
  // For the developers' wave skip: both the balances and the totals become `total`.
  void SaveSkipCurrency(const StarterCurrency& total);

  // The turns of a battle, in the order in which they come.
  void OnPlayingPhase();
  // Gives the coins received since the battle began.
  std::int64_t CalculateCoinReward();
  void RemoveGlobalBuff();
  void OnPreparePhase();

 private:
  void AddCounted(int StarterCurrency::* balance, int value);
  void ForgetBoosts();
  void Take(CostType type, int amount);
  static void ReportPayment(CostType type, int amount);
  void TurnExpIntoLevels();

  DocumentLink document_;
  // What rounding has cut off the boosted experience. A kill brings so little that a small boost would never count without it.
  float expRest_ = 0;
};
