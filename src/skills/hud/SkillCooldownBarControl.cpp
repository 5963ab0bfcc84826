#include "skills/hud/SkillCooldownBarControl.h"

#include "app/helpers/ExtensionTime.h"
#include "battle/phases/GameState.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Numbers.h"
#include "skills/casting/ISkill.h"

namespace {

constexpr int kFramesPerStep = 5;
// In world units.
constexpr Vec2 kTrack{0.58f, 0.15f}, kFill{0.48f, 0.065f};

SkillCooldownBarControl& AddBar(Object& unit, Sprite fill) {
  auto& bar = unit.AddChild<SkillCooldownBarControl>("Cooldown bar");
  AddSprite(bar.object(), "effects/bar", {}, {SortingLayer::Label}).size = kTrack;
  bar.fillBar = &AddSprite(bar.object(), fill, {}, {SortingLayer::Label, 1});
  bar.ResetBar();
  return bar;
}

}  // namespace

void SkillCooldownBarControl::Init(std::shared_ptr<ISkill> iSkill) {
  skill = std::move(iSkill);
  ResetBar();
}

void SkillCooldownBarControl::OnLateUpdate() {
  if (!GameState::IsPlaying()) return object().SetActive(false);
  if (ExtensionTime::IsSkipFrame(kFramesPerStep) || !skill) return;
  Show(skill->CooldownTimeLeft() <= 0 ? 1 : 1 - skill->OneUnitCooldownTimeLeft());
}

void SkillCooldownBarControl::Show(float share) {
  cooldown = Clamp01(share);
  fillBar->size = kFill * Vec2{cooldown, 1};
  fillBar->object().localPosition.x = (cooldown - 1) * kFill.x / 2;
}

SkillCooldownBarControl& ActiveCooldownBarTemplate(Object& unit) { return AddBar(unit, "hud/cooldown-active"); }

SkillCooldownBarControl& PassiveCooldownBarTemplate(Object& unit) { return AddBar(unit, "hud/cooldown-passive"); }
