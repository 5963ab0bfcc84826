// Where the game's features meet. A rich player does at random what they allow, in any order, and these rules must hold:
//
//   - Everybody stands once, on an open place, and is owned; nobody is sent away without need.
//   - A card brings all whom it names, and leaves the guild's champions alone.
//   - An answer of the cloud that comes late, into a battle, changes nothing there.
//   - A restart, on a device that knows nothing, changes nothing at all.
//
// A failure prints what was done, and its seed does it again. To hunt, play more games:
//
//   SEAMS_SEED=100 SEAMS_COUNT=200 build/tests/game_tests --gtest_filter='Seams*'

#include "Facts.h"
#include "app/panels/UIPanelController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "cloud/local/LocalCloud.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "community/guild/Guild.h"
#include "community/guild/GuildChampion.h"
#include "community/guild/screens/ChampionCards.h"
#include "definitions/units/DataUnitQuery.h"
#include "engine/data/Json.h"
#include "engine/data/SaveFile.h"
#include "engine/math/Random.h"
#include "game/Game.h"
#include "live/mail/MailStore.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/Environment.h"
#include "support/GameTest.h"
#include "support/LateGame.h"
#include "support/SmallGame.h"
#include "town/archers/ArcherShopPanelControl.h"
#include "town/buildings/BuffBuilding.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingItemShop.h"
#include "town/equipment/EquipmentManager.h"
#include "town/items/InventoryItemSystem.h"

namespace {

namespace fs = std::filesystem;

// One of those that the game comes with.
constexpr char kGuild[] = "MossyCrown_@@1099";
constexpr int kDeeds = 60;
constexpr float kLateSeconds = 1.5f;

// The ids of those who stand in a row, by place. Copies come and go with whoever makes them.
using LineUp = std::map<int, std::string>;

LineUp LineUpOf(const TierUnitCollector& row, bool areLent) {
  LineUp units;
  for (const UIUnitSlot* slot : row.slots)
    if (slot->IsUse() && !slot->holdsCopies && slot->isChampion == areLent) units[slot->sort] = slot->data->unitID;
  return units;
}

std::array<TierUnitCollector*, 3> Rows() {
  return {HeroCollectorControl::Instance, LeaderCollectorControl::Instance, TowerCollectorControl::Instance};
}
HeroCollectorControl& Heroes() { return *HeroCollectorControl::Instance; }
Guild& OwnGuild() { return *Guild::Instance; }
BuildingCollectControl& Town() { return *BuildingCollectControl::Instance; }

LineUp Champions() { return LineUpOf(Heroes(), true); }
std::vector<LineUp> Everybody() {
  std::vector<LineUp> everybody{Champions()};
  for (const TierUnitCollector* row : Rows()) everybody.push_back(LineUpOf(*row, false));
  return everybody;
}

// The special places take not everybody.
bool HasRoom(const TierUnitCollector& row) {
  return std::ranges::any_of(row.slots, [](const UIUnitSlot* slot) {
    return slot->button->IsUnlocked() && !slot->IsUse() && slot->button->slotType != SlotType::Spacial;
  });
}

bool IsOwned(const DataUnitTier& unit) { return unit.CurrentLevel() > 0; }

void Require(bool holds, const std::string& complaint) {
  if (!holds) throw std::runtime_error(complaint);
}

class SeamsTest : public GameTest {
 protected:
  void PlayAGame(int seed);
  std::string Trail() const { return fmt::format("{}", fmt::join(trail_, "\n")); }

 private:
  // What the player can do: each notes it, and does nothing when there is nothing to do.
  void Place();
  void Remove();
  void Promote();
  void TakeBack();
  void SaveCard();
  void LoadCard();
  void Wear();
  void Build();
  void BuyInTown();
  void ChangeGuild();
  void PlaceChampion();
  void Fight();
  void LoseConnectionInBattle();
  void FightBeforeTheAnswer();
  void Restart();

  void RequireOrder();
  void LeaveBattle();

  void Note(std::string deed) { trail_.push_back(std::move(deed)); }
  // A deed that the game refuses is one as well.
  void Do(const std::string& lines) {
    Note(lines);
    try {
      PlayOrThrow(lines);
    } catch (const std::runtime_error& refusal) {
      Note(fmt::format("  # {}", refusal.what()));
    }
  }

  bool Chance(float share) { return random_.Value() < share; }
  auto Pick(const auto& choices) { return choices[random_.Range(0, static_cast<int>(std::size(choices)))]; }
  TierUnitCollector& AnyRow() { return *Pick(Rows()); }
  const DataUnitTier& AnyUnit(const TierUnitCollector& row) { return row.CurrentForm(*Pick(row.FirstForms())); }
  // Whoever stands there may leave.
  int AnyOpenPlace(const TierUnitCollector& row) {
    std::vector<const UIUnitSlot*> open;
    for (const UIUnitSlot* slot : row.slots)
      if (slot->button->IsUnlocked()) open.push_back(slot);
    const UIUnitSlot& slot = *Pick(open);
    if (slot.IsUse()) dismissed_.insert(slot.data->unitID);
    return slot.sort;
  }

  Random random_;
  std::vector<std::string> trail_;
  std::vector<LineUp> before_;
  std::set<std::string> dismissed_;
};

// --- The castle

void SeamsTest::Place() {
  const TierUnitCollector& row = AnyRow();
  Do(fmt::format("place {} {}", AnyUnit(row).unitID, AnyOpenPlace(row)));
}

void SeamsTest::Remove() {
  TierUnitCollector& row = AnyRow();
  const UIUnitSlot& slot = *row.slots[AnyOpenPlace(row)];
  if (!slot.IsUse()) return;
  Note("remove " + slot.data->unitID);
  row.RemoveUnitOnSlot(*slot.data);
}

void SeamsTest::Promote() {
  TierUnitCollector& row = AnyRow();
  const DataUnitTier& unit = AnyUnit(row);
  std::vector<const DataUnitTier*> forms = DataUnitQuery::GetAllUnitInFamily(DataUnitQuery::GetFamily(unit));
  std::erase_if(forms, [&](const DataUnitTier* form) { return row.Hindrance(*form) != PurchaseHindrance::None; });
  if (forms.empty() || !row.CheckFamilyDeployed(unit)) return;
  const DataUnitTier& form = *Pick(forms);
  Note("promote to " + form.unitID);
  row.Purchase(form);
}

void SeamsTest::TakeBack() {
  TierUnitCollector& row = AnyRow();
  const DataUnitTier& unit = AnyUnit(row);
  if (!DataUnitQuery::CheckResetPromote(unit)) return;
  Note("take back " + unit.unitID);
  dismissed_.insert(unit.unitID);
  DataUnitQuery::ResetPromote(unit, row);
}

void SeamsTest::SaveCard() {
  const int card = random_.Range(0, 2);
  Note(fmt::format("save card {}", card));
  UITeamFormat::Instance->SaveFormation(card);
}

void SeamsTest::LoadCard() {
  const int card = random_.Range(0, 2);
  Note(fmt::format("load card {}", card));
  const LineUp champions = Champions();
  UITeamFormat::Instance->LoadFormation(card);
  Require(Champions() == champions, "the card has moved a champion");
  before_.clear();
  for (const TierUnitCollector* row : Rows()) {
    const ContainerTeamFormatGroup* group = UITeamFormat::Instance->FindGroup(UITeamFormat::keys[card], row->GroupName());
    for (const ContainerTeamFormat& line : group ? group->units : std::vector<ContainerTeamFormat>()) {
      const DataUnitTier* named = line.IsEmpty() ? nullptr : DataUnitQuery::FindUnit(line.id, row->Kind());
      if (!named || !IsOwned(*named) || ChampionCards::IsLentAway(*named)) continue;
      const UIUnitSlot* slot = row->CheckFamilyDeployed(*named);
      Require(slot || !HasRoom(*row), "the card has not brought " + line.id);
      Require(!slot || slot->data == &row->CurrentForm(*named), "the card has brought an earlier form of " + line.id);
    }
  }
}

void SeamsTest::Wear() {
  const ItemContainer item = Pick(InventoryItemSystem::Instance->Items());
  const std::optional<DataTypeEquipment> piece = InventoryItemSystem::Instance->GetEquipment(item.itemID);
  const DataUnitTier& unit = AnyUnit(*Rows()[random_.Range(0, 2)]);
  if (!piece || !EquipmentUtility::Fits(unit, *piece)) return;
  Note(fmt::format("{} wears {}", unit.unitID, piece->itemName));
  EquipmentManager::Equip(*piece, unit);
  if (!SmallGame::Dialog().empty()) SmallGame::Answer("Yes");
}

// --- The town

void SeamsTest::Build() {
  const int place = random_.Range(1, Town().SlotCount());
  if (BuildingData* building = Town().BuildingOn(place)) {
    Note("remove the " + building->nameObject());
    building->UnEquipBuilding();
  }
  if (Chance(0.8f)) Do(fmt::format("build \"{}\" {}", Pick(Town().prefabBuildingList)->nameObject(), place));
}

void SeamsTest::BuyInTown() {
  BuildingData* building = Town().BuildingOn(random_.Range(0, Town().SlotCount()));
  if (auto* buffs = dynamic_cast<BuffBuilding*>(building)) {
    Note("raise a buff of the " + building->nameObject());
    buffs->RandomLevelUp();
  } else if (auto* shop = dynamic_cast<BuildingItemShop*>(building)) {
    const std::string ware = Pick(shop->Wares()).id;
    Note("use or put away " + ware);
    if (!shop->LevelOf(ware)) shop->Purchase(ware);
    shop->IsEquipped(ware) ? shop->UnEquip(ware) : shop->Equip(ware);
  } else if (auto* wardrobe = dynamic_cast<ArcherShopPanelControl*>(building)) {
    const SkinTownArcher skin = Pick(TownArchersCollectorControl::Instance->skinController->GetDataSkins());
    Note("dress the archers in " + skin.skinName);
    wardrobe->BuySkin(skin);
    wardrobe->ChangeSkin(skin.skinName);
  }
}

// --- The guild

void SeamsTest::ChangeGuild() {
  const auto ignore = [](bool) {};
  if (!OwnGuild().SelectedGuild()) {
    const bool joins = Chance(0.5f);
    Note(joins ? "join a guild" : "found a guild");
    joins ? OwnGuild().JoinGuild(kGuild, ignore) : OwnGuild().CreateNewGuild(fmt::format("Oaks {}", trail_.size()), {}, ignore);
  } else if (OwnGuild().CheckIsGuildMaster() && Chance(0.7f)) {
    const DataUnitTier& hero = AnyUnit(Heroes());
    Note("lend " + hero.unitID);
    dismissed_.insert(hero.unitID);
    GuildChampion::SetChampion(hero, random_.Range(0, 3));
  } else {
    Note("leave the guild");
    OwnGuild().LeaveGuild(ignore);
  }
}

void SeamsTest::PlaceChampion() {
  const std::vector<PlayerUnitContainer> champions = GuildChampion::Champions();
  if (champions.empty() || OwnGuild().CheckIsGuildMaster()) return;
  const PlayerUnitContainer champion = Pick(champions);
  const int place = AnyOpenPlace(Heroes());
  Note(fmt::format("place champion {} {}", champion.ID, place));
  Heroes().selectedSlot = place;
  Heroes().SelectedData(DataUnitQuery::FindUnit(champion.ID, UnitType::Hero));
  Heroes().EquipChampion(champion);
}

// --- Battles

void SeamsTest::LeaveBattle() {
  T_WaveControl::instance->ExitBattle();
  Require(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }), "the battle does not end");
}

void SeamsTest::Fight() {
  Do(fmt::format("auto-cast\ntap Battle\nwait {}", Pick(std::array{1, 40})));
  LeaveBattle();
}

void SeamsTest::LoseConnectionInBattle() {
  const int document = SaveDataController::DocumentNumber();
  Do(fmt::format("tap Battle\nwait 1{}\nconnection off\nwait 4\nconnection on", Chance(0.5f) ? "\ntap AUTO" : ""));
  Require(RunUntil([&] { return SaveDataController::DocumentNumber() > document && Game::IsReady(); }), "the game does not come back");
  // The guild sends its champions later, and the last moments before the gap may have been rolled back.
  RunSeconds(2);
  before_.clear();
}

void SeamsTest::FightBeforeTheAnswer() {
  cloud::Local().client.faults.delayNext = static_cast<int>(kLateSeconds * Time::kFramesPerSecond);
  const std::vector<FB_Mail>& mails = MailStore::Instance->Mails().List(MailCategory::System);
  const auto mail = std::ranges::find_if(mails, &FB_Mail::HasGiftWaiting);
  if (mail != mails.end() && Chance(0.3f)) {
    Note("collect a mail");
    MailStore::Instance->Collect(MailCategory::System, *mail);
  } else if (Chance(0.3f)) {
    Note("the guild's master raises a power");
    OwnGuild().UpdateGuild([](FB_Guild& guild) { return ++guild.levelProgressionBuff["gb01"]; });
  } else {
    ChangeGuild();
  }
  Note("battle at once");
  T_WaveControl::instance->StartBattle();
  RunSeconds(0.2f);
  const std::vector<LineUp> everybody = Everybody();
  CastleUnit& castle = *T_WaveControl::instance->playerCastle();
  castle.UnitForcePercentDamaged(50, true);
  RunSeconds(2 * kLateSeconds);
  Require(GameState::IsPlaying(), "the answer has ended the battle");
  Require(Everybody() == everybody, "the answer has changed the line-up in a battle");
  Require(castle.CurrentPercentHP() < 0.9f, fmt::format("the answer has healed the castle {}", castle.CurrentPercentHP()));
  const std::vector<Ref<UIPanelBase>>& windows = UIPanelController::Instance->OpeningPanels();
  Require(windows.empty(), "the answer has opened a window over the battle: " + (windows.empty() ? "" : windows.back()->object().name));
  LeaveBattle();
}

// --- The rules

void SeamsTest::RequireOrder() {
  for (size_t kind = 0; kind < Rows().size(); ++kind) {
    const TierUnitCollector& row = *Rows()[kind];
    std::set<std::pair<std::string_view, bool>> families;
    for (const UIUnitSlot* slot : row.slots) {
      if (!slot->IsUse() || slot->holdsCopies) continue;
      const std::string who = fmt::format("{} stands on place {}", slot->data->unitID, slot->sort);
      Require(slot->button->IsUnlocked(), who + ", which is closed");
      Require(slot->isChampion || IsOwned(*slot->data), who + " and is not owned");
      Require(families.emplace(MainIDUnit(slot->data->unitID), slot->isChampion).second, who + " and elsewhere");
    }
    if (before_.empty()) continue;
    for (const auto& [place, id] : before_[kind + 1])
      Require(dismissed_.contains(id) || families.contains({MainIDUnit(id), false}) || !HasRoom(row), id + " was sent away without need");
  }
  before_ = Everybody();
  dismissed_.clear();
}

void SeamsTest::Restart() {
  const auto look = [] {
    RunSeconds(4);
    UIPanelController::Instance->CloseAllPanel();
    return Json{Facts(), FactsOfABattle()};
  };
  const Json before = look();
  Note("restart");
  SaveFile::Default().Clear();
  RestartGame();
  const std::string difference = Difference(before, look());
  Require(difference.empty(), "a restart has changed" + difference);
}

void SeamsTest::PlayAGame(int seed) {
  random_.Seed(seed);
  trail_.clear();
  before_.clear();
  const std::pair<int, void (SeamsTest::*)()> kinds[] = {
      {12, &SeamsTest::Place},
      {5, &SeamsTest::Remove},
      {6, &SeamsTest::Promote},
      {3, &SeamsTest::TakeBack},
      {3, &SeamsTest::SaveCard},
      {5, &SeamsTest::LoadCard},
      {3, &SeamsTest::Wear},
      {6, &SeamsTest::Build},
      {6, &SeamsTest::BuyInTown},
      {3, &SeamsTest::ChangeGuild},
      {5, &SeamsTest::PlaceChampion},
      {4, &SeamsTest::Fight},
      {2, &SeamsTest::LoseConnectionInBattle},
      {4, &SeamsTest::FightBeforeTheAnswer},
      {4, &SeamsTest::Restart},
  };
  std::vector<void (SeamsTest::*)()> urn;
  for (const auto& [weight, deed] : kinds) urn.insert(urn.end(), weight, deed);
  for (int step = 0; step < kDeeds; ++step) {
    UIPanelController::Instance->CloseAllPanel();
    CurrencyStorages::Instance->AddCrystal(100);
    (this->*Pick(urn))();
    RunSeconds(0.5f);
    RequireOrder();
  }
  Restart();
}

TEST_F(SeamsTest, TheCastleStaysInOrder) {
  GrowLateGame();
  cloud::Local().client.GrantOperator();
  Guild::Instance->UpdateGuild([](FB_Guild& guild) {
    guild.Champion.ChampionContainers = {{.ID = "h011t2c2", .Slot = 0, .SharedLevel = 250},
                                         {.ID = "h043t1c1", .Slot = 1, .SharedLevel = 70},
                                         {.ID = "h007t2c2", .Slot = 2, .SharedLevel = 250}};
    return true;
  });
  FB_MailBoxMain mails;
  for (int mail = 0; mail < 20; ++mail)
    mails.Post(MailCategory::System, {.Title = std::to_string(mail), .MailItem = FB_MailItem{.CustomMailItemList = {{"AutoBattle", 5}}}},
               DateTime::UtcNow());
  cloud::Get().documents.Commit({cloud::Write::Set(MainMailBoxDocument(true), ToJson(mails))}, {});
  PlayOrThrow("coins 2000000000\nbuild Racecourse 9");
  for (const TierUnitCollector* row : Rows())
    for (const DataUnitTier* unit : row->FirstForms()) PlayOrThrow(fmt::format("place {} 0\nraise {} 165", unit->unitID, unit->unitID));
  while (dynamic_cast<BuffBuilding&>(*Town().BuildingOn(9)).RandomLevelUp()) {
  }
  PlayOrThrow("save\nwait 2");
  const fs::path data = Engine::Options().dataFolder, kept = TempFolder() / "kept";
  RestartEngine({.dataFolder = kept});
  fs::copy(data, kept, fs::copy_options::recursive | fs::copy_options::overwrite_existing);

  const int firstSeed = NumberFromEnvironment("SEAMS_SEED", 1);
  for (int seed = firstSeed; seed < firstSeed + NumberFromEnvironment("SEAMS_COUNT", 3); ++seed) {
    RestartEngine({.dataFolder = TempFolder() / "between"});
    fs::remove_all(data);
    fs::copy(kept, data, fs::copy_options::recursive);
    RestartGame();
    try {
      PlayAGame(seed);
    } catch (const std::runtime_error& failure) {
      ADD_FAILURE() << fmt::format("SEAMS_SEED={}: {}\n{}", seed, failure.what(), Trail());
    }
  }
}

}  // namespace
