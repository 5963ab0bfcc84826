#include <sys/resource.h>

#include <csignal>
#include <fstream>

#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/data/SaveFile.h"
#include "support/EngineTest.h"

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

ENUM(Mood, Calm, Cross = 5, Furious);

struct Purse {
  int coins = 3;
  Mood mood = Mood::Calm;
  std::optional<DateTime> found;
  std::map<int, std::vector<float>> pockets;
  FIELDS(coins, mood, found, pockets);
  bool operator==(const Purse&) const = default;
};

struct Folk : Asset {
  Folk* pal = nullptr;
  Purse purse;
  Purse palsPurseOnLoad;
  void OnLoaded() override { palsPurseOnLoad = pal ? pal->purse : Purse(); }
  FIELDS(pal, purse);
};

struct Knight : Folk {
  std::string motto;
  FIELDS_AFTER(Folk, motto);
};

struct DataTest : EngineTest {
  void Author(std::map<std::string, std::string> files) {
    Assets::Register<Folk>("Folk");
    Assets::Register<Knight>("Knight");
    for (const auto& [path, text] : files) ReplaceFile(TempFolder() / "assets" / (path + ".json"), text);
    RestartEngine({.assetFolder = TempFolder() / "assets"});
  }
};

TEST_F(DataTest, ARecordComesBackAsItWasWritten) {
  const Purse written{-4, Mood::Furious, DateTime::Of({2026, 2, 28, 23, 59, 59}) + TimeSpan(1), {{7, {0.1f, 2}}}};
  Purse read;
  EXPECT_THAT(FromJson(Json::parse(ToText(ToJson(written))), read), IsEmpty());
  EXPECT_EQ(read, written);
}

TEST_F(DataTest, OneLineOfTextHoldsEveryKindOfValue) {
  const Json values = Json::parse(R"({"": [], "a\"b": {}, "list": [null, true, false, -9223372036854775808, 18446744073709551615, 0.1, [1]],
                                      "texts": ["plain ~", "\\", "\n\u0000", "ไทย"]})");
  EXPECT_EQ(ToText(values), values.dump());
  EXPECT_EQ(ToText("broken \xff"), "\"broken \uFFFD\"");
}

TEST_F(DataTest, AWrongValueIsNamedAndTheRestIsStillRead) {
  Purse purse;
  EXPECT_THAT(FromJson(Json::parse(R"({"coins": 1e30, "mood": "sleepy", "found": 4, "pockets": {"1": [1, "x"]}, "new": 1})"), purse),
              ElementsAre("mood: expected one of Calm, Cross, Furious, found \"sleepy\"", "found: expected a time, found 4",
                          "pockets.1[1]: expected a number, found \"x\""));
  EXPECT_EQ(purse, (Purse{INT_MAX, Mood::Calm, std::nullopt, {{1, {1, 0}}}}));
}

TEST_F(DataTest, DatesAreReadInTheFixedFormsOnly) {
  const DateTime noon = DateTime::Of({2024, 2, 29, 12, 30, 5});
  for (const char* text : {"2024-02-29T12:30:05", "2024-02-29 12:30:05", "2024-02-29T12:30:05.000Z", "02/29/2024 12:30:05"})
    EXPECT_EQ(DateTime::Parse(text), noon) << text;
  EXPECT_EQ(DateTime::Parse("2024-02-29"), noon.Date());
  EXPECT_EQ(DateTime::Parse(DateTime().ToIsoText()), DateTime());
  for (const char* text : {"", "2023-02-29", "29/02/2024 12:30:05", "2024-02-29T24:00:00", "2024-02-29 soon"})
    EXPECT_EQ(DateTime::Parse(text), std::nullopt) << text;
}

TEST_F(DataTest, AssetsInheritAndMayReferToEachOtherInACircle) {
  Author({{"folk/ann", R"({"type": "Folk", "pal": "bo", "purse": {"coins": 9, "mood": "Cross"}})"},
          {"folk/hall/bo", R"({"type": "Knight", "inherits": "ann", "pal": "folk/ann", "purse": {"coins": 1}, "motto": "Onward"})"},
          {"folklore/cy", R"({"type": "Folk"})"}});
  const std::vector<Folk*> folk = Assets::LoadAll<Folk>("folk");
  Knight* bo = Assets::Load<Knight>("bo");
  ASSERT_THAT(folk, ElementsAre(Assets::Load<Folk>("folk/ann"), bo));
  EXPECT_EQ(bo->pal->pal, bo);
  EXPECT_EQ(bo->palsPurseOnLoad.coins, 9);
  EXPECT_EQ(bo->purse, (Purse{.coins = 1, .mood = Mood::Cross}));
  EXPECT_EQ(Assets::Load<Knight>("ann"), nullptr);
  EXPECT_THAT(Assets::LoadAll("nowhere"), IsEmpty());
}

TEST_F(DataTest, EachMistakeInAnAssetNamesFileAndField) {
  Author({{"a", R"({"type": "Folk", "pal": "ghost", "purse": {"coin": 1}})"},
          {"b", R"({"type": "Folk", "inherits": "c"})"},
          {"c", R"({"type": "Folk", "inherits": "b"})"},
          {"d", R"({"type": "Dragon"})"},
          {"e", R"({"type": )"},
          {"f", "[]"},
          {"g", R"({"type": "Folk", "purse": {"mood": 4}})"}});
  EXPECT_TRUE(Assets::LoadJson("texts").is_null());
  EXPECT_EQ(Assets::LoadAll("").size(), 4u);
  EXPECT_THAT(TakeErrors(),
              UnorderedElementsAre("a.json: pal: there is no asset \"ghost\"", "a.json: purse.coin: there is no such field",
                                   "c.json: inherits: \"b\" leads round in a circle", "d.json: type: \"Dragon\" is no kind of asset",
                                   "f.json: expected a record", "g.json: purse.mood: expected one of Calm, Cross, Furious, found 4",
                                   HasSubstr("texts.json is missing"), AllOf(HasSubstr("e.json"), HasSubstr("line 1"))));
}

TEST_F(DataTest, AWriteThatIsCutAtAnyByteLeavesTheOldValue) {
  Preferences::SetString("motto", "old");
  for (rlim_t bytes = 0; bytes < 20; ++bytes) {
    const auto dieWhileWriting = [&] {
      const rlimit limit{bytes, bytes}, noCore{0, 0};
      setrlimit(RLIMIT_CORE, &noCore);
      setrlimit(RLIMIT_FSIZE, &limit);
      Preferences::SetString("motto", "new and longer");
    };
    EXPECT_EXIT(dieWhileWriting(), testing::KilledBySignal(SIGXFSZ), "");
    RestartEngine();
    EXPECT_EQ(Preferences::GetString("motto"), "old");
  }
}

TEST_F(DataTest, ADamagedSaveFileIsKeptAside) {
  const std::filesystem::path file = Engine::Options().dataFolder / "Preferences.json";
  std::ofstream(file) << R"({"volume": 0.)";
  EXPECT_EQ(Preferences::GetInt("volume", 4), 4);
  Preferences::SetInt("volume", 2);
  EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr(file.string())));
  EXPECT_EQ(ReadFile(file.string() + ".damaged"), R"({"volume": 0.)");
  RestartEngine();
  EXPECT_EQ(Preferences::GetInt("volume"), 2);
}

TEST_F(DataTest, ASaveFilesNameCannotLeaveTheDataFolder) {
  ASSERT_TRUE(SaveFile::Open("../out").Set("purse", Purse{.coins = 8}));
  EXPECT_FALSE(exists(TempFolder() / "out.json"));
  ASSERT_TRUE(SaveFile::Copy("../out", "copy"));
  SaveFile::Delete("../out");
  RestartEngine();
  EXPECT_FALSE(SaveFile::Exists("../out"));
  EXPECT_EQ(SaveFile::Open("copy").Get<Purse>("purse").coins, 8);
}

TEST_F(DataTest, ADamagedSaveFileIsNotCopiedOverAGoodOne) {
  SaveFile::Open("good").Set("coins", 8);
  std::ofstream(Engine::Options().dataFolder / "bad.json") << "{";
  EXPECT_FALSE(SaveFile::Copy("bad", "good"));
  EXPECT_EQ(SaveFile::Open("good").Get("coins", 0), 8);
}

}  // namespace
