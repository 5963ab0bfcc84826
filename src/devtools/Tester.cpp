#include "devtools/Tester.h"

#include "app/Theme.h"
#include "devtools/JDebugManager.h"
#include "live/UIWaveCoinReward.h"
#include "player/account/VersionControl.h"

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
  constexpr int kRows = 7;
  for (int i = 0; const auto& [label, value] : switches) {
    const Vec2 corner{80.f + 580 * static_cast<float>(i / kRows), 76.f + 78 * static_cast<float>(i % kRows)};
    AddText(window, label, {corner.x, corner.y, 370, 60}, Theme::kHeading);
    Theme::AddSwitch(window, fmt::format("{} switch", label), {corner.x + 380, corner.y, 116, 60})
        .onChanged.Add(&tester, [value = value](bool isOn) { *value = isOn; });
    ++i;
  }

  tester.object().Add<UIWaveCoinReward>().text = &AddText(window, "", {80, 630, 1080, 120}, Theme::kBody);
}
