// A promotion is a choice only if no class line is plainly the best. Each line fights wave 100 on a castle that is otherwise all first
// class, and must leave about as much of it standing as the first class does. It plays some 900 battles, and any
// change in the use of the dice moves each figure by a few points, so it is no test: run it after changing an ability's numbers.
//
//   ClassLinesBench [SEEDS [FORM...]]      for example: ClassLinesBench 100 h001t2c3

#include <cmath>
#include <cstdlib>
#include <map>

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "definitions/formulas/FormulaRange.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/units/UnitId.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "skills/RealBattle.h"

namespace {

constexpr int kWave = 100, kCastleLevel = 85;
// Low enough for a close fight, in which a difference shows.
constexpr int kLevel = 44;
// This castle has neither town nor gear, so the wave is not as strong as the game makes it.
const FormulaRangeAmp kWavePower[] = {{.multiply = 1.56f}};
constexpr float kTolerance = 10;
// With 30 seeds a difference is only good to about 6 points, so a line that misses is played so many times as often before it fails.
constexpr int kCloserLook = 4;

int seeds = 30;
// None means all.
std::vector<std::string> chosenForms;

// The forms on each row, the dearest last.
struct Team {
  std::vector<std::string> heroes{"h001t2c1", "h002t2c1", "h003t2c1", "h004t2c1", "h005t2c1", "h006t2c1",
                                  "h007t2c1", "h008t2c1", "h010t2c1", "h011t2c1", "h012t2c1"};
  std::vector<std::string> towers{"w002t2c1", "w003t2c1", "w001t2c1", "w004t2c1"};
  std::vector<std::string> leaders{"l001t2c1"};

  auto operator<=>(const Team&) const = default;
};

// The form takes the place of its family, or else the last one.
Team TeamWith(std::vector<std::string> Team::* row, const std::string& form) {
  Team team;
  const auto own = std::ranges::find(team.*row, MainIDUnit(form), MainIDUnit);
  (own == (team.*row).end() ? (team.*row).back() : *own) = form;
  return team;
}

class ClassLineBalance : public RealBattle {
 protected:
  template <class Store>
  void CompareLines(std::vector<std::string> Team::* row) {
    std::vector<std::string> lines;
    for (const DataUnitTier* form : Store::Instance().ArrayData())
      if (form->unitTier == UnitTier::II && form->unitClass != UnitClass::C1) lines.push_back(form->unitID);
    std::ranges::sort(lines);
    for (const std::string& line : lines) {
      if (!chosenForms.empty() && std::ranges::count(chosenForms, line) == 0) continue;
      float usual = 0, health = 0;
      for (const int battles : {seeds, kCloserLook * seeds}) {
        usual = HealthLeft(TeamWith(row, fmt::format("{}t2c1", MainIDUnit(line))), battles);
        health = HealthLeft(TeamWith(row, line), battles);
        fmt::print("{}: {:.0f} % against {:.0f} % in {} battles\n", line, health, usual, battles);
        if (std::abs(health - usual) <= kTolerance) break;
      }
      EXPECT_NEAR(usual, 50, 50 - 1.5f * kTolerance) << "a battle so easy or so hopeless tells nothing: change kLevel";
      EXPECT_NEAR(health, usual, kTolerance) << line;
    }
  }

 private:
  // In percent; a lost battle counts 0.
  float HealthLeft(const Team& team, int battles) {
    if (const auto known = results_.find({team, battles}); known != results_.end()) return known->second;
    float sum = 0;
    for (int seed = 1; seed <= battles; ++seed) {
      RestartGame({.dataFolder = TempFolder() / fmt::format("{}-{}", results_.size(), seed), .seed = seed});
      CastleUpgradeControl::Instance->JustLevelUp(kCastleLevel - 1);
      TownArchersCollectorControl::Instance->JustLevelUp(kLevel - 1);
      Fill(Heroes(), team.heroes, {0, 1, 2, 3, 4, 5, 6, 7, 8, 12, 9});
      Fill(Towers(), team.towers, {3, 1, 2, 0});
      Fill(*LeaderCollectorControl::Instance, team.leaders, {0});
      FormulaRange::Instance().USE_FOR_POWER_WAVE_ENEMIES_00 = kWavePower;
      T_WaveControl::SetCurrentWave(kWave);
      T_WaveControl::instance->SetGameStartWave();
      // An ability that skips waves rests, or it would tell nothing about its hero.
      SaveDataController::TemporarySave()->SkippedWave = kWave;
      HeadlessPlayer player;
      player.usesTown = player.seeksRewards = false;
      sum += player.PlayBattle().castleHealth;
    }
    return results_[{team, battles}] = 100 * sum / static_cast<float>(battles);
  }

  static void Fill(TierUnitCollector& row, const std::vector<std::string>& forms, const std::vector<int>& places) {
    for (size_t i = 0; i < forms.size(); ++i) {
      Place(row, forms[i], places[i]);
      row.JustLevelUp(*row.slots[places[i]]->data, kLevel);
    }
  }

  std::map<std::pair<Team, int>, float> results_;
};

TEST_F(ClassLineBalance, Heroes) { CompareLines<ReadDataAllHeroStore>(&Team::heroes); }
TEST_F(ClassLineBalance, Towers) { CompareLines<ReadDataAllTowerStore>(&Team::towers); }
TEST_F(ClassLineBalance, Leaders) { CompareLines<ReadDataAllLeaderStore>(&Team::leaders); }

}  // namespace

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  if (argc > 1) {
    seeds = std::max(std::atoi(argv[1]), 1);
    chosenForms.assign(argv + 2, argv + argc);
  }
  return RUN_ALL_TESTS();
}
