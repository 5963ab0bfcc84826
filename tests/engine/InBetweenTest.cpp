#include "engine/host/InBetween.h"

#include "support/EngineTest.h"

using InBetweenTest = EngineTest;

TEST_F(InBetweenTest, ShowsWalkersOnTheirWayAndJumpersWhereTheyLanded) {
  Object& walker = Root().AddChild("Walker");
  Object& jumper = Root().AddChild("Jumper");
  InBetween inBetween;
  inBetween.Remember();
  walker.localPosition = {1, 0};
  jumper.localPosition = {15, 0};
  inBetween.Remember();

  std::vector<float> drawn;
  inBetween.Show(0.25f, [&] { drawn = {walker.localPosition.x, jumper.localPosition.x}; });

  EXPECT_THAT(drawn, testing::ElementsAre(0.25f, 15));
  EXPECT_EQ(walker.localPosition.x, 1);
}
