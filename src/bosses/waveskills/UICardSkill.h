#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

class Button;
class Image;
class Text;

// One wave skill of the running battle: what it is, and how long until it strikes.
class UICardSkill : public Component {
 public:
  Ref<Button> myBTN;
  Ref<Image> icon, cooldownMask;
  Ref<Text> cooldownText;

  void SetCooldown(float secondsLeft, float share);
  void SetPassive();
  // Draws the eye, so that the player can tell which card did what they see on the field.
  void Pulse();
};

// The cards of the running battle, in the top bar: below it they would cover whoever flies there.
class UISkillSystems : public Component {
 public:
  static inline Ref<UISkillSystems> Instance;

  Ref<Object> content;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  UICardSkill& CreateCardSkill(const std::string& name, Sprite icon);
  void ClearCard();
};

void AddWaveSkillCards(Object& hud);
