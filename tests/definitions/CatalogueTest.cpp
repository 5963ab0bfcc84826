/*
 * Checks the game's content from both sides: the content in use must pass without an error, and a
 * copy with planted mistakes must give a matching error for each of them. The copy is taken from
 * the asset folder the engine is using, patched on disk and then handed to a restarted engine, so
 * it has to be made before the restart. The last test looks at what can still be loaded once a
 * definition lacks something it needs.
 */
#include <fstream>

#include "definitions/DefinitionCheck.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "definitions/units/DataPlayerHero.h"
#include "engine/data/Json.h"
#include "support/EngineTest.h"

namespace {

namespace fs = std::filesystem;

using CatalogueTest = EngineTest;

TEST_F(CatalogueTest, NothingThatShipsHasAMistake) {
  CheckDefinitions();
  // ADD_FAILURE does not end the test, so a single run lists all the mistakes.
  for (const std::string& mistake : TakeErrors()) ADD_FAILURE() << mistake;
}

// A copy of the content, to make mistakes in.
struct Copy {
  fs::path assets;

  // The parent of the folder must already exist, because create_directory makes one level only.
  // The body uses the member, as the parameter has been moved from.
  explicit Copy(fs::path folder) : assets(std::move(folder)) {
    fs::create_directory(assets);
    for (const char* part : {"_DataScriptable", "_ItemData", "effects"})
      fs::copy(Engine::Options().assetFolder / part, assets / part, fs::copy_options::recursive);
  }

  // The name is a path below _DataScriptable without its extension. The change follows the JSON
  // merge patch rules: objects merge field by field, null removes a field, and an array replaces
  // the old one whole.
  void Change(const std::string& name, const char* change) const {
    const fs::path file = assets / "_DataScriptable" / (name + ".json");
    Json content = ReadJsonFile(file);
    content.merge_patch(Json::parse(change));
    // The old content is read in full before this truncates the file. The temporary stream closes
    // at the end of the statement, so the new text is complete on disk when the method returns.
    std::ofstream(file) << content;
  }
};

TEST_F(CatalogueTest, EachMistakeIsNamedWithItsFileAndField) {
  // The report must turn up in the same error as the last part of the file's path:
  // "../_ItemData/il003" climbs out of _DataScriptable, and its error has to contain "il003".
  const struct {
    const char *file, *change, *report;
  } mistakes[] = {
      {"Hero/h001t3c2", R"({"unitPrize": 5})", "unitPrize"},
      {"Hero/h002t3c2", R"({"dataAbilityUnits": ["atk_bow", ""]})", "dataAbilityUnits[1]"},
      {"Hero/h003t3c1", R"({"parentPromote": "h003t3c1"})", "parentPromote"},
      {"Hero/h004t3c2", R"({"lockKey": "K_LOST"})", "lockKey"},
      {"Hero/h005t3c2", R"({"aura": "skills/nothing"})", "aura"},
      {"Hero/h006t3c2", R"({"dataSkeletonAnimation": {"formatSkin": "T01C01"}})", "no skin \"t03 c02\""},
      {"Hero/h007t3c1", R"({"dataAbilityUnits": ["atk_orb", "sk_frost"]})", "no Hero can run \"sk_frost\""},
      {"Hero/h008t3c2", R"({"unitCriDamage": 50})", "unitCriDamage"},
      {"WorldMapData/land01", R"({"landscape": {"clouds": null}})", "landscape.clouds"},
      {"Enemy & Summoned/e001", R"({"dataSkeletonAnimation": {"skeletonAsset": "figures/nobody"}})", "dataSkeletonAnimation.skeletonAsset"},
      {"Enemy & Summoned/e002", R"({"dataSkeletonAnimation": {"attack_name": "idle"}})", "exactly one event"},
      {"Enemy & Summoned/e003", R"({"unitID": "e004"})", "\"e004\""},
      {"Leader/l001t3c1", R"({"dataAbilityUnits": ["ps_ledge"]})", "no Leader can run \"ps_ledge\""},
      {"Ability/Hero Skills/ps_shell", R"({"cost": 200})", "cost"},
      {"Ability/Hero Skills/sk_cry", R"({"ModifyStatsType": "AttackSpeed"})", "ModifyStatsType"},
      {"Ability/Hero Skills/sk_howl", R"({"buffData": {"ValueOperate": {"modifyStatsType": "SkillDMG"}}})", "buffData.ValueOperate"},
      {"Bullet/b_meteor_dawn", R"({"bulletSound": {"hitSound": "silence"}})", "bulletSound.hitSound"},
      {"Banner/b001", R"({"sprites": ["castle/nothing"]})", "sprites[0]"},
      {"Building/century", R"({"buffs": [{"unitID": "ce_wisdom"}]})", "no icon has the id \"ce_wisdom\""},
      {"Building/race", R"({"idBuilding": "B003"})", "\"B003\" is also in"},
      {"Quest/Daily/dq_win", R"({"questId": "dq_battle"})", "\"dq_battle\" is also in"},
      {"Treasure/1-hammer", R"({"idBuffs": "Mystery Box"})", "\"Mystery Box\" is also in"},
      {"Flag/f002", R"({"cost": {"isRounded": false}})", "cost"},
      {"Formula Range/USE_FOR_MANA_POOL_PLAYER_06", R"({"key": "MANA"})", "key"},
      {"../_ItemData/il003", R"({"isUseManualRate": true})", "lootBoxRate.main: gives nothing"},
      {"../_ItemData/il005", R"({"lootBoxRate": {"_materialChance": []}})", "Material gives nothing"},
  };
  const Copy copy(TempFolder() / "assets");
  fs::remove_all(copy.assets / "_DataScriptable/Miner");
  // A missing folder has no file to patch, so its report is put in by hand ahead of the others.
  std::vector<testing::Matcher<std::string>> reports{testing::HasSubstr("Miner: there is nothing to use")};
  for (const auto& [name, change, report] : mistakes) {
    copy.Change(name, change);
    reports.push_back(testing::AllOf(testing::HasSubstr(fs::path(name).filename()), testing::HasSubstr(report)));
  }

  RestartEngine({.assetFolder = copy.assets});
  CheckDefinitions();
  // The order is free but the number is not: 26 patches and the Miner folder need 27 errors, so a
  // patch that causes a second error fails the test just as a missing error does.
  EXPECT_THAT(TakeErrors(), testing::UnorderedElementsAreArray(reports));
}

TEST_F(CatalogueTest, WhatLacksAFileThatItNeedsIsLeftOutWithWhateverNeedsIt) {
  const Copy copy(TempFolder() / "assets");
  copy.Change("Ability/Hero Skills/sk_howl", R"({"dataPlayerSummoned": ""})");
  copy.Change("Ability/World Boss/wb_club", R"({"type": "Nothing"})");
  RestartEngine({.assetFolder = copy.assets});
  CheckDefinitions();

  // The summoning skill itself is gone, while the hero still loads with one ability in its list.
  // The broken club ability takes its world boss along, which moves wb002 to the first place.
  EXPECT_EQ(Assets::Load("sk_howl"), nullptr);
  EXPECT_EQ(Assets::Load<DataPlayerHero>("h005t3c2")->dataAbilityUnits.size(), 1u);
  EXPECT_EQ(ReadDataWorldBoss::Instance().GetIdWB(0), "wb002");
  TakeErrors();
}

}  // namespace
