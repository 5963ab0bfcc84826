/*
 * Shows a world boss's health as a bar, a number and a percentage. AddWorldBossGauge builds the
 * gauge hidden, Init brings it up full for a new boss, and UpdateHpGage follows the health and
 * puts the gauge away at zero.
 */
#include "bosses/screens/UIHpGageWorldBoss.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "app/Theme.h"
#include "battle/castle/TrailingBar.h"
#include "battle/hud/HudPieces.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "engine/tween/Tween.h"

float UIHpGageWorldBoss::PercentHp(int currentHp, int maxHp) {
  // The first 100 makes a percentage, the second keeps two decimals through the rounding: 1 of 3
  // becomes 3333.3, then 3333, then 33.33. A maximum below 1 counts as 1, so nothing is divided by
  // zero.
  return std::rint(static_cast<float>(currentHp) / static_cast<float>(std::max(maxHp, 1)) * 100 * 100) / 100;
}

void UIHpGageWorldBoss::Init(const DataWorldBoss& boss, int maxHp) {
  constexpr float kLoomSeconds = 5;
  object().SetActive(true);
  bossNameText->text = boss.Name();
  headIcon->sprite = boss.headIcon;
  headIcon->alpha = 0;
  // A fade still running from an earlier boss would write the same alpha.
  Tween::StopAll(*headIcon);
  Tween::To(*headIcon, headIcon->alpha, 1, kLoomSeconds);
  fillGageSub->fill = 1;
  UpdateHpGage(maxHp, maxHp);
}

void UIHpGageWorldBoss::UpdateHpGage(int currentHp, int maxHp) {
  const float percent = PercentHp(currentHp, maxHp);
  hpText->text = fmt::format("{} - [{}%]", currentHp, percent);
  ShowTrailingFill(fillGage, fillGageSub, percent / 100);
  if (currentHp <= 0) object().SetActive(false);
}

UIHpGageWorldBoss& AddWorldBossGauge(Object& battleHud) {
  Widget& group = AddGroup(battleHud, "Boss gauge", {748, 0, 520, 124, Anchor::Top});
  group.SetVisible(false);
  group.interactive = false;
  Theme::PopWhenShown(group);
  auto& gauge = group.object().Add<UIHpGageWorldBoss>();
  const Gauge bar = AddGauge(group, "Boss health", BarTone::Health, {}, {42, 66, 478, 50});
  gauge.fillGage = &bar.fill;
  gauge.fillGageSub = &bar.trail;
  gauge.hpText = &bar.text;
  gauge.bossNameText = &Theme::AddRibbon(group, "", Tone::Violet, {101, 4, 360, 50}).text;
  gauge.bossNameText->style.size = 35;
  gauge.headIcon = &Theme::AddIcon(group, {}, {48, 72}, 116);
  return gauge;
}
