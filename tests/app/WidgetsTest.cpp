/*
 * Builds single widgets on a bare canvas, calls their methods as a screen would and checks what is
 * then visible or called. Some checks read the widget's parts directly, others use a short play
 * script that looks for names and texts and taps them. Most cases are about a second call on a
 * widget that already has a state: rebinding, a new maximum, another price or another load.
 */
#include "app/Theme.h"
#include "app/widgets/ExtensionSkeleton.h"
#include "app/widgets/UICardMenuGrid.h"
#include "app/widgets/UICardUnitMenuList.h"
#include "app/widgets/UILoadingPanel.h"
#include "app/widgets/UIPageCategoryBTN.h"
#include "app/widgets/UISkeletonIcon.h"
#include "app/widgets/UISliderBase.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/play/Play.h"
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
  // An empty action leaves the existing ones alone, so "b" and the later "c" both run.
  button.SetBTNAction({});
  button.InvokeBTN();
  EXPECT_EQ(calls, "bc");
}

TEST_F(WidgetsTest, TheCurrentTabIgnoresClicks) {
  UIPageCategoryBTN& tab = Theme::AddTab(canvas_, "Heroes", 0);
  int opened = 0;
  tab.SetAction([&] { ++opened; });
  // Clicks count only in the first and last round. Marking the tab as current twice in a row must
  // not keep it from opening later.
  for (const bool current : {false, true, true, false}) {
    tab.PushCurrentPageSet(current);
    tab.myBtn->Click();
  }
  EXPECT_EQ(opened, 2);
}

TEST_F(WidgetsTest, ABarStartsFullAndKeepsItsAmountUnderANewMaximum) {
  auto& bar = canvas_.AddChild<UISliderBase>("Bar");
  bar.slider = &Theme::AddSlider(canvas_, "Slider", {0, 0, 200, 40});
  bar.Init(80);
  // The amount stays at 80 while the maximum grows, which gives 80 / 320 = 0.25.
  bar.SetNewMax(320);
  bar.slider->Arrange();
  EXPECT_FLOAT_EQ(bar.slider->fill->fill, 0.25f);
  // The label is set only now, so the calls above also show that a bar works without one.
  bar.text = &AddText(canvas_, "", {}, {});
  bar.UpdateValue(160);
  EXPECT_EQ(bar.text->text, "160");
}

TEST_F(WidgetsTest, AGridCardShowsItsNameUntilItHasAnIcon) {
  UICardMenuGrid& card = AddGridCard(canvas_);
  int taps = 0;
  card.Init(UICardMenuGrid::CardMenuBuffInfo{.id = "b1", .text = "Sharp arrows", .isUsed = true, .buttonAction = [&] { ++taps; }});
  // The used card shows its child E and can be tapped by its name, which reaches the action given
  // to Init.
  ASSERT_EQ(Play().Run("expect Card/E\ntap \"Sharp arrows\""), std::nullopt);
  EXPECT_EQ(taps, 1);
  card.SetIcon("icons/coin");
  // After this call and the new icon, neither the mark nor the name may remain.
  card.OverwriteNameCard(false);
  EXPECT_EQ(Play().Run("expect no E\nexpect no \"Sharp arrows\""), std::nullopt);
}

TEST_F(WidgetsTest, ACardShowsItsLevelOrItsPriceButNeverBoth) {
  UICardUnitMenuList& card = AddUnitCard(canvas_);
  // The pair holds level first, then price.
  const auto shown = [&] { return std::pair(card.lv_tmp->IsVisible(), card.price_tmp->IsVisible()); };
  card.Init({.text = "Hazel"});
  EXPECT_EQ(shown(), std::pair(false, false));
  card.SetLevelText("Level 2");
  EXPECT_EQ(shown(), std::pair(true, false));
  card.SetPriceCrystalText("120");
  EXPECT_EQ(shown(), std::pair(false, true));
  // An empty price hides the price but does not bring the earlier level back.
  card.SetPriceCoinText("");
  EXPECT_EQ(shown(), std::pair(false, false));
}

TEST_F(WidgetsTest, AnIconReportsAMissingSkinOrAnimationAndLivesOn) {
  UISkeletonIcon& icon = AddSkeletonIcon(canvas_, {0, 0, 100, 100});
  icon.SetSkeleton({Figure("figures/h001"), "pyjamas", "yawn"});
  // The skin is reported before the animation, each with its own warning, and the figure keeps
  // running with its data.
  EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("pyjamas"), HasSubstr("yawn")));
  EXPECT_TRUE(icon.skeletonGraphic->IsRunning());
  EXPECT_TRUE(icon.skeletonGraphic->Data());
}

TEST_F(WidgetsTest, ANewLoadKeepsTheCurtainThatWasAboutToGo) {
  UILoadingPanel& curtain = AddLoadingPanel(canvas_);
  // No time passes between these calls, so the hiding requested by the second is still pending
  // when the third arrives.
  for (const bool loading : {true, false, true}) curtain.LoadingActive(loading);
  // Two seconds is longer than the 1.1 s in which a curtain goes below, so a hide that was not
  // cancelled would show here.
  RunSeconds(2);
  EXPECT_TRUE(curtain.myPanel->IsActive());
  curtain.LoadingActive(false);
  RunSeconds(1.1f);
  EXPECT_FALSE(curtain.myPanel->IsActive());
}

}  // namespace
