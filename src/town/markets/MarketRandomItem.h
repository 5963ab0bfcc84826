#pragma once

#include <vector>

#include "definitions/items/DataTypeEquipment.h"
#include "engine/data/DateTime.h"

class DataBlackMarket;

// The black market's stock and the time of the next. Every change goes into the document, so that a restart neither draws anew nor brings
// back what was bought.
class MarketRandomItem {
 public:
  std::vector<DataTypeEquipment> Equipments;
  std::vector<DataTypeItem> Items;

  // Takes stock and time from the document.
  explicit MarketRandomItem(const DataBlackMarket& rules);

  // Draws a new stock if its time has come, or if the clock has been set back. Tells whether it did.
  bool RenewWhenDue();
  // Makes the next stock due now.
  void ResetNextTime();
  TimeSpan GetTimeToNext() const;

  // What the wagon asks, which may be more than the thing sells for.
  Cost PriceOf(const DataTypeEquipment& piece) const;
  Cost PriceOf(const DataTypeItem& item) const;

  // These tell the player how it went; an offer may have left with the last stock.
  bool PurchaseEquipment(const DataTypeEquipment& offer);
  bool PurchaseItem(const DataTypeItem& offer);

 private:
  TimeSpan Interval() const;
  void NewRNGItem();
  void SaveBm() const;
  template <class Offer>
  bool TakeOffer(std::vector<Offer>& stock, const Offer& offer);

  const DataBlackMarket& rules_;
  DateTime nextTime_;
};
