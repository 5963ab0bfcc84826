#pragma once

#include <span>

#include "definitions/types/Cost.h"
#include "engine/data/DateTime.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

// The income of conquered lands. It is counted from the time of the last collection, which the document keeps, so it also grows while
// the game is closed.
class CurrencyTime : public FetchDataBase {
 public:
  static inline Ref<CurrencyTime> Instance;

  int coinPerMinute = 0;
  int crystalPerMinute = 0;
  DateTime timeCollect;  // UTC

  void OnCreate() override;
  void OnClodDataLoaded() override;

  // Call with the income per minute of all lands whenever one is won or raised.
  void UpdateCurrencyTime(std::span<const Cost> landIncomes);
  // With the first land: nothing is owed for the time before it.
  void StartCounting();
  // Whole ones since the last collection; below 0 if the clock was set back.
  std::int64_t MinutesDue() const;
  // Pays the whole minutes since the last collection.
  void OnClickCollectCurrency();

 private:
  DocumentLink document_;
};
