/*
 * Keeps running totals of the hits reported to it and averages them over the time since the last
 * Reset. The sums grow even while the meter is switched off, so switching it on shows figures for
 * the whole span.
 */
#include "battle/damage/DPSTest.h"

#include "app/Theme.h"
#include "battle/damage/DamageData.h"
#include "battle/phases/GameState.h"

void DPSTest::OnStart() {
  GameState::Instance->PreparePhase.Add(this, [this] { myPanel->SetActive(false); });
}

void DPSTest::DPS(const DamageData& data) {
  const float elapsed = Time::Now() - startTime_;
  ++totalHit;
  totalDMG += data.damage_value;
  // A hit in the same instant as Reset has no time to divide by and gives 0; 300 damage after 4
  // seconds gives 75.
  dps = elapsed > 0 ? totalDMG / elapsed : 0;
  myPanel->SetActive(isActive);
  if (!isActive) return;
  readOut->text = fmt::format("{:.2f} dmg/s\nTotalDMG : {:.1f}\nCurDMG : +{:.1f}\nHit : {}\nTime : {:.2f}", dps, totalDMG,
                              data.damage_value, totalHit, elapsed);
}

void DPSTest::Reset() {
  dps = totalDMG = 0;
  totalHit = 0;
  startTime_ = Time::Now();
}

void AddDamageMeter(Object& services, Object& battleHud) {
  auto& meter = services.Add<DPSTest>();
  Image& card = Theme::AddCard(battleHud, "Damage meter", {760, 130, 340, 210, Anchor::Top});
  card.blocksPointer = false;
  card.SetVisible(false);
  meter.myPanel = &card.object();
  meter.readOut = &AddText(card, "", Box::Fill(18), Theme::kHeading.Sized(26));
}
