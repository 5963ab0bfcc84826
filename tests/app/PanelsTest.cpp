#include "app/Theme.h"
#include "app/panels/UIBlackPlateController.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UINoticRibbon.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelController.h"
#include "battle/hud/UIFlowManager.h"
#include "battle/phases/GameState.h"
#include "engine/play/Play.h"
#include "player/saving/SaveDataController.h"
#include "support/GameTest.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PanelsTest : public GameTest {
 protected:
  UIPanelBase& AddPanel(const std::string& title) { return Theme::AddWindow<UIPanelBase>(canvas_, title, {600, 400}).panel; }
  static void Do(const std::string& script) { ASSERT_EQ(Play().Run(script), std::nullopt); }
  static int ShadesInUse() {
    return static_cast<int>(std::ranges::count_if(UIBlackPlateController::Instance->PoolBlackPlates(), &Object::IsActive));
  }
  // The texts of the busy ribbons, from the top down.
  std::vector<std::string> Notices() const {
    std::multimap<float, std::string> byHeight;
    for (const UINoticRibbon* ribbon : notices_.ribbons)
      if (!ribbon->IsFree()) byHeight.emplace(ribbon->bg->object().localPosition.y, ribbon->text->text);
    const auto texts = byHeight | std::views::values;
    return {texts.begin(), texts.end()};
  }

  Object& canvas_ = AddCanvas(Root(), "Canvas", 15);
  UIPanelController& stack_ = *UIPanelController::Instance;
  UIConfirmPanel& dialog_ = *stack_.confirmPanel;
  UINotificationManager& notices_ = *UINotificationManager::Instance;
};

TEST_F(PanelsTest, TheBackKeyClosesPanelsFromTheTopAndDropsThoseThatAreGone) {
  UIPanelBase &low = AddPanel("Low"), &high = AddPanel("High"), &hidden = AddPanel("Hidden"), &destroyed = AddPanel("Destroyed");
  for (UIPanelBase* panel : {&low, &high, &low, &hidden, &destroyed, &destroyed}) panel->OpenPanel();
  EXPECT_THAT(stack_.OpeningPanels(), ElementsAre(&low, &high, &hidden, &destroyed));
  EXPECT_EQ(ShadesInUse(), 4);

  hidden.MyPanel().SetActive(false);
  destroyed.object().Destroy();
  Do("wait 0.1\nkey back\nkey back");
  EXPECT_THAT(stack_.OpeningPanels(), ElementsAre(&low, &high));
  Do("key back");
  EXPECT_FALSE(high.IsActivePanel());
  EXPECT_TRUE(low.IsActivePanel());
  Do("key back\nkey back");
  EXPECT_TRUE(stack_.IsZeroPanel());
}

TEST_F(PanelsTest, SweptAwayPanelsComeBackOnlyBetweenBattles) {
  UIPanelBase &list = AddPanel("List"), &passing = AddPanel("Passing");
  list.isResumeAble = true;
  list.OpenPanel();
  passing.OpenPanel();
  stack_.CloseAllPanel(true);
  EXPECT_EQ(ShadesInUse(), 0);
  stack_.ResumePanels();
  EXPECT_THAT(stack_.OpeningPanels(), ElementsAre(&list));

  stack_.CloseAllPanel(true);
  Do("tap Battle");
  ASSERT_TRUE(RunUntil(GameState::IsPlaying));
  stack_.ResumePanels();
  EXPECT_THAT(stack_.OpeningPanels(), IsEmpty());
}

TEST_F(PanelsTest, ADialogRunsOnlyItsLatestActionAndNoneForTheBackKey) {
  std::string answers;
  dialog_.SetConfirmPanel("Old?", "", [&] { answers += "old"; }, {});
  dialog_.SetConfirmPanel("New?", "", [&] { answers += "yes"; }, [&] { answers += "no"; });
  Do("tap Yes\nexpect New?\nkey back\nexpect no Dialog");
  EXPECT_EQ(answers, "yes");
}

TEST_F(PanelsTest, NobodyHearsTheAnswerToAQuestionWhoseAskerHasGone) {
  bool isHeard = false;
  Object& asker = Root().AddChild("Asker");
  dialog_.SetConfirmPanel(&asker, "Still there?", "", [&] { isHeard = true; });
  asker.Destroy();
  Do("tap Yes\nexpect no Dialog");
  EXPECT_FALSE(isHeard);
}

TEST_F(PanelsTest, ALockedDialogStaysAndKeepsTheGameOutOfReach) {
  dialog_.SetConfirmPanel("Old version", "", [] {});
  dialog_.isLocked = true;
  dialog_.SetConfirmPanel("Something else", "");
  stack_.CloseAllPanel();
  Do("key back\ntap OK\nexpect \"Old version\"");
  EXPECT_EQ(ShadesInUse(), 1);
}

TEST_F(PanelsTest, ARibbonGetsOutOfTheWayOfAWindow) {
  notices_.OpenNotification("Sold");
  const Widget& cloth = *notices_.ribbons.front()->bg;
  UIPanelBase& panel = Theme::AddWindow<UIPanelBase>(canvas_, "Large", {1480, 830}).panel;
  const auto coversWindow = [&] { return cloth.ScreenRect().Overlaps(panel.MyPanel().Get<Widget>()->ScreenRect()); };
  Do("wait 0.4");
  EXPECT_TRUE(coversWindow());
  panel.OpenPanel();
  Do("wait 0.4\nexpect Sold");
  EXPECT_FALSE(coversWindow());
}

TEST_F(PanelsTest, ARibbonIsNotRepeatedWhileItShowsAndFadesInAPauseToo) {
  Time::scale = 0;
  for (const char* message : {"One", "One", "Two"}) notices_.OpenNotification(NotificationPanel::Ribbon, message);
  notices_.OpenNotificationWave(12);
  EXPECT_THAT(Notices(), ElementsAre("One", "Two"));
  RunSeconds(1.9f);
  EXPECT_THAT(Notices(), IsEmpty());
  notices_.OpenNotification(NotificationPanel::Ribbon, "Two");
  EXPECT_THAT(Notices(), ElementsAre("Two"));
  EXPECT_THROW(notices_.OpenNotification(static_cast<NotificationPanel>(3), "Three"), std::invalid_argument);
}

TEST_F(PanelsTest, AReusedRibbonIsInFullColourAndCoversNoOther) {
  notices_.OpenNotification("One");
  RunSeconds(1.8f);
  ASSERT_LT(notices_.ribbons[0]->bg->alpha, 1);
  for (const char* message : {"Two", "Three", "Four"}) notices_.OpenNotification(message);
  EXPECT_THAT(Notices(), ElementsAre("Two", "Three", "Four"));
  EXPECT_EQ(notices_.ribbons[0]->bg->alpha, 1);

  notices_.ribbons[0]->Close();
  notices_.ribbons[2]->Open("Five");
  notices_.OpenNotification("Six");
  EXPECT_THAT(Notices(), ElementsAre("Two", "Five", "Six"));
}

TEST_F(PanelsTest, AButtonComesOutAtItsWaveAndStays) {
  UIFlowManager& flow = *UIFlowManager::instance;
  Object& button = Root().AddChild("Button");
  flow.uiFlowEnables = {{&button, 3}};
  flow.ResetUI();
  for (const auto& [wave, shown] : {std::pair{2, false}, {3, true}, {1, true}}) {
    SaveDataController::TemporarySave()->Wave = wave;
    flow.WaveCheck();
    EXPECT_EQ(button.IsActive(), shown) << wave;
  }
}

}  // namespace
