#include "app/texts/LocalizedCSVToJSON.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "support/EngineTest.h"

namespace {

using ExtensionLocalized::Localized;
using testing::ElementsAre;
using testing::Pair;
using LocalizationTest = EngineTest;

TEST_F(LocalizationTest, OnlyTheFirstStartAsksTheDevice) {
  for (const auto& [device, chosen] : {std::pair{Language::Thai, Language::Thai}, {Language::Korean, Language::English}}) {
    Preferences::Clear();
    LocalizedCore::Instance().InitLocalized(device);
    RestartEngine();
    LocalizedCore::Instance().InitLocalized(Language::Portuguese);
    EXPECT_EQ(LocalizedCore::Instance().LanguageLocalized(), chosen);
  }
}

TEST_F(LocalizationTest, AMissingWordOrLanguageGivesTheKey) {
  EXPECT_EQ(Localized("Touch to begin", Language::Portuguese), "Toque para começar");
  EXPECT_EQ(Localized("Touch to begin", Language::Korean), "Touchtobegin");
  EXPECT_EQ(Localized("No such text"), "Nosuchtext");
  EXPECT_EQ(Localized("No such text", false), "No such text");
}

TEST_F(LocalizationTest, TheSheetMayHoldQuotesLineBreaksAndMistakes) {
  const auto table = LocalizedCSVToJSON::CreateData(
      "ID,TH,US,PT\r\n"
      "Go on,th,\"One, \n\"\"two\"\"|three.\",pt\r\n"
      ",,,\r\n"
      "Short,th\r\n"
      "Goon,later,later,later");
  EXPECT_THAT(table[1].words, ElementsAre(Pair("Goon", "One, \"two\"|three.  ")));
  EXPECT_THAT(TakeWarnings(), ElementsAre(testing::HasSubstr("Short")));
}

TEST_F(LocalizationTest, TheShippedTableIsMadeFromTheSheet) {
  using namespace LocalizedCSVToJSON;
  const std::filesystem::path& assets = Engine::Options().assetFolder;
  EXPECT_EQ(ReadFile(assets / PathJSON), JsonExport(CreateData(ReadFile(assets / Path).value()))) << "build the target `texts`";
}

}  // namespace
