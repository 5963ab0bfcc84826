#pragma once

#include <cstdint>

#include "engine/core/Component.h"

class Text;
struct DamageData;

// The developers' damage meter. It counts every hit on an enemy as it was dealt: before defence, weakness and the critical roll.
class DPSTest : public Component {
 public:
  static inline Ref<DPSTest> Instance;

  // Its panel shows from the next hit on.
  bool isActive = false;
  Ref<Object> myPanel;
  Ref<Text> readOut;

  // As of the last hit.
  double dps = 0, totalDMG = 0;
  std::int64_t totalHit = 0;

  void DPS(const DamageData& data);
  void Reset();

  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  float startTime_ = 0;
};

void AddDamageMeter(Object& services, Object& battleHud);
