#pragma once

#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

// A labelled switch with the action that it stands for.
class UIOptionCard : public Component {
 public:
  Ref<Toggle> toggle;
  Ref<Text> text;

  void Init(std::function<void(bool)> action) {
    myAction_ = action;
    toggle->onChanged.Add(this, std::move(action));
  }
  // Applies a stored setting without touching the switch.
  void InitApply(bool isClose) const { myAction_(isClose); }

 private:
  std::function<void(bool)> myAction_;
};

// The label on the left, the switch on the right.
UIOptionCard& AddOptionCard(Object& parent, std::string label, Box box);
