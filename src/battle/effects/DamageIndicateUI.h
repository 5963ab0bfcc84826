#pragma once

#include <string>
#include <string_view>

#include "battle/pools/IPool.h"
#include "engine/draw/WorldText.h"

struct InfoDamageIndicate;

// The number of one hit: it pops up over its unit, rises, fades and goes back to the pool. A switched-off label is free.
class DamageIndicateUI : public Component, public IPool {
 public:
  Ref<WorldText> damageTxt;
  Ref<Object> unit;

  void OnUpdate() override;

  // `fan` from -1 to 1 is the side that it flies to; `weight` from 0 to 1 how large it is written.
  void Init(const InfoDamageIndicate& info, float fan, float weight);
  void CustomColor(Color color) { damageTxt->style.color = color; }
  void CustomText(std::string text) { damageTxt->text = std::move(text); }

  void InitForPool() override { object().SetActive(false); }
  void ReturnToPool() override;

 private:
  void Animate();

  Vec2 anchor_;
  Vec2 offset_;
  Vec2 flight_;
  float age_ = 0;
};

DamageIndicateUI& DamageLabelTemplate(Object& parent);
