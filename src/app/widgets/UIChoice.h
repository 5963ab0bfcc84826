#pragma once

#include <vector>

#include "engine/ui/Toggle.h"

// One option out of a few that all show at once; it is used like a drop-down. Exactly one is on, the first unless another is set.
class UIChoice : public ToggleGroup {
 public:
  // Only when the choice changes, by the player or from code.
  Event<int> onChanged;

  void AddOption(Toggle& toggle);
  int Value() const;
  void SetValue(int index) { options_.at(index)->SetOn(true); }
  void SetValueSilently(int index) { options_.at(index)->SetOnSilently(true); }

 private:
  std::vector<Ref<Toggle>> options_;
};
