#include "battle/castle/ManaPlayer.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/ExtensionTime.h"
#include "app/helpers/JMath.h"
#include "battle/castle/TrailingBar.h"
#include "battle/phases/GameState.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "engine/ui/Text.h"

void ManaPlayer::OnStart() {
  GameState::Instance->PreparePhase.Add(this, &ManaPlayer::Init);
  GameState::Instance->EndPhase.Add(this, &ManaPlayer::BuffClear);
}

void ManaPlayer::Init() {
  currentMana = currentMaxMana = FormulaUnitStats::GetManaPoolPlayerOnBattle(baseMaxMana, levelCurrent);
  sinceRegeneration_ = 0;
  ManaRegenCal();
  UpdateManaBar();
}

void ManaPlayer::InitUnExecute() {
  currentMana = currentMaxMana = maxMana;
  UpdateManaBar();
}

void ManaPlayer::SetLevelMana(float level) {
  levelCurrent = level;
  maxMana = FormulaUnitStats::GetManaPoolPlayerOnLevel(baseMaxMana, level);
  manaRegen = FormulaUnitStats::GetManaRegenPlayerOnLevel(baseRegenMana, level);
}

void ManaPlayer::UpgradeLevelMana(float currentLevel) {
  SetLevelMana(currentLevel);
  Init();
}

void ManaPlayer::OnSkillBuffChange() {
  const float share = currentMaxMana == 0 ? 1 : currentMana / currentMaxMana;
  currentMaxMana = FormulaUnitStats::GetManaPoolPlayerOnBattle(baseMaxMana, levelCurrent);
  currentMana = share * currentMaxMana;
  UpdateManaBar();
}

void ManaPlayer::BuffClear() { buffIncreaseMaxManaFlat = buffIncreaseMaxManaMult = 0; }

void ManaPlayer::IncreaseMana(float value) {
  currentMana = std::min(currentMana + value, currentMaxMana);
  UpdateManaBar();
}

void ManaPlayer::DecreaseMana(float value) {
  currentMana -= value;
  UpdateManaBar();
}

void ManaPlayer::OnUpdate() {
  if (isNoRegenMana || !GameState::IsPlaying()) return;
  sinceRegeneration_ += Time::Delta();
  if (ExtensionTime::IsSkipFrame(5)) return;
  ManaRegenCal();
  IncreaseMana(manaRegenCurrent * std::exchange(sinceRegeneration_, 0));
}

void ManaPlayer::ManaRegenCal() {
  const bool isPlaying = GameState::IsPlaying();
  if (isPlaying) manaRegenCurrent = manaRegen * (1 + (manaBoost + unitBoosts.SumOf(UnitTag::Player)) / 100);
  if (!ManaRegenText) return;
  const bool isGrowing = isPlaying && manaRegenCurrent != 0 && currentMana < currentMaxMana;
  ManaRegenText->text = isGrowing ? " + " + ExtensionNumberFormat::FormatValue(manaRegenCurrent) + " /s" : "";
}

void ManaPlayer::UpdateManaBar() {
  if (currentMaxMana <= 0) return;
  ShowTrailingFill(fillBar, fillBarSub, currentMana / currentMaxMana);
  // Whole points, as prices are: a running decimal would only flicker.
  if (valueText) valueText->text = ExtensionNumberFormat::FormatValue(std::floor(currentMana));
}

float FormulaUnitStats::GetManaPoolPlayerOnBattle(float rawBaseMP, float level) {
  const float pool = GetManaPoolPlayerOnLevel(rawBaseMP, level);
  const ManaPlayer* mana = ManaPlayer::Instance;
  return mana ? pool + pool * JMath::JUnitPercent(mana->buffIncreaseMaxManaMult) + mana->buffIncreaseMaxManaFlat : pool;
}
