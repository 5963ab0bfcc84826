#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

struct DropdownLook {
  Sprite button;
  Sprite list;
  // Behind the chosen row of the open list.
  Color chosen{0, 0, 0, 0.12f};
  TextStyle text;
};

// A button that shows one of several options and opens a list of all of them.
class Dropdown : public Button {
 public:
  // Only when the choice changes, by the player or from code.
  Event<int> onChanged;
  std::vector<std::string> options;
  DropdownLook look;
  Ref<Text> label;

  int Value() const { return value_; }
  void SetValue(int index);
  void SetValueSilently(int index);

  void Click() override;
  void Arrange() override;
  void OnDisable() override { CloseList(); }

 private:
  void OpenList();
  void CloseList();

  int value_ = 0;
  Ref<Object> list_;
};

Dropdown& AddDropdown(Object& parent, std::string name, Box box, std::vector<std::string> options, const DropdownLook& look);
