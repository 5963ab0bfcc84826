#include "devtools/Tools.h"

#include "engine/data/Files.h"
#include "player/account/VersionControl.h"
#include "support/EngineTest.h"

using ToolsTest = EngineTest;

TEST_F(ToolsTest, EveryToolHasAPlayAndALineInTheGuide) {
  const std::filesystem::path root = Engine::Options().assetFolder.parent_path();
  for (const Tool& tool : Tools::All()) {
    const std::string play = ReadFile(root / fmt::format("tests/plays/tool-{}.play", tool.name)).value_or("");
    EXPECT_THAT(play, testing::HasSubstr(fmt::format("tool {}\n", tool.name)));
    EXPECT_THAT(ReadFile(root / "docs/tools.md").value_or(""), testing::HasSubstr(fmt::format("| `{}` |", tool.name)));
  }
}

TEST_F(ToolsTest, ProductionRefusesThem) {
  VersionControl::buildSettingVersion().Version = BuildFlavour::producion;
  EXPECT_THROW(Tools::Open(Tools::All().front()), std::runtime_error);
}
