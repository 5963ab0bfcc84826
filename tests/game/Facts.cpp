#include "Facts.h"

#include <set>

#include "battle/castle/CastleUnit.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/phases/GameState.h"
#include "battle/phases/SpeedTime.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/CloneDataTownArcherUnit.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/random/GameSystemSeed.h"
#include "definitions/units/DataUnitTier.h"
#include "engine/core/Scenes.h"
#include "engine/data/Json.h"
#include "engine/play/Play.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/casting/ISkillControl.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingData.h"

namespace {

// Sums may be made in another order.
std::string Rounded(float number) { return fmt::format("{:.4g}", number); }

// Some are brought up to date only when a battle begins, and nobody sees them before.
Json FactsOf(const StatsUnitController& fighter) {
  if (!GameState::IsPlaying()) return {{"level", fighter.clone->UpgradeStatUnit()->GetLevelUnit()}};
  Json facts{{"level", fighter.levelUnit}};
  for (const StatOption& stat : fighter.stats) facts[EnumName(stat.statOption)] = Rounded(fighter.GetStatOnBattle(stat.statOption));
  for (const auto& skill : fighter.clone->ISkillControl()->MySkills()) {
    // Or it would depend on who has asked already.
    skill->CostCheck();
    facts[skill->DataAbilityInput().skillID] = Rounded(skill->currentSkillCost()) + " mana, " + Rounded(skill->CooldownTime()) + " s";
  }
  return facts;
}

Json FactsOf(const TierUnitCollector& row) {
  Json places;
  for (const UIUnitSlot* slot : row.slots) {
    Json& place = places[std::to_string(slot->sort)];
    place["open"] = slot->button->IsUnlocked();
    if (slot->IsUse()) place[slot->data->unitID + (slot->isChampion ? " (lent)" : "")] = FactsOf(*slot->current->StatsUnitController());
  }
  return places;
}

}  // namespace

std::string Difference(const Json& before, const Json& after) {
  std::string difference;
  for (const Json& change : Json::diff(before, after)) {
    const std::string place = change["path"];
    const Json::json_pointer pointer(place);
    difference += fmt::format("\n  {}: {} -> {}", place, ToText(before.contains(pointer) ? before[pointer] : Json()),
                              ToText(change.value("value", Json())));
  }
  return difference;
}

Json Facts() {
  Json facts;
  for (const TierUnitCollector* row :
       std::array<TierUnitCollector*, 3>{HeroCollectorControl::Instance, LeaderCollectorControl::Instance, TowerCollectorControl::Instance})
    facts[std::string(row->GroupName())] = FactsOf(*row);
  const TownArchersCollectorControl& archers = *TownArchersCollectorControl::Instance;
  facts["archer"] = FactsOf(*archers.townArcherList.back()->StatsUnitController());
  facts["archers"] = {archers.townArcherList.size(), archers.GetCurrentSkin(), archers.modArrow};
  const CastleUnit& castle = *T_WaveControl::instance->playerCastle();
  facts["castle"] = {castle.currentHealth, Rounded(castle.currentMaxHP)};
  const ManaPlayer& mana = *ManaPlayer::Instance;
  facts["mana"] = {Rounded(mana.currentMana), Rounded(mana.currentMaxMana)};
  const CurrencyStorages& wallet = *CurrencyStorages::Instance;
  facts["wallet"] = {wallet.maxCrystal, Rounded(wallet.goldBoost), Rounded(wallet.expBoost)};
  const BuildingCollectControl& town = *BuildingCollectControl::Instance;
  for (int slot = 0; slot < town.SlotCount(); ++slot)
    facts["town"].push_back(town.BuildingOn(slot) ? town.BuildingOn(slot)->nameObject() : "");
  return facts;
}

Json FactsOfABattle() {
  Play play;
  // A treasure draws a hero for each battle.
  const auto seeds = std::exchange(GameSystemSeed::Instance->fixSeeds, {{SeedType::RandomUnit, 1}});
  T_WaveControl::instance->StartBattle();
  GameSystemSeed::Instance->fixSeeds = seeds;
  play.Wait(Time::kStep);
  Json facts = Facts();
  ManaPlayer::Instance->ManaRegenCal();
  facts["mana"].push_back(Rounded(ManaPlayer::Instance->manaRegenCurrent));
  // Once round, whichever was chosen.
  std::set<float> speeds;
  for (size_t taps = 0; taps < SpeedTime::multipleTimeSpeed.size(); ++taps) {
    Scenes::Find<SpeedTime>()->OnClickBTN();
    speeds.insert(Time::scale);
  }
  facts["speeds"] = speeds;
  T_WaveControl::instance->ExitBattle();
  play.WaitUntil([] { return GameState::Is(StateGame::PreparePhase); }, 5, "the battle does not end");
  return facts;
}
