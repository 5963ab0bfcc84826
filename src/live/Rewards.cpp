#include "live/Rewards.h"

#include "app/helpers/Extension.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UINotificationManager.h"
#include "app/sound/SoundControl.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadItemData.h"
#include "engine/math/Numbers.h"
#include "town/items/UIItemSlot.h"

namespace {

// Empty for what is not announced.
std::string Describe(const ItemPack& line) {
  if (line.itemShortcut == ItemShortcut::Crystal) return fmt::format("{} Crystal", line.amount);
  if (line.itemShortcut == ItemShortcut::CoinValue) return fmt::format("{} Coin", line.amount);
  const std::string id = line.IdItem();
  if (line.IsUnit()) {
    const DataPlayerHero* hero = ReadDataAllHeroStore::Instance().Find(id);
    return hero ? hero->unitName : "";
  }
  const ItemScriptable* item = ReadItemData::Instance().Find(id);
  if (!item || ReadItemData::IsCurrency(id)) return "";
  return line.amount > 1 ? fmt::format("{} {}", line.amount, item->itemName) : item->itemName;
}

}  // namespace

int PercentOfWaveCoins(int percent) {
  return Saturate<int>(int64_t{FormulaCurrency::GetPoolCoinInWave(ItemPack::SavedWave())} * percent / 100);
}

std::vector<ItemPack> AsPaidNow(std::vector<ItemPack> lines) {
  for (ItemPack& line : lines)
    if (line.itemShortcut == ItemShortcut::CoinValue) line.amount = PercentOfWaveCoins(line.amount);
  return lines;
}

void DisplayNotification(std::span<const ItemPack> lines) {
  for (const ItemPack& line : lines) {
    const std::string what = Describe(line);
    if (what.empty()) continue;
    UINotificationManager::Instance->OpenNotification("You Receive " + what, RibbonTone::GoodNews);
    IfPresent(&SoundControl::PlayUISound, Sound("loot"));
  }
}

void AddRewardLine(Object& parent, const ItemPack& line, Box box) {
  UIItemSlot& slot = AddItemSlot(parent, box).Init(line);
  if (line.itemShortcut == ItemShortcut::AutoBattle) slot.SetCustomTextValue(fmt::format("{} Min", line.amount));
}

void ShowRewardLines(Object& row, std::span<const ItemPack> lines, float slotSize) {
  Extension::ClearCards(row);
  for (const ItemPack& line : lines) AddRewardLine(row, line, {0, 0, slotSize, slotSize});
}
