#pragma once

#include "framework/core/Delegates.h"

// A value between 0 and a maximum that tells when it changes, and when it reaches either end.
class QxProgressPropertyF {
 public:
  static constexpr float kFull = -1;

  Qx::VoidDelegate onReachMin, onReachMax;
  Qx::FloatDelegate onModify;

  explicit QxProgressPropertyF(float maxValue = 1, float currentValue = 0, bool scaleWithMax = true)
      : maxValue_(maxValue), currentValue_(currentValue == kFull ? maxValue : currentValue), scaleWithMax_(scaleWithMax) {}

  float Value() const { return currentValue_; }
  void SetValue(float value);
  float MaxValue() const { return maxValue_; }
  // With `scaleWithMax` the value keeps its share.
  void SetMaxValue(float maxValue);
  // A share of 1. Setting it neither clamps nor tells.
  float Percent() const { return maxValue_ == 0 ? 0 : currentValue_ / maxValue_; }
  void SetPercent(float percent) { currentValue_ = maxValue_ * percent; }

  void ClearDelegates();

 private:
  float maxValue_, currentValue_;
  bool scaleWithMax_;
};

// A value that is drawn anew from its range whenever it is read.
class QxRangedProperty {
 public:
  // The base, give or take `range` and `percentRange` (a share) of it. With `capAtZero` the range does not cross zero.
  void SetValueBase(float baseValue, float range, float percentRange, bool capAtZero);
  void SetValueMinMax(float min, float max);
  void SetValueMinMax(float value) { SetValueMinMax(value, value); }
  void CopyDataFrom(const QxRangedProperty& model) { *this = model; }

  float Min() const { return min_; }
  float Max() const { return max_; }
  // Neither passes the other.
  void SetMin(float min) { min_ = std::min(min, max_); }
  void SetMax(float max) { max_ = std::max(max, min_); }

  float Value() const;

 private:
  float min_ = 0, max_ = 0;
};
