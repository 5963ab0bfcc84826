#pragma once

#include <cstdint>
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "definitions/types/Cost.h"

// Something that can be had now, for its price.
struct Offer {
  // The id of the thing; all levels of it have the same.
  std::string name;
  Cost price;
  // Through the same call as its button. Tells whether it was paid for.
  std::function<bool()> buy;
  // It waits its turn as if it were so many times as dear.
  int reluctance = 1;

  int64_t Rank() const { return int64_t{price.cost} * reluctance; }
};

// What the headless player's helpers have found in the shops, by how much it is wanted.
struct Offers {
  // New things that make the castle stronger.
  std::vector<Offer> needs;
  // The next level of anything but the castle and its fighters.
  std::vector<Offer> upgrades;
  // Worth trying once, when nothing is needed.
  std::vector<Offer> whims;
  // Where the crystals go when there is nothing else left.
  std::vector<Offer> habits;
};

// How the headless player divides its money. A third of the coins that come in is saved up for new things and a fifth for upgrades; the
// rest is loose, and so is what was saved when there is nothing to save for. Of each kind of offer it always wants the cheapest.
class Purse {
 public:
  // Divides what has come in since it last looked.
  void CountIncome();
  // At most one; false when it has to go on saving.
  bool BuyOneOf(const Offers& offers);

  int64_t LooseCoins() const;
  bool BuyWithLooseCoins(const Offer& offer);

  const std::set<std::string>& Receipts() const { return receipts_; }

 private:
  const Offer* NextWhim(const Offers& offers, CostType currency) const;
  bool SpendSavings(int64_t& savings, const Offer* wish);
  bool SpendCrystals(const Offers& offers);
  bool Buy(const Offer* offer);

  int64_t forNewThings_ = 0, forUpgrades_ = 0;
  int64_t coinsCounted_ = 0;
  std::set<std::string> receipts_;
};
