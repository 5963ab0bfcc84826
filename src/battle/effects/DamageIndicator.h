#pragma once

#include <string_view>
#include <vector>

#include "battle/damage/DamageData.h"
#include "battle/effects/Faces.h"
#include "engine/core/Component.h"

class DamageIndicateUI;

struct InfoDamageIndicate {
  int Damage = 0;
  bool IsCri = false;
  std::string_view Note;
};

// Shows the numbers of hits, with labels from the pool. Hits that are small beside the others of late are written small, or not at all. A
// volley lands many at once, so each label looks for a spot over its unit that is free of faces and numbers; where there is none, the
// lesser numbers give way.
class DamageIndicator : public Component {
 public:
  static inline Ref<DamageIndicator> Instance;

  void OnCreate() override { Instance = this; }
  void OnLateUpdate() override;

  // Null when the hit shows nothing, when there is no label or no room left, and in a run that draws no pictures.
  DamageIndicateUI* DamageIndicate(const InfoDamageIndicate& info, Object& unit);
  // For callers that write their own text on the label, such as found coins. It gives way to nothing.
  DamageIndicateUI* DamageIndicate(int damage, bool isCri, Object& unit);

  static bool IsUseIndicate(const InfoDamageIndicate& info) { return info.Damage != 0 || info.Note == DamageData::kBlindedNote; }

 private:
  DamageIndicateUI* TakeLabel(Object& unit);
  DamageIndicateUI* Show(DamageIndicateUI& label);
  void ForgetFinished();

  std::vector<Ref<DamageIndicateUI>> shown_;
  std::vector<Face> faces_;
  float typicalDamage_ = 0;
};
