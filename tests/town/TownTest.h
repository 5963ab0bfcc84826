#pragma once

#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/CastleTest.h"
#include "player/saving/SaveDataManager.h"
#include "town/buildings/BuffBuilding.h"
#include "town/buildings/BuildingCollectControl.h"

// The game, with short ways to the town.
class TownTest : public CastleTest {
 public:
  using CastleTest::Archers, CastleTest::Heroes, CastleTest::Leaders, CastleTest::Towers, CastleTest::Wallet, CastleTest::RunSeconds;

  static BuildingCollectControl& Town() { return *BuildingCollectControl::Instance; }
  // By the id in players' documents.
  template <class Kind = BuildingData>
  static Kind& Building(std::string_view id) {
    return dynamic_cast<Kind&>(*Town().Find(id));
  }

  // A player to whom every place and every building is open, and who can pay for anything.
  static void LoadVeteran() {
    FB_SaveData document = Document();
    document.CastleLevel = 91;
    document.ArcherLevel = 10;
    document.Wave = 20;
    document.Currency.Level = 10;
    document.Currency.Coin = 100'000'000;
    document.Currency.Crystal = document.Currency.SkillPoint = document.Currency.MinerTicket = 1000;
    LoadDocument(document);
  }

  static void Save() {
    SaveDataManager::Instance->SaveOnLocalStorage();
    SaveDataManager::Instance->SaveAtOnce();
    RunSeconds(0.5f);
  }

  // Given up as soon as it has begun.
  static void ShortBattle(const std::function<void()>& during = {}) {
    T_WaveControl::instance->StartBattle();
    RunFrames(5);
    if (during) during();
    T_WaveControl::instance->ExitBattle();
    ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
  }
};
