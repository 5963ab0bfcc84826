#pragma once

#include <string>
#include <string_view>

#include "battle/pools/IPool.h"
#include "engine/draw/WorldText.h"
#include "engine/math/Rect.h"

struct InfoDamageIndicate;

// The number of one hit: it pops up over its unit, rises, fades and goes back to the pool. All labels rise at the same pace, so those
// that start apart stay apart. A switched-off label is free.
class DamageIndicateUI : public Component, public IPool {
 public:
  Ref<WorldText> damageTxt;
  // The figure that was hit.
  Ref<Object> unit;
  // It tells of something else than a hit, and must be seen.
  bool isNews = false;

  void OnUpdate() override;

  // `weight` is how large it is written: 0 the least, 1 as usual.
  void Init(const InfoDamageIndicate& info, float weight);
  void CustomColor(Color color) { damageTxt->style.color = color; }
  void CustomText(std::string text) { damageTxt->text = std::move(text); }

  // What it covers in the world. It starts larger by this factor.
  Rect Area() const;
  static constexpr float kPopScale = 1.4f;
  // In units, until it has faded.
  static constexpr float kRise = 0.7f;
  void MoveBy(Vec2 way);
  // Of two labels that want the same room, the larger and fresher one has it.
  float Claim() const;
  // Written larger than a common hit, or news.
  bool IsGreat() const;
  static constexpr float kHighestClaim = 1000;
  // Tells whether it did.
  bool GiveWay();

  void InitForPool() override { object().SetActive(false); }
  void ReturnToPool() override;

 private:
  void Animate();

  Vec2 anchor_;
  Vec2 offset_;
  float age_ = 0;
};

DamageIndicateUI& DamageLabelTemplate(Object& parent);
