/*
 * Plays the arena tool and a test wave through the script commands of Play, as a tester would with
 * taps and drags, and then looks at the battle objects directly. The scripts bring the scene into
 * a state, the tests set health or mana to known values, and further taps must change just the
 * side or object they are meant for.
 */
#include "battle/camera/Backdrop.h"
#include "battle/camera/CameraControl.h"
#include "battle/castle/CastleUnit.h"
#include "battle/field/SummonUnitBase.h"
#include "battle/waves/Drag.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "devtools/Tools.h"
#include "devtools/arena/Controller.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/core/Scenes.h"
#include "engine/play/Play.h"
#include "support/GameTest.h"

namespace {

class ArenaToolTest : public GameTest {
 protected:
  // Without these commands a script could not use "tool arena".
  ArenaToolTest() { AddToolPlayCommands(play_); }

  // Run gives back an error text, or nullopt when the whole script went through.
  void Do(const std::string& script) { ASSERT_EQ(play_.Run(script), std::nullopt); }

 private:
  Play play_;
};

TEST_F(ArenaToolTest, SkillsReachTheRightSideAndADeathPaysTheLoserMore) {
  Do("tool arena\nwait 0.5\ntap Inspector\ntap A/Knight\ntap B/Knight");
  Spawner& spawner = *Scenes::Find<Spawner>();
  PlayerDataPVP &a = *spawner.playerDataPvpA, &b = *spawner.playerDataPvpB;
  SummonUnitBase &ours = *spawner.heroInField.at(0), &theirs = *spawner.enemyInField.at(0);
  // Both sides start at 1, so a heal that reached the wrong one would show.
  ours.currentHealth = theirs.currentHealth = 1;
  // 250 damage less two repairs of 50 leaves the 150 checked below.
  a.castleUnit->UnitForceDamaged(250, false);
  Do("tap A/Heal\ntap A/Repair\ntap A/Repair");
  EXPECT_EQ(ours.currentHealth, ours.MaxHP());
  EXPECT_EQ(theirs.currentHealth, 1);
  EXPECT_EQ(a.currentHp, a.maxHp - 150);

  // Emptied so that the payment for the death can be read off directly: 8 to 14 for the side that
  // lost its unit, half of that for the other.
  a.currentMana = b.currentMana = 0;
  Do("tap A/Destroy\nwait 0.1");
  // It is in neither list any more.
  Scenes::Find<Controller>()->WhenEnemyDie(theirs);
  EXPECT_FALSE(ours.IsUnitDieCheck());
  EXPECT_GE(b.currentMana, 8);
  EXPECT_LE(b.currentMana, 14);
  EXPECT_EQ(a.currentMana, b.currentMana / 2);
}

TEST_F(ArenaToolTest, TheTestWavesDummyIsDraggedInPlaceOfTheView) {
  HeadlessPlayer::WaitUntilReady();
  // Has to be set before the battle is started below.
  T_WaveControl::instance->waveConfig->isTestWave = true;
  Do("tap Battle\nwait 3");
  const Ref<Drag> handle = Scenes::Find<Drag>();
  const Vec2 from = handle->object().Position(), view = CameraControl::Instance->object().Position();
  Do("drag \"Drag point\" 200 0\nwait 0.5");
  // The script drags in pixels, the handle moves in world units. The view must stay where it was
  // and be movable again afterwards.
  EXPECT_NEAR(handle->object().Position().x - from.x, 200 / Backdrop::kPixelsPerUnit, 0.05);
  EXPECT_EQ(CameraControl::Instance->object().Position().x, view.x);
  EXPECT_TRUE(CameraControl::Instance->canMove);
  Do("tap Exit\ntap Yes\nwait 5");
  // The Ref turns false once its object is destroyed.
  EXPECT_FALSE(handle);
}

}  // namespace
