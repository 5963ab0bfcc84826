#include "battle/castle/CastleUnit.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/units/CloneBase.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/CastlePlayCommands.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "engine/draw/Camera.h"
#include "engine/play/Play.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "skills/casting/ISkillControl.h"
#include "skills/hud/UISkillBTNController.h"
#include "support/GameTest.h"

namespace {

// The first hero of a new player, whose active skill costs mana.
class SkillButton : public GameTest {
 protected:
  static void Do(const std::string& script) { EXPECT_EQ(Play().Run(script), std::nullopt); }
  static UIUnitSlot& Place() { return *HeroCollectorControl::Instance->slots[0]; }

  void Tap() const { Do(fmt::format("tap \"Skills/{}\"", button.object().name)); }
  bool IsCoolingDown() const { return button.CooldownTimeAbilityLeft() > 0; }
  [[nodiscard]] bool RunUntilItGlows() const {
    return RunUntil([&] { return button.readyGlow->IsActiveInHierarchy(); }, 30);
  }

  SkillBTNControl& button = *UISkillBTNController::Instance->SkillBTNs[0];
};

TEST_F(SkillButton, CastsOnlyInRangeAndWithTheMana) {
  Do("tap Battle\nwait 0.3");
  Tap();
  Do("wait for \"Ability out of range\"");
  ASSERT_TRUE(RunUntilItGlows());

  ManaPlayer::Instance->currentMana = 0;
  ASSERT_TRUE(RunUntil([&] { return button.IsBlindCost(); }, 0.2f));
  Tap();
  EXPECT_FALSE(IsCoolingDown());

  ManaPlayer::Instance->Init();
  ASSERT_TRUE(RunUntilItGlows());
  Tap();
  EXPECT_TRUE(RunUntil([&] { return IsCoolingDown() && !button.readyGlow->IsActive(); }, 2));
}

TEST_F(SkillButton, IsPressedByATapOnItsHeroButNotByADragOfTheView) {
  Do("tap Battle");
  ASSERT_TRUE(RunUntilItGlows());
  const auto chest = [] {
    const Vec2 point = Camera::Main->ScreenPoint(Place().current->object().Position() + Vec2{0, 0.5f});
    return fmt::format("{} {}", point.x, point.y);
  };
  Do("drag " + chest() + " 60 0\nwait 0.5");
  EXPECT_FALSE(IsCoolingDown());
  Do("tap " + chest());
  EXPECT_TRUE(RunUntil([&] { return IsCoolingDown(); }, 2));
}

TEST_F(SkillButton, GlowsOnlyWhenATapWouldCast) {
  Play clem;
  AddCastlePlayCommands(clem);
  ASSERT_EQ(clem.Run("place h011t1c1 0\ntap Battle"), std::nullopt);
  const auto glowsSoon = [&] { return RunUntil([&] { return button.readyGlow->IsActive(); }, 0.2f); };
  ASSERT_TRUE(RunUntil([&] { return !button.IsBlindRange(); }, 30));
  EXPECT_FALSE(glowsSoon()) << "there is nothing to repair yet";
  T_WaveControl::instance->playerCastle()->UnitForcePercentDamaged(50, false);
  EXPECT_TRUE(glowsSoon());
  Place().current->ISkillControl()->MyStopSkillControl().StopAllSkillTime(-1);
  RunSeconds(0.2f);
  EXPECT_FALSE(button.readyGlow->IsActive());
}

TEST_F(SkillButton, IsPressedByItselfOnlyWithAuto) {
  Do("tap Battle");
  ASSERT_TRUE(RunUntilItGlows());
  EXPECT_FALSE(RunUntil([&] { return IsCoolingDown(); }, 3));
  AutoBattleTimeSystem::Instance->JustAddTime(1);
  Do("tap AUTO\ntap \"Auto switch\"");
  EXPECT_TRUE(RunUntil([&] { return IsCoolingDown(); }, 15));
}

TEST_F(SkillButton, FollowsTheActiveSkillFromBattleToBattleAndNeverAPassive) {
  for (int battle = 0; battle < 2; ++battle) {
    Do("tap Battle\nwait 1");
    const ISkillControl& skills = *Place().current->ISkillControl();
    for (const auto& skill : skills.MySkills())
      if (battle > 0) UISkillBTNController::Instance->ReInitSkillTab(*Place().current, skill);
    EXPECT_EQ(button.Skill(), skills.TryGetActiveSkill().get());
    T_WaveControl::instance->ExitBattle();
  }
}

TEST_F(SkillButton, IsFreeAndHarmlessOnceItsHeroHasLeft) {
  HeroCollectorControl::Instance->ClearOnSlot(0);
  EXPECT_FALSE(button.IsUsed());
  EXPECT_FALSE(button.object().IsActive());
  button.UseSkill();
}

}  // namespace
