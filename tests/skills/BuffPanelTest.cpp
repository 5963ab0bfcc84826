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
  buffs.AddCardBuff(banner, "Damage +10%");
  buffs.AddCardBuff(banner, "Damage +10%");
  buffs.AddCardBuff(forge, "Health +5%");
  buffs.RemoveCardBuff(banner);

  EXPECT_EQ(Play().Run("tap Buffs\nwait 1.1\nexpect Health*\nexpect no Damage*"), std::nullopt);
  EXPECT_EQ(Play().Run("tap Buffs\nwait 0.3\ntap Buffs\nwait 0.3\ntap Buffs\nwait 1.1"), std::nullopt);
  EXPECT_EQ(buffs.panel->localPosition.x, closedX);
}

}  // namespace
