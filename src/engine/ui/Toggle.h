#pragma once

#include "engine/ui/Button.h"

class ToggleGroup;

// A button that is on or off. Set `onMark` and `offMark` before the first SetOn, or inside a builder.
class Toggle : public Button {
 public:
  // Only when the value changes, by a tap or from code.
  Event<bool> onChanged;
  // Shown while it is on, and while it is off.
  Ref<Object> onMark;
  Ref<Object> offMark;

  bool IsOn() const { return on_; }
  void SetOn(bool on);
  void SetOnSilently(bool on);

  void Click() override;
  void OnCreate() override { ShowMarks(); }

 private:
  friend class ToggleGroup;

  void Change(bool on, bool notify);
  void ShowMarks() const;

  bool on_ = false;
  Ref<ToggleGroup> group_;
};

// Keeps at most one of its toggles on, as with tabs. A tap on the one that is on leaves it on.
class ToggleGroup : public Component {
 public:
  void Add(Toggle& toggle);
  Toggle* Selected() const;

 private:
  friend class Toggle;

  std::vector<Ref<Toggle>> toggles_;
};
