#include "app/widgets/UIChoice.h"

void UIChoice::AddOption(Toggle& toggle) {
  const int index = static_cast<int>(options_.size());
  options_.emplace_back(&toggle);
  Add(toggle);
  toggle.SetOnSilently(index == 0);
  toggle.onChanged.Add(this, [this, index](bool on) {
    if (on) onChanged.Raise(index);
  });
}

int UIChoice::Value() const { return static_cast<int>(std::ranges::find(options_, Selected(), &Ref<Toggle>::Get) - options_.begin()); }
