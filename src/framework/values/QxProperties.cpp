#include "framework/values/QxProperties.h"

#include <utility>

#include "engine/math/Random.h"

void QxProgressPropertyF::SetValue(float value) {
  const float oldValue = std::exchange(currentValue_, std::min(std::max(value, 0.f), maxValue_));
  if (currentValue_ == oldValue) return;
  if (currentValue_ == 0) onReachMin();
  if (currentValue_ == maxValue_) onReachMax();
  if (onModify) onModify(currentValue_);
}

void QxProgressPropertyF::SetMaxValue(float maxValue) {
  currentValue_ = scaleWithMax_ ? Percent() * maxValue : std::min(currentValue_, maxValue);
  maxValue_ = maxValue;
}

void QxProgressPropertyF::ClearDelegates() {
  onReachMin = onReachMax = {};
  onModify = {};
}

void QxRangedProperty::SetValueBase(float baseValue, float range, float percentRange, bool capAtZero) {
  const float spread = baseValue * percentRange + range;
  float min = baseValue - spread;
  if (capAtZero && min * baseValue < 0) min = 0;
  SetValueMinMax(min, baseValue + spread);
}

void QxRangedProperty::SetValueMinMax(float min, float max) { std::tie(min_, max_) = std::minmax(min, max); }

float QxRangedProperty::Value() const { return min_ == max_ ? min_ : Random::Rules().Range(min_, max_); }
