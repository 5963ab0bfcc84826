#include "app/Theme.h"
#include "app/widgets/UICardUnitMenuList.h"
#include "app/widgets/UILoadingPanel.h"
#include "app/widgets/UIPageCategoryBTN.h"
#include "app/widgets/UIPanelSlide.h"
#include "app/widgets/UISkeletonIcon.h"
#include "battle/figures/ExtensionSkeleton.h"
#include "engine/figures/SkeletonGraphic.h"
#include "support/EngineTest.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class WidgetsTest : public EngineTest {
 protected:
  Object& canvas_ = AddCanvas(Root(), "Canvas");
};

TEST_F(WidgetsTest, RebindingAButtonReplacesItsActionsUnlessTheNewOneIsEmpty) {
  ButtonDynamic& button = Theme::AddButton(canvas_, "Buy", Tone::Green, {0, 0, 200, 90});
  std::string calls;
  button.AddBTNAction([&] { calls += "a"; });
  button.SetBTNAction([&] { calls += "b"; });
  button.AddBTNAction([&] { calls += "c"; });
  button.SetBTNAction({});
  button.InvokeBTN();
  EXPECT_EQ(calls, "bc");
}

TEST_F(WidgetsTest, TheCurrentTabIgnoresClicks) {
  UIPageCategoryBTN& tab = Theme::AddTab(canvas_, "Heroes", 0);
  int opened = 0;
  tab.SetAction([&] { ++opened; });
  for (const bool current : {false, true, true, false}) {
    tab.PushCurrentPageSet(current);
    tab.myBtn->Click();
  }
  EXPECT_EQ(opened, 2);
}

TEST_F(WidgetsTest, ADrawerSlidesAwayAndBackAlsoWhenTurnedRoundOnItsWay) {
  Widget& body = AddGroup(canvas_, "Drawer", {0, 0, 200, 100});
  Button& handle = AddButton(body, "Handle", {}, {170, 0, 30, 100});
  {
    const BuildScope building;
    auto& drawer = body.object().Add<UIPanelSlide>();
    drawer.myRect = &body;
    drawer.btn = &handle;
    drawer.imageBTN = &handle.object();
  }
  const float home = body.object().localPosition.x;
  for (const float seconds : {0.3f, 1.f}) handle.Click(), RunSeconds(seconds);
  EXPECT_FLOAT_EQ(body.object().localPosition.x, home);
  handle.Click();
  RunSeconds(1);
  EXPECT_FLOAT_EQ(body.object().localPosition.x, home - 170);
}

TEST_F(WidgetsTest, ACardShowsItsLevelOrItsPriceButNeverBoth) {
  UICardUnitMenuList& card = AddUnitCard(canvas_);
  const auto shown = [&] { return std::pair(card.lv_tmp->IsVisible(), card.price_tmp->IsVisible()); };
  card.Init({.text = "Hazel"});
  EXPECT_EQ(shown(), std::pair(false, false));
  card.SetLevelText("Level 2");
  EXPECT_EQ(shown(), std::pair(true, false));
  card.SetPriceCrystalText("120");
  EXPECT_EQ(shown(), std::pair(false, true));
  card.SetPriceCoinText("");
  EXPECT_EQ(shown(), std::pair(false, false));
}

TEST_F(WidgetsTest, AnIconReportsAMissingSkinOrAnimationAndLivesOn) {
  UISkeletonIcon& icon = AddSkeletonIcon(canvas_, {0, 0, 100, 100});
  icon.SetSkeleton({Figure("figures/h001"), "pyjamas", "yawn"});
  EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("pyjamas"), HasSubstr("yawn")));
  EXPECT_TRUE(icon.skeletonGraphic->IsRunning());
  EXPECT_TRUE(icon.skeletonGraphic->Data());
}

TEST_F(WidgetsTest, ANewLoadKeepsTheCurtainThatWasAboutToGo) {
  UILoadingPanel& curtain = AddLoadingPanel(canvas_);
  for (const bool loading : {true, false, true}) curtain.LoadingActive(loading);
  RunSeconds(2);
  EXPECT_TRUE(curtain.myPanel->IsActive());
  curtain.LoadingActive(false);
  RunSeconds(1.1f);
  EXPECT_FALSE(curtain.myPanel->IsActive());
}

}  // namespace
