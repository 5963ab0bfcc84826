#include "app/settings/OptionTestPerformance.h"

#include "engine/data/Json.h"

void OptionTestPerformance::OnCreate() {
  Instance = this;
  constexpr char kPath[] = "_DataScriptable/Setting/Optimize Instance SOJ";
  OptimizeInstanceSOJ option;
  LogProblems(kPath, FromJson(Assets::LoadJson(kPath), option));
  if (option.isDisable) return;
  static_cast<PerformanceShortcuts&>(*this) = {
      option.isCloseBG,           option.isCloseRiver,         option.isCloseAnimation, option.isCloseProjectileBullet,
      option.isCloseDamageNumber, option.isCloseUnitPoolCheck, option.isCantFindTarget, option.isCloseCooldownBar};
}

void OptionTestPerformance::Set(Shortcut shortcut, bool value) {
  this->*shortcut = value;
  if (castleSprite) castleSprite->SetActive(!isCloseCastleSprite);
  if (shortcut == &PerformanceShortcuts::isCloseBG_1 && background) background->SetActive(!value);
  if (shortcut == &PerformanceShortcuts::isCloseRiver_2 && river) river->SetActive(!value);
}
