/*
 * Lists two banner buffs and one forge buff, takes a banner away, and drives the panel with
 * scripted taps.
 */
#include "definitions/abilities/DataTypeBuff.h"
#include "engine/play/Play.h"
#include "engine/ui/Widgets.h"
#include "skills/effects/UIBuffCollector.h"
#include "support/EngineTest.h"

namespace {

using BuffPanelTest = EngineTest;

TEST_F(BuffPanelTest, ItListsTheBuffsInForceAndEndsUpWhereItBelongsHoweverFastItIsTapped) {
  UIBuffCollector& buffs = AddBuffPanel(AddCanvas(Root(), "Canvas", 0));
  buffs.isActive = true;
  const float closedX = buffs.panel->localPosition.x;
  DataTypeBuff banner, forge;
  banner.UID = "banner";
  forge.UID = "forge";
  banner.ValueOperate.mult = 10;
  forge.ValueOperate.mult = 5;
  for (const DataTypeBuff& buff : {banner, banner, forge}) buffs.AddCardBuff(buff);
  buffs.RemoveCardBuff(banner);

  // Banner went in twice and came out once, yet its 10 must be gone.
  EXPECT_EQ(Play().Run("tap Buffs\nwait 1.1\nexpect Increase*5*\nexpect no Increase*10*"), std::nullopt);
  // With the tap above this makes four, so the panel must end closed.
  EXPECT_EQ(Play().Run("tap Buffs\nwait 0.3\ntap Buffs\nwait 0.3\ntap Buffs\nwait 1.1"), std::nullopt);
  EXPECT_EQ(buffs.panel->localPosition.x, closedX);
}

}  // namespace
