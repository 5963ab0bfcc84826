#include "app/settings/QualityDropdown.h"

#include "app/helpers/JDebug.h"
#include "app/widgets/UIChoice.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

namespace {

constexpr char kQualityKey[] = "QualityLevel";
constexpr char kScaleKey[] = "RenderScale";

struct Quality {
  int level;
  float renderScale;
};
constexpr std::array<Quality, 3> kQualities{{{0, 0.5f}, {2, 0.75f}, {3, 1}}};

// An unknown level counts as the best.
int EntryOf(int level) {
  const auto found = std::ranges::find(kQualities, level, &Quality::level);
  return static_cast<int>(std::min(found, kQualities.end() - 1) - kQualities.begin());
}

void ApplyRenderScale() {
  const float testersScale = UpscaleSetting::Instance ? UpscaleSetting::Instance->Scale() : 1;
  Screen::SetRenderScale(kQualities[EntryOf(Screen::QualityLevel())].renderScale * testersScale);
}

}  // namespace

void QualityDropdown::OnStart() {
  const int entry = EntryOf(Preferences::GetInt(kQualityKey, kQualities.back().level));
  dropdown->SetValueSilently(entry);
  dropdown->onChanged.Add(this, &QualityDropdown::SetQuality);
  Screen::SetQualityLevel(kQualities[entry].level);
  ApplyRenderScale();
}

void QualityDropdown::SetQuality(int entry) {
  const int level = kQualities.at(entry).level;
  JDebug::SetMessage(fmt::format("Quality Level: {}", level));
  Preferences::SetInt(kQualityKey, level);
  Screen::SetQualityLevel(level);
  ApplyRenderScale();
}

void UpscaleSetting::OnStart() {
  slider->SetValueSilently(Preferences::GetFloat(kScaleKey, 1));
  slider->onChanged.Add(this, &UpscaleSetting::SetScale);
  SetScale(slider->Value());
}

void UpscaleSetting::SetScale(float scale) {
  scale_ = scale;
  valueText->text = fmt::format("{:.1f}", scale);
  ApplyRenderScale();
}

void UpscaleSetting::SaveScale() {
  if (scale_ != Preferences::GetFloat(kScaleKey, 1)) Preferences::SetFloat(kScaleKey, scale_);
}
