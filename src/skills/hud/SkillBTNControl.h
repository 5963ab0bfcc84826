#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "engine/tween/Tween.h"

class Button;
class IClone;
class Image;
class ISkill;
class Text;

// The button of one hero's active skill. It stays bound from wave to wave until the hero leaves the castle; it darkens while the skill
// cools down, and glows when a tap would cast it.
class SkillBTNControl : public Component {
 public:
  // The hero's place on the castle; -1 when the button is free.
  int sort = -1;

  Ref<Button> myBTN;
  Ref<Image> myIconSkill;
  // The dark sweep; its fill is the share of the cooldown that is left.
  Ref<Image> fillBar;
  Ref<Image> costPlate;
  Ref<Text> nameTextTMP, costTextTMP, secondsText;
  Ref<Object> cost, blindRange, blindCost, readyGlow, shakeObj;

  void OnLateUpdate() override;
  void OnEnable() override { Refresh(); }

  void InitCooldownButton(std::shared_ptr<ISkill> skill, IClone& clone, const std::string& heroName, int slot);
  // A hero's skills are built anew for every battle; the button takes the new one if it is its own hero's active skill.
  void ReInit(const std::shared_ptr<ISkill>& skill, const IClone& clone, int slot);
  void DisableBtn();

  bool IsUsed() const { return _activeSkill && _clone; }
  bool IsOf(const IClone& hero) const { return IsUsed() && _clone == &hero; }
  const ISkill* Skill() const { return _activeSkill.get(); }
  // Whether automatic casting may press it now.
  bool IsSkillAble() const;
  bool IsBlindRange() const { return blindRange->IsActive(); }
  bool IsBlindCost() const { return blindCost->IsActive(); }
  // 1 just after use, 0 when ready.
  float CooldownTimeAbilityLeft() const;

  void UseSkill();

 private:
  void Refresh();
  bool WouldTapCast() const;
  void FollowHero();
  void ShowCooldown();
  void ShowCost();
  void ShakeCost();
  void ChimeWhenCharged();
  void SetSkillCooldownComplete(bool isComplete);
  void AnimationBtn();

  std::shared_ptr<ISkill> _activeSkill;
  Ref<IClone> _clone;
  bool _isSkillCooldownComplete = true;
  bool wasCharged_ = true;
  // What the texts show, so that they are only written when it changes.
  int shownSeconds_ = -1;
  int shownCost_ = -1;
};

// A free button, 110 wide.
SkillBTNControl& AddSkillButton(Object& row);
