/*
 * Adds each hit to the text and total of its side; hits of other tags are dropped before anything
 * is written.
 */
#include "battle/damage/DamageLogControl.h"

#include "engine/core/Log.h"

void DamageLogControl::AddDamageData(UnitTag owner, std::string_view unitName, int damageValue, std::string_view target) {
  if (owner != UnitTag::Player && owner != UnitTag::Enemy) return;
  const bool isLeft = owner == UnitTag::Player;
  (isLeft ? damageTextL : damageTextR) += fmt::format("[{:.2f}]  {}\t\t{}\t\t{}\n", Time::Now(), unitName, damageValue, target);
  // The inspector shows only the beginning of those texts.
  Log::Info("[{:.2f}] {}: {} hits {} for {}", Time::Now(), owner, unitName, target, damageValue);
  // The number is kept apart from its text, which is rounded to one decimal.
  double& sum = isLeft ? sumDmgL_ : sumDmgR_;
  sum += damageValue;
  (isLeft ? sumDmgTextL : sumDmgTextR) = fmt::format("{:.1f}", sum);
}

void DamageLogControl::Pause() { Time::scale = 0; }

// Returns to normal speed, whatever the scale was before Pause.
void DamageLogControl::Resume() { Time::scale = 1; }
