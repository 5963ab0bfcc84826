// Where the game's features meet. A rich player does at random what they allow, in any order, and these rules must hold:
//
//   - Everybody stands once, on an open place, and is owned; nobody is sent away without need.
//   - A card brings all whom it names, and leaves the guild's champions alone.
//   - An answer of the cloud that comes late, into a battle, changes nothing there, and neither does a gap in the connection.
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
#include "cloud/device/DeviceCloud.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "community/guild/Guild.h"
#include "community/guild/GuildChampion.h"
#include "community/guild/screens/ChampionCards.h"
#include "definitions/units/DataPlayerHero.h"
#include "definitions/units/DataUnitQuery.h"
#include "engine/data/Json.h"
#include "engine/data/SaveFile.h"
#include "engine/math/Random.h"
#include "game/Game.h"
#include "live/mail/MailStore.h"
#include "player/saving/UICheckInternetConnect.h"
#include "player/wallet/CurrencyStorages.h"
#include "pvp/records/PVPConvertData.h"
#include "skills/casting/AutoActiveSkillController.h"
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
// Deeds in one game; a restart that must change nothing follows them.
constexpr int kDeeds = 60;
// How late the delayed answer comes. FightBeforeTheAnswer looks again after twice this time, 3
// seconds, when it must have arrived.
constexpr float kLateSeconds = 1.5f;

// Asks for the instances at each call, as a restart replaces them; don't keep the result across
// one.
std::array<TierUnitCollector*, 3> Rows() {
  return {HeroCollectorControl::Instance, LeaderCollectorControl::Instance, TowerCollectorControl::Instance};
}
HeroCollectorControl& Heroes() { return *HeroCollectorControl::Instance; }
Guild& OwnGuild() { return *Guild::Instance; }
BuildingCollectControl& Town() { return *BuildingCollectControl::Instance; }

// Level 0 stands for a unit that has not been bought.
bool IsOwned(const DataUnitTier& unit) { return unit.CurrentLevel() > 0; }

// The places of the player's own units, or of the guild's champions. Copies come and go with whoever makes them.
std::map<std::string, int> LineUp(bool areLent) {
  // Maps a unit's id to its place. Own units and champions are kept in separate maps because the
  // same id may occur as both. Two results can be compared to see whether anybody has moved.
  std::map<std::string, int> places;
  for (const TierUnitCollector* row : Rows())
    for (const UIUnitSlot* slot : row->slots)
      if (slot->IsUse() && !slot->holdsCopies && slot->isChampion == areLent) places[slot->data->unitID] = slot->sort;
  return places;
}

// The special places don't count, as they don't take everybody.
bool HasRoom(const TierUnitCollector& row) {
  // Serves as an excuse in the rules below: a missing unit is a complaint only while its row has a
  // free place.
  return std::ranges::any_of(row.slots, [](const UIUnitSlot* slot) {
    return slot->button->IsUnlocked() && !slot->IsUse() && slot->button->slotType != SlotType::Spacial;
  });
}

// Throws instead of using an expectation, so a game stops at the first broken rule, where the
// trail still ends with the deed that broke it.
void Require(bool holds, const std::string& complaint) {
  if (!holds) throw std::runtime_error(complaint);
}

// A deed is a method without parameters: it draws what it needs, notes what it is about to do and
// does it, or returns if the draw makes no sense now. After a deed PlayAGame calls RequireOrder,
// which compares the line-up with before_. A deed that may send somebody away must put the id into
// dismissed_, or clear before_, or it will be blamed.
class SeamsTest : public GameTest {
 protected:
  bool Chance(float share) { return random_.Value() < share; }
  // The upper bound of Range is exclusive for whole numbers, so the index stays inside; the
  // choices must not be empty.
  auto Pick(const auto& choices) { return choices[random_.Range(0, static_cast<int>(std::size(choices)))]; }
  // Picks a family by its first form and returns the form it has now, whether the player owns it
  // or not.
  const DataUnitTier& AnyUnit(const TierUnitCollector& row) { return row.CurrentForm(*Pick(row.FirstForms())); }
  // Whoever stands there may leave.
  int AnyOpenPlace(const TierUnitCollector& row) {
    // Works on a copy of the list, so closed places are struck out without touching the row.
    std::vector<const UIUnitSlot*> open(row.slots.begin(), row.slots.end());
    std::erase_if(open, [](const UIUnitSlot* slot) { return !slot->button->IsUnlocked(); });
    const UIUnitSlot* slot = Pick(open);
    if (slot->IsUse()) dismissed_.insert(slot->data->unitID);
    return slot->sort;
  }

  void Note(std::string deed) { trail_.push_back(std::move(deed)); }
  // The game may refuse.
  void Do(const std::string& lines) {
    // A refusal, such as placing a unit that is not owned, is noted and the game goes on. Rules
    // must be checked outside this method, or their exceptions would be swallowed here as well.
    Note(lines);
    try {
      PlayOrThrow(lines);
    } catch (const std::runtime_error& refusal) {
      Note(fmt::format("  # {}", refusal.what()));
    }
  }

  // --- Deeds: the castle

  void Place() {
    const TierUnitCollector& row = *Pick(Rows());
    Do(fmt::format("place {} {}", AnyUnit(row).unitID, AnyOpenPlace(row)));
  }

  void Remove() {
    TierUnitCollector& row = *Pick(Rows());
    // The place number serves as the index into the slots. An empty place has no unit, and then
    // there is no deed.
    const DataUnitTier* unit = row.slots[AnyOpenPlace(row)]->data;
    if (!unit) return;
    Note("remove " + unit->unitID);
    row.RemoveUnitOnSlot(*unit);
  }

  void Promote() {
    TierUnitCollector& row = *Pick(Rows());
    const DataUnitTier& unit = AnyUnit(row);
    // Keeps the forms of the family that may be bought now, and goes on if one is left and the
    // family stands in the castle. The unit then has another id on its place, which RequireOrder
    // accepts because it compares families.
    std::vector<const DataUnitTier*> forms = DataUnitQuery::GetAllUnitInFamily(DataUnitQuery::GetFamily(unit));
    std::erase_if(forms, [&](const DataUnitTier* form) { return row.Hindrance(*form) != PurchaseHindrance::None; });
    if (forms.empty() || !row.CheckFamilyDeployed(unit)) return;
    const DataUnitTier& form = *Pick(forms);
    Note("promote to " + form.unitID);
    row.Purchase(form, 0);
  }

  void TakeBack() {
    TierUnitCollector& row = *Pick(Rows());
    const DataUnitTier& unit = AnyUnit(row);
    if (!DataUnitQuery::CheckResetPromote(unit)) return;
    Note("take back " + unit.unitID);
    // Taking a promotion back may cost the unit its place, so its absence is allowed.
    dismissed_.insert(unit.unitID);
    DataUnitQuery::ResetPromote(unit, row);
  }

  void SaveCard() {
    // The upper bound is exclusive, so this is card 0 or 1.
    const int card = random_.Range(0, 2);
    Note(fmt::format("save card {}", card));
    UITeamFormat::Instance->SaveFormation(card);
  }

  void LoadCard() {
    const int card = random_.Range(0, 2);
    Note(fmt::format("load card {}", card));
    // Remembered before loading, since a card must leave the champions where they are.
    const auto champions = LineUp(true);
    UITeamFormat::Instance->LoadFormation(card);
    // A card may replace the whole line-up, so nobody's absence counts after it; the checks below
    // take the place of that rule.
    before_.clear();
    Require(LineUp(true) == champions, "the card has moved a champion");
    for (const TierUnitCollector* row : Rows())
      if (const auto* group = UITeamFormat::Instance->FindGroup(UITeamFormat::keys[card], row->GroupName()))
        for (const ContainerTeamFormat& line : group->units) RequireInPresentForm(*row, line.id);
    // The arena counts the cards from 1, so card 0 is asked for as 1. Its heroes must be in their
    // present form and not lent to the guild.
    for (const auto& [place, hero] : PVPConvertData::Convert(card + 1).KnownHeroes()) {
      Require(Heroes().CurrentForm(*hero).unitID == hero->unitID, hero->unitID + " fights in the arena, in a form that has passed");
      Require(!ChampionCards::IsLentAway(*hero), hero->unitID + " fights in the arena and for the guild");
    }
  }

  // A card keeps the id of the form that stood there when it was saved, and the unit may have been
  // promoted since. Units of another row, not owned or lent away are passed over.
  void RequireInPresentForm(const TierUnitCollector& row, const std::string& id) {
    const DataUnitTier* unit = DataUnitQuery::FindUnit(id, row.Kind());
    if (!unit || !IsOwned(*unit) || ChampionCards::IsLentAway(*unit)) return;
    // Looks for the family, so it also finds another form than the one named. With no place found,
    // a full row is the excuse; with one found, it must hold the present form.
    const UIUnitSlot* slot = row.CheckFamilyDeployed(*unit);
    Require(slot || !HasRoom(row), "the card has not brought " + id);
    Require(!slot || slot->data == &row.CurrentForm(*unit), "the card has brought an earlier form of " + id);
  }

  void Wear() {
    // The id is copied, because equipping may change the list it came from.
    const std::string item = Pick(InventoryItemSystem::Instance->Items()).itemID;
    const std::optional<DataTypeEquipment> piece = InventoryItemSystem::Instance->GetEquipment(item);
    // The exclusive bound leaves index 0 or 1, heroes or leaders; towers wear nothing here.
    const DataUnitTier& unit = AnyUnit(*Rows()[random_.Range(0, 2)]);
    if (!piece || !EquipmentUtility::Fits(unit, *piece)) return;
    Note(fmt::format("{} wears {}", unit.unitID, piece->itemName));
    EquipmentManager::Equip(*piece, unit);
    // If the game asks back, the answer is yes, as an open question would leave the deed half
    // done.
    if (!SmallGame::Dialog().empty()) SmallGame::Answer("Yes");
  }

  // --- Deeds: the town

  void Build() {
    // Place 0 is never drawn here, though BuyInTown may visit it. What stands on the drawn place
    // is removed first, and in about one case in five it then stays empty.
    const int place = random_.Range(1, Town().SlotCount());
    if (BuildingData* building = Town().BuildingOn(place)) {
      Note("remove the " + building->nameObject());
      building->UnEquipBuilding();
    }
    if (Chance(0.8f)) Do(fmt::format("build \"{}\" {}", Pick(Town().prefabBuildingList)->nameObject(), place));
  }

  void BuyInTown() {
    // An empty place gives a null pointer, which passes through the casts as null, so no branch is
    // taken.
    BuildingData* building = Town().BuildingOn(random_.Range(0, Town().SlotCount()));
    if (auto* buffs = dynamic_cast<BuffBuilding*>(building)) {
      Note("raise a buff of the " + building->nameObject());
      buffs->RandomLevelUp();
    } else if (auto* shop = dynamic_cast<BuildingItemShop*>(building)) {
      const std::string ware = Pick(shop->Wares()).id;
      Note("use or put away " + ware);
      // A ware at level 0 has to be bought before it can be equipped. Then it is switched: put
      // away if in use, put to use if not.
      if (!shop->LevelOf(ware)) shop->Purchase(ware);
      shop->IsEquipped(ware) ? shop->UnEquip(ware) : shop->Equip(ware);
    } else if (auto* wardrobe = dynamic_cast<ArcherShopPanelControl*>(building)) {
      const SkinTownArcher skin = Pick(TownArchersCollectorControl::Instance->skinController->GetDataSkins());
      Note("dress the archers in " + skin.skinName);
      wardrobe->BuySkin(skin);
      wardrobe->ChangeSkin(skin.skinName);
    }
  }

  // --- Deeds: the guild

  void ChangeGuild() {
    // The answer is not awaited or checked here; whatever it brings is judged by RequireOrder
    // after the deed.
    const auto ignore = [](bool) {};
    if (!OwnGuild().SelectedGuild()) {
      const bool joins = Chance(0.5f);
      Note(joins ? "join a guild" : "found a guild");
      // The trail grows with each deed, so its length gives a name not used before in this game,
      // such as "Oaks 37".
      joins ? OwnGuild().JoinGuild(kGuild, ignore) : OwnGuild().CreateNewGuild(fmt::format("Oaks {}", trail_.size()), {}, ignore);
    } else if (OwnGuild().CheckIsGuildMaster() && Chance(0.7f)) {
      const DataUnitTier& hero = AnyUnit(Heroes());
      Note("lend " + hero.unitID);
      // A hero lent to the guild leaves the castle, so its going is expected. The slot drawn is 0,
      // 1 or 2.
      dismissed_.insert(hero.unitID);
      GuildChampion::SetChampion(hero, random_.Range(0, 3));
    } else {
      Note("leave the guild");
      OwnGuild().LeaveGuild(ignore);
    }
  }

  void PlaceChampion() {
    const std::vector<PlayerUnitContainer> champions = GuildChampion::Champions();
    // A master lends champions but does not place them here, so this deed is for plain members.
    if (champions.empty() || OwnGuild().CheckIsGuildMaster()) return;
    const PlayerUnitContainer champion = Pick(champions);
    const int place = AnyOpenPlace(Heroes());
    Note(fmt::format("place champion {} {}", champion.ID, place));
    Heroes().EquipChampion(champion, place);
  }

  // --- Deeds: battles, and what comes between

  void LeaveBattle() {
    // Brings each fight back to the phase between battles, where the next deed expects to start.
    T_WaveControl::instance->ExitBattle();
    Require(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }), "the battle does not end");
  }

  void Fight() {
    Do(fmt::format("auto-cast\ntap Battle\nwait {}", Pick(std::array{1, 40})));
    LeaveBattle();
  }

  void FightThroughAGap() {
    Do(fmt::format("tap Battle\nwait 1{}\nconnection off\nwait {}", Chance(0.5f) ? "\ntap AUTO" : "", Pick(std::array{1, 4, 18})));
    // The window about the lost connection may show once the battle is over, but not during it.
    // The scene is searched only while a battle is on.
    Require(!GameState::IsPlaying() || !Scenes::Find<UICheckInternetConnect>()->IsPopup(), "the gap covers the battle");
    Do("connection on");
    LeaveBattle();
  }

  void FightBeforeTheAnswer() {
    // Set before the request is sent, as it applies to the next one; seconds are turned into
    // frames.
    cloud::Device().client.faults.delayNext = static_cast<int>(kLateSeconds * Time::kFramesPerSecond);
    const std::vector<FB_Mail>& mails = MailStore::Instance->Mails().List(MailCategory::System);
    const auto mail = std::ranges::find_if(mails, &FB_Mail::HasGiftWaiting);
    // With a gift waiting, the mail gets 30 of 100 cases, the guild's power 21 and a change of
    // guild 49. Without one, the last two share them 30 to 70.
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
    // An ability may skip the wave, or mend the castle.
    AutoActiveSkillController::Instance->SetAutoATKByBTN(false);
    T_WaveControl::instance->StartBattle();
    // Far less than the 1.5 seconds of the delay, so the line-up below is the one from before the
    // answer.
    RunSeconds(0.2f);
    const std::pair lineUp(LineUp(false), LineUp(true));
    CastleUnit& castle = *T_WaveControl::instance->playerCastle();
    // Half the health is taken so that a healing would show; the limit of 0.9 further down leaves
    // room for what the castle mends by itself.
    castle.UnitForcePercentDamaged(50, true);
    RunSeconds(2 * kLateSeconds);
    Require(GameState::IsPlaying(), "the answer has ended the battle");
    Require(std::pair(LineUp(false), LineUp(true)) == lineUp, "the answer has changed the line-up in a battle");
    Require(castle.CurrentPercentHP() < 0.9f, "the answer has healed the castle");
    Require(UIPanelController::Instance->IsZeroPanel(), "the answer has opened a window over the battle");
    LeaveBattle();
  }

  void Restart() {
    // Used before and after the restart in the same way. The pause lets late answers arrive and
    // the windows are closed, so both looks find the game at rest.
    const auto look = [] {
      RunSeconds(4);
      UIPanelController::Instance->CloseAllPanel();
      return Json{Facts(), FactsOfABattle()};
    };
    const Json before = look();
    Note("restart");
    // The local save is wiped, so the game can come back from nothing but the cloud.
    SaveFile::Default().Clear();
    RestartGame();
    const Json after = look();
    RequireOrder();
    const std::string difference = Difference(before, after);
    Require(difference.empty(), "a restart has changed" + difference);
  }

  // --- The rule for every deed

  void RequireOrder() {
    // Checks each row for closed places, units not owned and doubles, then for units that went
    // missing, and at the end makes the present line-up the measure for the next deed.
    for (const TierUnitCollector* row : Rows()) {
      // The flag is part of the key, so an own hero and a champion of the same family may stand
      // side by side, while two of a kind may not.
      std::set<std::pair<std::string_view, bool>> families;
      for (const UIUnitSlot* slot : row->slots) {
        if (!slot->IsUse() || slot->holdsCopies) continue;
        const std::string who = fmt::format("{} stands on place {}", slot->data->unitID, slot->sort);
        Require(slot->button->IsUnlocked(), who + ", which is closed");
        Require(slot->isChampion || IsOwned(*slot->data), who + " and is not owned");
        // The second member is false if the family was already in the set, which means it stands
        // twice.
        Require(families.emplace(MainIDUnit(slot->data->unitID), slot->isChampion).second, who + " and elsewhere");
      }
      // before_ holds the units of all three rows, so FindUnit first sorts out those of this row.
      // The search goes by family, so a promoted unit counts as still there.
      for (const auto& [id, place] : before_)
        if (DataUnitQuery::FindUnit(id, row->Kind()) && !dismissed_.contains(id))
          Require(families.contains({MainIDUnit(id), false}) || !HasRoom(*row), id + " was sent away without need");
    }
    before_ = LineUp(false);
    dismissed_.clear();
  }

  // --- A game

  void PlayAGame(int seed) {
    // Reseeding here makes a game depend on its seed alone and not on the games before it. With
    // before_ empty, the first deed cannot be blamed for anybody missing.
    random_.Seed(seed);
    trail_.clear();
    before_.clear();
    using Deed = void (SeamsTest::*)();
    using Self = SeamsTest;
    const std::pair<int, Deed> weights[]{{12, &Self::Place},
                                         {5, &Self::Remove},
                                         {6, &Self::Promote},
                                         {3, &Self::TakeBack},
                                         {3, &Self::SaveCard},
                                         {5, &Self::LoadCard},
                                         {3, &Self::Wear},
                                         {6, &Self::Build},
                                         {6, &Self::BuyInTown},
                                         {3, &Self::ChangeGuild},
                                         {5, &Self::PlaceChampion},
                                         {4, &Self::Fight},
                                         {2, &Self::FightThroughAGap},
                                         {4, &Self::FightBeforeTheAnswer},
                                         {4, &Self::Restart}};
    // Each deed goes into the urn as often as its weight says, so an even draw gives the right
    // shares. The weights add up to 71: in 60 deeds about ten are placements and three or four are
    // restarts.
    std::vector<Deed> urn;
    for (const auto& [weight, deed] : weights) urn.insert(urn.end(), weight, deed);
    for (int step = 0; step < kDeeds; ++step) {
      // Closes what the last deed left open and gives crystals, so the next one is less likely to
      // be refused for want of either.
      UIPanelController::Instance->CloseAllPanel();
      CurrencyStorages::Instance->AddCrystal(100, Gain::Gift);
      // One deed in five is done without a connection, which then stays away for up to 8 seconds
      // more.
      const bool isCutOff = Chance(0.2f);
      if (isCutOff) Do("connection off");
      (this->*Pick(urn))();
      RunSeconds(isCutOff ? random_.Range(0.f, 8.f) : 0.5f);
      // A game that has closed itself is no failure: it is started again, and the order must hold
      // all the same.
      if (Engine::IsQuitRequested()) {
        Note("the game has closed itself");
        Engine::NotifyQuit();
        RestartGame();
      }
      // What was asked of the server meanwhile is repeated within a second.
      if (isCutOff) Do("connection on\nwait 1.5");
      RequireOrder();
    }
    // Whatever the last deed was, the end of the game is compared across a restart.
    Restart();
  }

  Random random_;
  std::vector<std::string> trail_;
  // Who stood there before the last deed, and whom that deed was to send away.
  std::map<std::string, int> before_;
  std::set<std::string> dismissed_;
};

// Prepares one rich player with mails and a guild with champions, keeps a copy of the folder, and
// plays a game per seed from it.
TEST_F(SeamsTest, TheCastleStaysInOrder) {
  GrowLateGame();
  cloud::Device().client.GrantOperator();
  // Three champions on slots 0 to 2, so that PlaceChampion has somebody to choose from.
  Guild::Instance->UpdateGuild([](FB_Guild& guild) {
    guild.Champion.ChampionContainers = {{.ID = "h011t2c2", .Slot = 0, .SharedLevel = 250},
                                         {.ID = "h043t1c1", .Slot = 1, .SharedLevel = 70},
                                         {.ID = "h007t2c2", .Slot = 2, .SharedLevel = 250}};
    return true;
  });
  FB_MailBoxMain mails;
  // Twenty mails with a gift each, a stock for FightBeforeTheAnswer to collect from.
  for (int mail = 0; mail < 20; ++mail)
    mails.Post(MailCategory::System, {.Title = std::to_string(mail), .MailItem = FB_MailItem{.CustomMailItemList = {{"AutoBattle", 5}}}},
               DateTime::UtcNow());
  cloud::Get().documents.Commit({cloud::Write::Set(MainMailBoxDocument(true), ToJson(mails))}, {});
  PlayOrThrow("coins 2000000000");
  for (const TierUnitCollector* row : Rows())
    for (const DataUnitTier* unit : row->FirstForms()) PlayOrThrow(fmt::format("place {} 0\nraise {} 165", unit->unitID, unit->unitID));
  // Saved before the folder is copied below, or the copies would lack the preparations.
  PlayOrThrow("save\nwait 2");
  const fs::path data = Engine::Options().dataFolder, kept = TempFolder() / "kept";
  // The engine leaves the data folder before it is copied. It may already have written files into
  // the new one, hence the permission to overwrite.
  RestartEngine({.dataFolder = kept});
  fs::copy(data, kept, fs::copy_options::recursive | fs::copy_options::overwrite_existing);

  const int firstSeed = NumberFromEnvironment("SEAMS_SEED", 1);
  for (int seed = firstSeed; seed < firstSeed + NumberFromEnvironment("SEAMS_COUNT", 3); ++seed) {
    // The same change of folders before each seed keeps one game's changes out of the next.
    RestartEngine({.dataFolder = TempFolder() / "between"});
    fs::remove_all(data);
    fs::copy(kept, data, fs::copy_options::recursive);
    RestartGame();
    try {
      PlayAGame(seed);
    } catch (const std::runtime_error& failure) {
      // Adds the seed and the trail to the complaint and goes on with the next seed.
      ADD_FAILURE() << fmt::format("SEAMS_SEED={}: {}\n{}", seed, failure.what(), fmt::join(trail_, "\n"));
    }
  }
}

}  // namespace
