#include <fstream>
#include <random>

#include "cloud/device/DeviceCloud.h"
#include "engine/data/Files.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "support/EngineTest.h"
#include "support/SmallGame.h"

namespace {

namespace fs = std::filesystem;

void Rewrite(const fs::path& file, const std::function<void(std::string&)>& change) {
  std::string bytes = ReadFile(file).value();
  if (!bytes.empty()) change(bytes);
  std::ofstream(file, std::ios::binary) << bytes;
}

// Leaves the file as well-formed as it was.
void AlterValues(std::string& bytes) {
  for (const std::string_view key : {"\"Wave\":", "\"token\":\"", "\"userId\":\"", "Device\": \""}) {
    for (size_t at = 0; (at = bytes.find(key, at)) != std::string::npos && (at += key.size()) < bytes.size();)
      bytes[at] = bytes[at] == '1' ? '2' : '1';
  }
}

void FlipBits(std::string& bytes) {
  std::mt19937 random(7);
  for (size_t i = 0; i <= bytes.size() / 4096; ++i) bytes[random() % bytes.size()] ^= static_cast<char>(1 << random() % 8);
}

const std::map<std::string, void (*)(const fs::path&)> kDamages = {
    {"deleted", [](const fs::path& file) { fs::remove(file); }},
    {"emptied", [](const fs::path& file) { fs::resize_file(file, 0); }},
    {"halved", [](const fs::path& file) { fs::resize_file(file, fs::file_size(file) / 2); }},
    {"overwritten", [](const fs::path& file) { Rewrite(file, [](std::string& bytes) { bytes.assign(bytes.size(), '?'); }); }},
    {"flipped", [](const fs::path& file) { Rewrite(file, FlipBits); }},
    {"altered", [](const fs::path& file) { Rewrite(file, AlterValues); }},
    {"readOnly", [](const fs::path& file) { fs::permissions(file, fs::perms::owner_read); }},
    {"unreadable", [](const fs::path& file) { fs::permissions(file, fs::perms::none); }},
};

class DamagedFilesTest : public EngineTest, public testing::WithParamInterface<std::string> {
 protected:
  static FB_SaveData& Save() { return *SaveDataController::TemporarySave(); }

  // As a player would: whatever notice comes, they press OK.
  [[nodiscard]] bool Enter(const fs::path& folder) {
    RestartEngine({.dataFolder = folder});
    SmallGame::Start();
    for (int notices = 0; notices < 3 && RunUntil(SmallGame::IsReady); ++notices) {
      RunFrames(10);
      if (SmallGame::Dialog().empty()) return true;
      SmallGame::Answer("OK");
      RunFrames(20);
    }
    return false;
  }

  static void SaveWave(int wave) {
    Save().Wave = wave;
    SaveDataManager::Instance->SaveAtOnce();
    RunFrames(10);
  }
};

TEST_P(DamagedFilesTest, NoSingleFileCostsProgressOrTheWayIn) {
  const fs::path closed = TempFolder() / "closed", killed = TempFolder() / "killed";
  ASSERT_TRUE(Enter(closed));
  for (int wave = 2; wave <= 7; ++wave) SaveWave(wave);
  fs::copy(closed, killed);
  RestartEngine();

  int number = 0;
  for (const fs::path& original : {closed, killed}) {
    for (const auto& file : fs::directory_iterator(original)) {
      SCOPED_TRACE(file.path().string());
      const fs::path folder = TempFolder() / std::to_string(++number);
      fs::copy(original, folder);
      kDamages.at(GetParam())(folder / file.path().filename());

      ASSERT_TRUE(Enter(folder));
      EXPECT_EQ(Save().Wave, 7);
      SaveWave(8);
      ASSERT_TRUE(Enter(folder));
      EXPECT_EQ(Save().Wave, 8);
    }
  }
  EXPECT_GT(number, 10);
}

using LostSignInTest = EngineTest;

TEST_F(LostSignInTest, WhoeverLosesBothCopiesIsToldThatTheyAreANewGuest) {
  const fs::path folder = TempFolder() / "device";
  const auto noticeAtStart = [&] {
    RestartEngine({.dataFolder = folder});
    SmallGame::Start();
    EXPECT_TRUE(RunUntil(SmallGame::IsReady));
    RunFrames(10);
    return SmallGame::Dialog();
  };
  EXPECT_EQ(noticeAtStart(), "");
  RestartEngine();
  for (const fs::path& file : std::vector<fs::path>(fs::directory_iterator(folder), {}))
    if (file.filename().string().starts_with("sign-in-")) fs::remove(file);
  EXPECT_THAT(noticeAtStart(), testing::HasSubstr("Your save is damaged"));
  EXPECT_EQ(noticeAtStart(), "");
}

std::vector<std::string> DamageNames() {
  std::vector<std::string> names;
  for (const auto& damage : kDamages) names.push_back(damage.first);
  return names;
}

INSTANTIATE_TEST_SUITE_P(Each, DamagedFilesTest, testing::ValuesIn(DamageNames()), [](const auto& damage) { return damage.param; });

}  // namespace
