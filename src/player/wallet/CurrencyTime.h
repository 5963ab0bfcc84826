#pragma once

#include <span>

#include "definitions/types/Cost.h"
#include "engine/data/StoredDate.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

// The income of conquered lands. It is counted from the time of the last collection, which the document keeps, so it also grows while
// the game is closed.
class CurrencyTime : public FetchDataBase {
 public:
  static inline Ref<CurrencyTime> Instance;

  int coinPerMinute = 0;
  int crystalPerMinute = 0;

  void OnCreate() override;
  void OnClodDataLoaded() override;

  // Call with the income per minute of all lands whenever one is won or raised. It holds from then on.
  void UpdateCurrencyTime(std::span<const Cost> landIncomes);
  // What a collection would pay now, for whole minutes.
  FB_LandIncome Due();
  // Pays it.
  void OnClickCollectCurrency();
  // For testers: nothing is due but the time since then.
  void CountFrom(DateTime date);

 private:
  // Whole ones.
  std::chrono::minutes MinutesDue(DateTime now);
  FB_LandIncome DueAt(DateTime now);
  // Takes that much time as counted, and writes down what is still owed for it.
  void Settle(FB_LandIncome owed, TimeSpan counted, DateTime now);

  PaidTime collected_;
  // Until the document's lands have been counted.
  bool isRateKnown_ = false;
  DocumentLink document_;
};
