#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "pvp/battle/BySide.h"

class UISliderBase;

// The mana of both sides. It starts full and trickles back, and every blow that a castle survives adds a little: who is losing casts more.
class PVPManaController : public Component {
 public:
  static inline Ref<PVPManaController> instance;
  // Also the most that a side can have.
  static constexpr int MANA_START = 150;
  static constexpr int MANA_REGEN = 10;
  static constexpr int MANA_ON_HIT = 5;

  BySide<int> mana{MANA_START, MANA_START};
  BySide<Ref<UISliderBase>> sliders;

  void OnCreate() override { instance = this; }
  void OnStart() override { Init(); }
  void OnLateUpdate() override;

  // Fills both up.
  void Init();
  bool IsManaEnough(UnitTag side, int cost) const { return mana[side] >= cost; }
  bool IsPayMana(UnitTag side, int cost);
  // The bar shows it with the next refill or payment.
  void OnDamaged(UnitTag side) { Gain(side, MANA_ON_HIT); }

 private:
  void Gain(UnitTag side, int amount) { mana[side] = std::min(mana[side] + amount, MANA_START); }

  float sinceRefill_ = 0;
};
