/*
 * Grows a new player by playing a script of game commands, then lets him join a guild and saves
 * again. The steps that finish later are awaited through Play, and each wait has a time limit and
 * a message for its failure. SaveAndReadBack() serves both as a step on the way to the guild and
 * as a way for tests to see the stored document.
 */
#include "support/LateGame.h"

#include "battle/waves/T_WaveControl.h"
#include "cloud/Documents.h"
#include "community/guild/Guild.h"
#include "community/guild/GuildChampion.h"
#include "community/guild/Guilds.h"
#include "engine/data/Json.h"
#include "game/GamePlayCommands.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataManager.h"

void PlayOrThrow(const std::string& script) {
  Play play;
  AddGamePlayCommands(play);
  // Run gives back the failure as text, and nothing when every line went well.
  if (const std::optional<std::string> failure = play.Run(script)) throw std::runtime_error(*failure);
}

void GrowLateGame() {
  PlayOrThrow(R"(
    career 4
    castle 200
    archers 150
    player-level 80
    wave 120
    place h002t2c2 1
    place h003t3c1 2
    place h004t3c2 3
    place h005t2c3 4
    place h006t1c1 5
    place h007t3c3 6
    place h008t2c1 7
    place h011t2c2 8
    place l001t2c1 0
    coins 50000000
    build Racecourse 9
    max-out Racecourse
    place w002t2c1 0
    place w004t1c1 1
    place w001t1c1 2
    place w003t1c1 3
    place w005t2c2 4
    place w006t1c1 5
    place b001 0
    place f001 0
    raise h001t1c1 250
    raise h002t2c2 250
    raise h003t3c1 250
    raise h004t3c2 250
    raise l001t2c1 250
    raise w002t2c1 250
    build "Dwarf Forge" 1
    build "Black Market" 2
    build "Treasure House" 3
    build "Gem Store" 4
    build "Heroes Homecoming" 5
    build "Coven Place" 6
    build "Archer Lab" 7
    build "Archer Shop" 8
    land land01 3
    land land02 10
    pieces 290
    item i001 200
    item i003 200
    item i005 200
    item il001 12
    item il005 3
    crystals 100
    miner-tickets 10
    auto-time 20
    weekly-waves 60
    quiet
    tap Miner
    tap "Lv 0"
    tap "Lv 1"
    key back
    away 600
  )");
  JoinMossyCrown();
  // The guild was joined after the first script, so the player is saved once more.
  PlayOrThrow(R"(
    quiet
    save
    wait 1
  )");
}

void JoinMossyCrown() {
  // A player who is already past the condition keeps his wave; one below it is lifted just to it.
  T_WaveControl::SetCurrentWave(std::max(T_WaveControl::CurrentWave(), Guilds::WaveJoinCondition));
  // The stored document has to show the raised wave before the guild is asked.
  SaveAndReadBack();
  // The answer is ignored, because the wait below looks for what membership brings: champions to
  // lend.
  Guild::Instance->JoinGuild("MossyCrown_@@1099", [](bool) {});
  Play().WaitUntil([] { return !GuildChampion::Champions().empty(); }, 10, "the guild does not take the player");
}

Json SaveAndReadBack() {
  Play play;
  const Tracked listener;
  bool isSaved = false;
  SaveDataManager& saver = *SaveDataManager::Instance;
  // Subscribed before the save is asked for, so that one which finishes at once is noticed too.
  saver.Saved.Add(&listener, [&] { isSaved = true; });
  saver.SaveOnLocalStorage();
  saver.SaveAtOnce();
  play.WaitUntil([&] { return isSaved; }, 5, "the game does not save");

  Json document;
  // The answer may come in a later tick. Until then the document is null, which is what the wait
  // checks.
  CloudControl::Database().Read(CloudControl::PlayerDocument().value(), [&](const cloud::Snapshot& stored) { document = stored.Data(); });
  play.WaitUntil([&] { return !document.is_null(); }, 5, "the document cannot be read");
  // With these fields, two saves of the same state would differ.
  document.erase("Timestamp");
  document.erase("userPlayTime");
  return document;
}
