#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "app/panels/UIPanelBase.h"
#include "definitions/types/Enums.h"

class ButtonDynamic;
class Image;
class Text;

// One of the moments at which a unit may cast by itself.
struct UIToggleAutoSkill {
  AutoSkill autoSkill;
  Ref<ButtonDynamic> button;
  Ref<Image> tick;
};

// Lets the player choose when one unit casts its ability by itself. A tap stores the choice in the unit's record and closes the window;
// the unit reads it when it gets ready for the next battle.
class AutoSkillPanel : public UIPanelBase {
 public:
  Ref<Text> question;
  std::vector<UIToggleAutoSkill> toggles;

  using UIPanelBase::OpenPanel;
  // Opens nothing for a unit that the player does not own.
  void OpenPanel(std::string_view unitID, UnitType unitType);
  void CallbackToggle(AutoSkill autoSkill);

 private:
  std::string unitID_;
  UnitType currentType_ = UnitType::Hero;
};

AutoSkillPanel& AddAutoSkillPanel(Object& canvas);
