/*
 * Runs the developer cheats, by command line and by panel, and checks what they change in the
 * running game. Commands go through DevCommand as text, the panel's functions are called directly,
 * and a few tests tap through the windows with a Play script. The fixture waits until the game is
 * ready, because the cheats work on objects of the started game. The last test starts a release
 * build and expects no cheats in it.
 */
#include "app/debug/Tester.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UIPanelController.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/units/CloneBase.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "devtools/cheats/DevCheat.h"
#include "devtools/cheats/DevCommand.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/core/Scenes.h"
#include "engine/play/Play.h"
#include "player/account/VersionControl.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/casting/ISkillControl.h"
#include "support/GameTest.h"

namespace {

class CheatsTest : public GameTest {
 protected:
  CheatsTest() { HeadlessPlayer::WaitUntilReady(); }

  static void Execute(std::string_view line) { Scenes::Find<DevCommand>()->Execute(line); }
  static DevCheat& Cheat() { return *UIPanelController::Instance->devCheatPanel; }
};

TEST_F(CheatsTest, ALineRunsFromItsEndAndStopsAtAnEmptyCommand) {
  // "ic;;imc" runs imc, then meets the empty command and never gets to ic. "ic?1;ic?0" switches
  // off first and on last, so it ends on. A 2 does not switch on, an x does, and an unknown
  // command is passed over.
  const struct {
    const char* line;
    bool isFreeCoin, isCastleImmune;
  } kCases[] = {
      {"", false, false},     {"ic;", false, false},        {"ic;;imc", false, true},     {"ic?1;ic?0", true, false},
      {"ic?2", false, false}, {"ic?x;imc?1?0", true, true}, {"imc;nothing", false, true},
  };
  Tester& tester = *Tester::Instance;
  for (const auto& [line, isFreeCoin, isCastleImmune] : kCases) {
    // Reset for each row, or a flag from the row before would pass for a result.
    tester.freeCurrency.isFreeCoin = tester.isCastleImmune = false;
    Execute(line);
    EXPECT_EQ(tester.freeCurrency.isFreeCoin, isFreeCoin) << line;
    EXPECT_EQ(tester.isCastleImmune, isCastleImmune) << line;
  }
}

TEST_F(CheatsTest, CommandsGiveSkipHideAndHasten) {
  // Looked up anew at each call, so it shows the cooldown as it is at that moment.
  const auto cooldown = [] {
    return HeroCollectorControl::Instance->slots[0]->current->ISkillControl()->TryGetActiveSkill()->CooldownTime();
  };
  const float before = cooldown();
  // Each bsh halves the cooldown, so two of them leave a quarter. Skipping wave 5 makes 6 the
  // current one.
  Execute("sp?7;sw?5;bsh;bsh");
  EXPECT_EQ(CurrencyStorages::Instance->SkillPoint(), 7);
  EXPECT_EQ(T_WaveControl::CurrentWave(), 6);
  EXPECT_FLOAT_EQ(cooldown(), before / 4);
  Execute("bsh?0");
  EXPECT_FLOAT_EQ(cooldown(), before);

  // Those who are hidden sit a battle out, and fight the next.
  Execute("sw?0;dh;da;dl;dt;db;df");
  T_WaveControl::instance->StartBattle();
  RunSeconds(20);
  // Twenty seconds of battle without any damage dealt shows that nobody on the player's side took
  // part.
  EXPECT_EQ(BattleControllerBase::instance->GetMyDataGroup(UnitTag::Player).sumDmg, 0);
  T_WaveControl::instance->ExitBattle();
  Execute("dh?0;da?2");
  EXPECT_TRUE(HeadlessPlayer().PlayBattle().won);
}

TEST_F(CheatsTest, SkippingToATenthWaveBringsItsTypicalWallet) {
  // The rows build on one another. 35 is no tenth wave and keeps the coins of 30, 400 empties the
  // wallet, 300 fills it anew, and 510 leaves that amount alone.
  for (const auto& [wave, coins] : {std::pair(30, 70204), {35, 70204}, {400, 0}, {300, 1877069}, {510, 1877069}}) {
    Cheat().SkipWave(wave);
    EXPECT_EQ(T_WaveControl::CurrentWave(), wave + 1);
    EXPECT_EQ(CurrencyStorages::Instance->Coin(), coins) << wave;
  }
}

TEST_F(CheatsTest, RandomHeroesFillEveryOpenPlace) {
  Cheat().RandomHeroes();
  RunFrames(2);
  // The second call meets places that are already filled, and must fill them again.
  Cheat().RandomHeroes();
  RunSeconds(1);
  for (const UIUnitSlot* slot : HeroCollectorControl::Instance->slots) EXPECT_EQ(slot->IsUse(), slot->button->IsUnlocked()) << slot->sort;
}

TEST_F(CheatsTest, TheErrorTestThrowsFiveTimesAfterEachOpening) {
  for (int opening = 0; opening < 2; ++opening) {
    Cheat().OpenPanel();
    for (int press = 1; press <= 5; ++press) EXPECT_ANY_THROW(Cheat().ErrorTest());
    EXPECT_NO_THROW(Cheat().ErrorTest());
    // One more than was thrown, as the sixth press still logs an error. Taking the errors also
    // empties the list for the next opening.
    EXPECT_EQ(TakeErrors().size(), 6u);
    Cheat().ClosePanel();
  }
}

TEST_F(CheatsTest, TheLoggerIsOffAgainAfterTheSaveIsDeletedFromTheWindow) {
  // Off at first, so that it is surely the opening that turns it on.
  JDebug::isDebugMessage = false;
  Cheat().OpenPanel();
  EXPECT_TRUE(JDebug::isDebugMessage);
  EXPECT_EQ(Play().Run("tap \"Delete save\"\ntap Yes\nwait for Title"), std::nullopt);
  EXPECT_FALSE(JDebug::isDebugMessage);
}

TEST_F(CheatsTest, PlayersHaveNoneOfThem) {
  RestartEngine();
  VersionControl::buildSettingVersion().Version = BuildFlavour::producion;
  StartGame();
  EXPECT_FALSE(Tester::Instance);
  // Each "wait for" comes before its "expect no": a button is also missing while its screen is not
  // there yet, which would prove nothing.
  EXPECT_EQ(Play().Run("wait for Settings\nexpect no Cheats\ntap Battle\nwait for Exit\nexpect no X8"), std::nullopt);
}

}  // namespace
