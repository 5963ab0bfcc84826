// Whole careers of the headless player, a minute each. They are what USE_FOR_POWER_WAVE_ENEMIES_00 is tuned to.
#include "bosses/worldmap/WorldMapSystem.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "definitions/buildings/ArrowData.h"
#include "definitions/buildings/MarketData.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "devtools/headless/Shopper.h"
#include "player/account/VersionControl.h"
#include "support/GameTest.h"
#include "town/buildings/BuffBuilding.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingItemShop.h"
#include "town/forge/DataCraftList.h"
#include "town/homecoming/HeroHomecomingPanelControl.h"
#include "town/markets/MarketControl.h"

namespace {

using testing::AllOf;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;
using Names = std::set<std::string>;

// Upper limit for a player who uses everything. The player without the town must need more than
// one and a half times as many, that is over 390.
constexpr int kMostBattlesTo200 = 260;

// A part of a career.
struct Stretch {
  // Bosses and lands among them.
  int battles = 0;
  // Counts lost tries, so a wave lost three times adds three.
  int wavesLost = 0;
  // The wave that took the most tries, and how many. Of waves with equally many, the one that got
  // there first is kept.
  int hardestWave = 0, mostTries = 0;
};

// Plays on from where the player stands and reports only what happens in this call. Tries are
// counted afresh, so a wave already tried before the call starts again at zero.
Stretch PlayUntil(HeadlessPlayer& player, int wave) {
  Stretch stretch;
  std::map<int, int> tries;
  player.PlayUntil(wave, [&](const BattleReport& report) {
    ++stretch.battles;
    // A battle with an outing is not one for a wave. It counts among the battles, but neither as a
    // lost wave nor as a try.
    if (!report.outing.empty()) return;
    stretch.wavesLost += !report.won;
    // The map's entry is a pair of wave and tries, in the order in which the tie takes them.
    if (++tries[report.wave] > stretch.mostTries) std::tie(stretch.hardestWave, stretch.mostTries) = *tries.find(report.wave);
  });
  fmt::print("to wave {}: {} battles, {} waves lost, {} tries at wave {}\n", wave, stretch.battles, stretch.wavesLost, stretch.mostTries,
             stretch.hardestWave);
  return stretch;
}

// Every hero, tower and leader form of every tier, from the three stores.
std::vector<const DataUnitTier*> AllForms() {
  std::vector<const DataUnitTier*> forms;
  std::ranges::copy(ReadDataAllHeroStore::Instance().ArrayData(), std::back_inserter(forms));
  std::ranges::copy(ReadDataAllTowerStore::Instance().ArrayData(), std::back_inserter(forms));
  std::ranges::copy(ReadDataAllLeaderStore::Instance().ArrayData(), std::back_inserter(forms));
  return forms;
}

// One class line of each family.
Names FormsFor(int taste) {
  // Begins at each form of the first tier and follows NextForm until there is none. The taste
  // picks the branch, so it has to be the seed of the career whose receipts are compared.
  // Otherwise forms of another branch would seem never bought.
  Names names;
  for (const DataUnitTier* first : AllForms())
    if (first->unitTier == UnitTier::I)
      for (const DataUnitTier* form = first; form; form = Shopper::NextForm(*form, taste)) names.insert(form->unitID);
  return names;
}

// All that has a price, besides the fighters.
Names Wares() {
  // These must be spelled just as the player's receipts spell them, since the two sets are
  // compared by name.
  Names names{"castle", "archers", "mine", "enhancement", "weakness", "black market piece", "black market item"};
  for (const DataPurchasable* banner : BannerCollectorControl::Instance->Catalogue()) names.insert(banner->unitID);
  for (const DataPurchasable* flag : FlagCollectorControl::Instance->Catalogue()) names.insert(flag->unitID);
  for (BuildingData* building : BuildingCollectControl::Instance->prefabBuildingList) {
    // Only buildings that sell something matter here. The two casts are independent, so a building
    // of both kinds would give both its lists.
    if (const auto* seller = dynamic_cast<BuffBuilding*>(building))
      for (const BuffOffer& buff : seller->Offers()) names.insert(buff.id);
    if (const auto* shop = dynamic_cast<BuildingItemShop*>(building))
      for (const BuildingItemShop::Ware& ware : shop->Wares()) names.insert(ware.id);
  }
  for (const ModifyStatsType track : HeroHomecomingPanelControl::kSupportTypes) names.insert(EnumName(track));
  for (const ArrowData* arrow : Assets::LoadAll<ArrowData>(ArrowData::kFolder)) names.insert(arrow->arrowName);
  for (const SkinTownArcher& skin : TownArchersCollectorControl::Instance->skinController->GetDataSkins()) names.insert(skin.skinName);
  for (const MarketData* product : MarketControl::Products()) names.emplace(product->AssetName());
  // The best piece takes twenty shards that only its like yields, and not every career finds enough of those.
  for (const DataCraft& recipe : kDataCraftList)
    if (recipe.craftType != CraftType::Craft || recipe.outputItemTier != ItemTier::S) names.insert(recipe.GetNameItem());
  if (WorldMapSystem::IsOffered())
    for (const WorldMapLandData* land : DataWorldMapPoints::Instance().ArrayData())
      if (!land->rewardPermanent.empty()) names.insert(land->idPoint);
  return names;
}

// Takes its first set by value, so the caller's own stays whole. What is left are the names that
// are not in the second set.
Names Without(Names names, const Names& taken) {
  std::erase_if(names, [&](const std::string& name) { return taken.contains(name); });
  return names;
}

struct CareerTest : GameTest, testing::WithParamInterface<int> {};

TEST_P(CareerTest, ASensiblePlayerLosesNowAndThenButMeetsNoWall) {
  const int seed = GetParam();
  RestartEngine({.dataFolder = TempFolder() / "career", .seed = seed});
  // Players get the release, which has no lands, and it must be as good a game. So every other career is one of those.
  if (seed % 2 == 0) VersionControl::buildSettingVersion().Version = BuildFlavour::producion;
  // The flavour is set after the engine's restart and before this call, so that the game starts
  // with it.
  StartGame();
  HeadlessPlayer player;
  const Stretch early = PlayUntil(player, 200);
  // The lower limit matters too: a career with hardly more battles than waves would mean that
  // there was nothing to lose and nowhere else to go.
  EXPECT_THAT(early.battles, AllOf(Ge(210), Le(kMostBattlesTo200)));
  EXPECT_LE(early.mostTries, 8) << "wave " << early.hardestWave;

  // Covers only the waves after the first stretch, where more tries at one wave are allowed, 15
  // instead of 8.
  const Stretch late = PlayUntil(player, 1000);
  EXPECT_LE(late.mostTries, 15) << "wave " << late.hardestWave;
  // Both stretches together, as a lucky career may pass one of them without a loss.
  EXPECT_GT(early.wavesLost + late.wavesLost, 0);
  EXPECT_THAT(Without(FormsFor(seed), player.Receipts()), IsEmpty()) << "were never bought";
  // Crystals come with the days and the battles, so whoever hardly loses has the last treasures some waves later.
  for (int wave = 1050; wave <= 1200 && !Without(Wares(), player.Receipts()).empty(); wave += 50) PlayUntil(player, wave);
  // The loop above ends as soon as nothing is missing, and after wave 1200 at the latest. The
  // fighters get no such delay.
  EXPECT_THAT(Without(Wares(), player.Receipts()), IsEmpty()) << "were never bought";
}

// The upper end is excluded, so these are seeds 1 to 20, ten of them with the release.
INSTANTIATE_TEST_SUITE_P(Seeds, CareerTest, testing::Range(1, 21), testing::PrintToStringParamName());

TEST_F(CareerTest, ThreeCareersCoverEveryClassLine) {
  Names left;
  for (const DataUnitTier* form : AllForms()) left.insert(form->unitID);
  // Each seed takes away its own branches. If nothing is left after three, the careers above,
  // which include these seeds, ask for every form at least once.
  for (const int seed : {1, 2, 3}) left = Without(left, FormsFor(seed));
  EXPECT_THAT(left, IsEmpty());
}

TEST_F(CareerTest, WhoLeavesTownAndBagAloneIsSlowerButNotStuck) {
  HeadlessPlayer player;
  // Has to be off before the first battle, or purchases in town would already speed up the road.
  player.usesTown = false;
  const Stretch road = PlayUntil(player, 200);
  EXPECT_GT(road.battles, kMostBattlesTo200 * 3 / 2);
  // More patience than the 8 tries of a sensible player, but still a limit: slower is fine, stuck
  // is not.
  EXPECT_LE(road.mostTries, 25) << "wave " << road.hardestWave;
}

}  // namespace
