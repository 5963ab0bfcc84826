#pragma once

#include "battle/castle/ManaPlayer.h"
#include "battle/field/CollectDataAllUnit.h"
#include "definitions/DefinitionTypes.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "engine/math/Random.h"
#include "skills/casting/ISkillControl.h"
#include "support/Arena.h"

// A full castle against a horde that is kept at its size, in an engine of its own. Every ability is cast as soon as it is ready, and
// neither mana nor the castle's health ever runs out.
class Siege {
 public:
  static constexpr float kLevel = 30;

  Siege(int towers, int archers) {
    const char* families[] = {"h001", "h002", "h003", "h004", "h005", "h006", "h007", "h008", "h010", "h011", "h012", "h013"};
    for (int i = 0; const char* family : families)
      heroes_.emplace_back(&arena.AddHero(fmt::format("{}t1c1", family), Place(-2, i++), kLevel));
    for (int i = 0; i < towers; ++i) arena.AddTower(fmt::format("w00{}t1c1", i % 4 + 1), Place(-1, i), kLevel);
    for (int i = 0; i < archers; ++i) arena.AddArcher(Place(-5, i), kLevel);
  }

  // One frame. Whoever has fallen is replaced at the far end of the road.
  void Step(size_t enemies) {
    const CollectEachSideDataUnits& horde = *CollectDataAllUnit::Instance->enemySide;
    while (horde.unitSummonAlive.size() < enemies) {
      const DataSummonedUnit& kind = *kinds_[spawned++ % kinds_.size()];
      arena.AddEnemy(kind, {random_.Range(15.f, 18.f), random_.Range(-3.1f, -1.3f)}, kEnemyPower, 1, 1);
    }
    if (Time::Steps() % 10 == 0) {
      ManaPlayer::Instance->currentMana = ManaPlayer::Instance->currentMaxMana;
      heroes_[nextHero_++ % heroes_.size()]->ISkillControl()->OnMouseDown();
    }
    Arena::Castle().currentHealth = 1'000'000'000;
    Engine::Tick();
  }

 private:
  // Weak enough for a steady turnover, so that spawning, searching and dying are measured too.
  static constexpr float kEnemyPower = 100;

  struct World : Engine {
    World() : Engine({.seed = 7}) { RegisterDefinitionTypes(); }
  };

  static Vec2 Place(float x, int index) { return {x - 0.9f * static_cast<float>(index % 2), -3 + static_cast<float>(index / 2 % 7)}; }

  World world_;
  Random random_{7};
  std::vector<Ref<CloneDataHeroUnit>> heroes_;
  const std::vector<const DataSummonedUnit*> kinds_ = ReadDataAllSummonedStore::Instance().GetSummonedGroup(true);
  size_t nextHero_ = 0;

 public:
  Arena arena;
  size_t spawned = 0;
};
