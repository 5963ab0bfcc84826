#include "engine/ui/Toggle.h"

#include <utility>

void Toggle::SetOn(bool on) { Change(on, true); }

void Toggle::SetOnSilently(bool on) { Change(on, false); }

void Toggle::Click() {
  if (!on_ || !group_) SetOn(!on_);
  Button::Click();
}

void Toggle::Change(bool on, bool notify) {
  const bool changed = std::exchange(on_, on) != on;
  takesBack = on;
  ShowMarks();
  if (!changed) return;
  if (on && group_)
    for (const Ref<Toggle>& other : std::vector(group_->toggles_))
      if (other && other != this) other->Change(false, notify);
  if (notify) onChanged.Raise(on);
}

void Toggle::ShowMarks() const {
  if (onMark) onMark->SetActive(on_);
  if (offMark) offMark->SetActive(!on_);
}

void ToggleGroup::Add(Toggle& toggle) {
  if (Selected() && Selected() != &toggle) toggle.SetOnSilently(false);
  std::erase_if(toggles_, [&](const Ref<Toggle>& known) { return !known || known == &toggle; });
  toggles_.emplace_back(&toggle);
  toggle.group_ = this;
}

Toggle* ToggleGroup::Selected() const {
  const auto found = std::ranges::find_if(toggles_, [](const Ref<Toggle>& toggle) { return toggle && toggle->IsOn(); });
  return found == toggles_.end() ? nullptr : found->Get();
}
