#include "devtools/cheats/DevCheat.h"

#include <stdexcept>
#include <utility>

#include "app/helpers/JDebug.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "community/boards/LeaderBoardSystem.h"
#include "devtools/cheats/SimulateSkipWave.h"
#include "devtools/simulate/HeroesCollection.h"
#include "engine/math/Random.h"
#include "player/saving/SaveDataController.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"

namespace {

struct NullReference : std::logic_error {
  using logic_error::logic_error;
};

struct IndexOutOfRange : std::out_of_range {
  using out_of_range::out_of_range;
};

void Say(std::string_view line) { JDebug::SetMessageColor(line, Color::Hex(0xB4B4B4)); }

void AddPieces(int amount, ItemTier lowest, ItemTier highest) {
  for (int i = 0; i < amount; ++i) InventoryItemSystem::Instance->AddEquipment(EquipmentGenerate::GetRNGEquipment(lowest, highest));
}

// No family is drawn twice, since it would leave its first place for the second.
Routine PlaceRandomHeroes() {
  std::vector<const DataUnitTier*> pool = HeroCollectorControl::Instance->FirstForms();
  for (int slot = 0; slot < HeroCollectorControl::Instance->SlotLimit() && !pool.empty(); ++slot) {
    if (!HeroCollectorControl::Instance->castleSlotButtons[slot]->IsUnlocked()) continue;
    co_await EndOfFrame();
    const auto drawn = pool.begin() + Random::Effects().Range(0, static_cast<int>(pool.size()));
    InitHeroOnSlot(**drawn, 1, slot);
    pool.erase(drawn);
    co_await EndOfFrame();
    co_await EndOfFrame();
  }
}

}  // namespace

void DevCheat::OnStart() {
  GameState::Instance->PlayingPhase.Add(this, [this] { placing_.Stop(); });
}

// The cheats answer through the developers' logger, so that is on while the window shows its lines.
void DevCheat::OpenPanel() {
  if (IsActivePanel()) return;
  errorCount_ = 0;
  Opening.Raise();
  UIPanelBase::OpenPanel();
  wasLoggerOn_ = std::exchange(JDebug::isDebugMessage, true);
}

void DevCheat::ClosePanel() {
  RestoreLogger();
  UIPanelBase::ClosePanel();
}

// Deleting the save ends the scene with the window still open.
void DevCheat::OnDestroy() { RestoreLogger(); }

void DevCheat::RestoreLogger() {
  if (wasLoggerOn_) JDebug::isDebugMessage = *wasLoggerOn_;
  wasLoggerOn_.reset();
}

void DevCheat::CastleCard(int levels) {
  CastleUpgradeControl::Instance->JustLevelUp(levels);
  Say("castle lv up");
}

void DevCheat::TownArcherCard(int levels) {
  TownArchersCollectorControl::Instance->JustLevelUp(levels);
  Say(fmt::format("town archer lv up +{}", levels));
}

void DevCheat::HeroCard(int level) {
  for (UIUnitSlot* slot : HeroCollectorControl::Instance->slots)
    if (slot->IsUse()) slot->SetLevel(level);
  Say("hero lv up");
}

void DevCheat::CreateItemCard(int seed) {
  InventoryItemSystem::Instance->AddEquipment(EquipmentGenerate::GetEquipmentByTier(seed, 0, ItemTier::S));
  Say("create item");
}

void DevCheat::CreateItemsCard(int amount) {
  AddPieces(amount, ItemTier::D, ItemTier::S);
  Say(fmt::format("create items {}", amount));
}

void DevCheat::CreateItemsOfTier(ItemTier tier, int amount) {
  AddPieces(amount, tier, tier);
  Say(fmt::format("+create items {}", amount));
}

void DevCheat::AddCoin(std::int64_t amount) { CurrencyStorages::Instance->AddCurrency(CostType::Coin, amount, Gain::Gift); }

void DevCheat::AddCrystal(int amount) { CurrencyStorages::Instance->AddCurrency(CostType::Crystal, amount, Gain::Gift); }

void DevCheat::Coin0() { AddCoin(-std::max(CurrencyStorages::Instance->Coin(), -CurrencyStorages::MaxCoin)); }

void DevCheat::LogCurrency() {
  const StarterCurrency& received = CurrencyStorages::Instance->currencyStack;
  for (const std::string& line :
       {fmt::format("Wave : {}", T_WaveControl::instance->waveGenerate - 1), fmt::format("Coin : {}", received.Coin),
        fmt::format("Crystal : {}", received.Crystal), fmt::format("EXP : {}", received.EXP)})
    JDebug::SetMessageColor(line, JDebug::kMagenta);
}

void DevCheat::ResetClaimedRank() {
  FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save) return;
  const DateTime lastWeek = DateTime::UtcNow() - std::chrono::days(7);
  if (!save->Player_Timestamps) save->Player_Timestamps.emplace();
  save->Player_Timestamps->lastClaimedWeeklyLeaderboard = lastWeek;
  JDebug::SetMessage("ResetClaimedRank to : " + lastWeek.ToText());
  if (LeaderBoardSystem::Instance) LeaderBoardSystem::Instance->ClaimChanged.Raise();
}

void DevCheat::SkipWave(int wave) const {
  skipWaveSimulate->skipLv = wave;
  skipWaveSimulate->SkipWave();
  if (const std::optional<StarterCurrency> typical = SimulateSkipWave::Data(wave)) {
    skipWaveSimulate->currencyLoad = *typical;
    skipWaveSimulate->SkipCurrency();
  } else {
    JDebug::SetMessageColor("Just Skip wave !!!", JDebug::kMagenta);
  }
  GameState::Instance->WhenPreparePhase();
}

void DevCheat::RandomHeroes() {
  placing_.Stop();
  placing_ = StartRoutine(PlaceRandomHeroes());
}

void DevCheat::ErrorTest() {
  Log::Error("ErrorTest {} ##", ++errorCount_);
  if (errorCount_ <= 2) throw std::out_of_range("ErrorTest: argument out of range");
  if (errorCount_ <= 4) throw NullReference("ErrorTest: null reference");
  if (errorCount_ == 5) throw IndexOutOfRange("ErrorTest: index out of range");
}
