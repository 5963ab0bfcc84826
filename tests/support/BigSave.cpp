/*
 * Starts from a new player's document and fills it with 80 heroes, their promotions and 255 bag
 * entries, all computed from the loop index, so that every call gives the same content.
 */
#include "support/BigSave.h"

#include <fmt/format.h>

#include "player/document/SaveDataMerge.h"

FB_SaveData BigSave() {
  FB_SaveData save = SaveDataMerge::InitDataNew0();
  save.Currency = {.Coin = 9'000'000'000'123, .Crystal = 87, .Level = 140, .EXP = 1234.5f};
  for (int i = 0; i < 80; ++i) {
    const std::string id = fmt::format("h{:03}t2c1", i);
    // The inventory loop makes its ids by the same formula, so entry 2 of both lists names
    // sword-15838.
    save.HeroContainers.push_back({id, i, 100 + i, 0, {fmt::format("sword-{}", 7919 * i), true}, {}});
    save.HeroPromotes.push_back({id.substr(0, 4), id, "Hazel the Far-Sighted"});
  }
  for (int i = 0; i < 255; ++i)
    save.InventoryList.push_back({fmt::format("sword-{}", 7919 * i), "Thornwood Blade", 1, i % 10, ItemTier::B, ""});
  return save;
}
