#pragma once

#include <memory>

#include "engine/core/Component.h"

class ButtonDynamic;
class Flag;
class ISkill;
class Image;
class Text;

// The flag's button in the battle: its skill with price and cooldown. Every use doubles the price until the battle ends.
class UIFlagSkillIcon : public Component {
 public:
  Ref<Object> myPanel;
  Ref<ButtonDynamic> button;
  Ref<Text> cost, secondsText;
  Ref<Image> gage;
  // Shown while the price cannot be paid, and while a tap would cast.
  Ref<Object> costBan, readyGlow;

  void OnStart() override;
  void OnUpdate() override;

  // At the start of a battle, once the flag has built its skills. A flag without an active skill has no button.
  void Init(Flag& flag);
  void UseSkill();

 private:
  void Refresh();
  void Hide();

  Ref<Flag> flag_;
  std::shared_ptr<ISkill> skill_;
};

// Hidden, above the right end of the heroes' buttons.
UIFlagSkillIcon& AddFlagSkillIcon(Object& battleHud);
