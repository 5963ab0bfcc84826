#include "app/settings/FPSCounter.h"

#include <numeric>

#include "engine/core/Engine.h"
#include "engine/math/Numbers.h"
#include "engine/ui/Text.h"

void FPSCounter::OnCreate() {
  Instance = this;
  Engine::Draw.Add(this, &FPSCounter::OnDraw);
}

void FPSCounter::OnDraw() {
  const auto now = std::chrono::steady_clock::now();
  if (lastPicture_) CountPicture(std::chrono::duration<float>(now - *lastPicture_).count(), Time::Now() - lastGameTime_);
  lastPicture_ = now;
  lastGameTime_ = Time::Now();
}

void FPSCounter::OnLateUpdate() {
  if (!fpsTxt || !fpsTxt->IsVisible()) return;
  fpsTxt->text = fmt::format("FPS : {}       AVG : {}", fps_, average_);
  fpsTxt->style.color = Color::Hex(fps_ > 10 ? 0xA6EC4F : fps_ > 5 ? 0xFFE25A : 0xFF6B5E);
}

void FPSCounter::CountPicture(float realSeconds, float gameSeconds) {
  if (realSeconds > 0) fps_ = Saturate<int>(1 / realSeconds);
  if (average_ == 0) average_ = fps_;
  timeCollect_ += gameSeconds;
  if (timeCollect_ < 1) return;
  timeCollect_ = 0;
  sampleSum_ += fps_;
  if (++sampleCount_ < avgRange) return;
  averages_[indexAVG_] = average_ = sampleSum_ / avgRange;
  indexAVG_ = (indexAVG_ + 1) % averages_.size();
  sampleSum_ = sampleCount_ = 0;
}

int FPSCounter::GetAVGFrameRateInGame() const {
  return std::reduce(averages_.begin(), averages_.end()) / static_cast<int>(averages_.size());
}
