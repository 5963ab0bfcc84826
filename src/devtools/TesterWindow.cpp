#include "devtools/TesterWindow.h"

#include "app/Theme.h"
#include "app/debug/JDebugManager.h"
#include "app/debug/Tester.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "community/logs/UILogFile.h"
#include "engine/core/Scenes.h"
#include "live/UIWaveCoinReward.h"
#include "player/account/VersionControl.h"
#include "player/saving/SaveManager.h"

void AddTester(Object& canvas) {
  if (VersionControl::version() != BuildFlavour::internalTest) return;
  auto [tester, window] = Theme::AddWindow<Tester>(canvas, "Tester", {1240, 800});
  tester.isCheckSession = false;
  auto& logs = tester.object().Add<JDebugManager>();

  const std::pair<const char*, bool*> switches[] = {
      {"Castle immune", &tester.isCastleImmune},
      {"Enemies immune", &tester.isEnemyImmune},
      {"Promote at any level", &tester.isPromoteDontUseLevel},
      {"Unlock buildings", &tester.isUnlockBuilding},
      {"Free coins", &tester.freeCurrency.isFreeCoin},
      {"Free mana", &tester.freeCurrency.isFreeMana},
      {"Free crystals", &tester.freeCurrency.isFreeCrystal},
      {"Free experience", &tester.freeCurrency.isFreeEXP},
      {"Free skill points", &tester.freeCurrency.isFreeSkillPoint},
      {"Free miner tickets", &tester.freeCurrency.isFreeMinerTicket},
      {"Unlock all units", &tester.isUnlockAllUnit},
      {"Log wave coins", &logs.isShowWaveCoin},
      {"Log session checks", &logs.isShowSessionStatus},
      {"Log saves", &logs.isShowSaveStatus},
  };
  constexpr int kRows = 8;
  auto addSwitch = [&window = window, i = 0](const char* label) mutable -> Event<bool>& {
    const Vec2 corner{80.f + 580 * static_cast<float>(i / kRows), 70.f + 70 * static_cast<float>(i % kRows)};
    ++i;
    AddText(window, label, {corner.x, corner.y, 370, 60}, Theme::kHeading);
    return Theme::AddSwitch(window, fmt::format("{} switch", label), {corner.x + 380, corner.y, 116, 60}).onChanged;
  };
  for (const auto& [label, value] : switches) addSwitch(label).Add(&tester, [value = value](bool isOn) { *value = isOn; });
  addSwitch("Test wave").Add(&tester, [](bool isOn) { T_WaveControl::instance->waveConfig->isTestWave = isOn; });

  tester.object().Add<UIWaveCoinReward>().text = &AddText(window, "", {80, 640, 560, 120}, Theme::kBody);
  Theme::AddButton(window, "Logs", Tone::Blue, {676, 660, 200, 80}).SetBTNAction([] {
    UILogFile::Instance->object().SetAsLastSibling();
    UILogFile::Instance->OpenPanel();
  });
  Theme::AddButton(window, "Delete save", Tone::Coral, {896, 660, 260, 80}).SetBTNAction([] {
    if (SaveManager* saves = Scenes::Find<SaveManager>()) saves->ConfirmPanelDelete();
  });
}
