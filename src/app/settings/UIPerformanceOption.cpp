#include "app/settings/UIPerformanceOption.h"

#include "app/Theme.h"
#include "app/settings/FPSCounter.h"
#include "app/settings/OptionTestPerformance.h"
#include "app/settings/QualityDropdown.h"
#include "app/widgets/UIOptionCard.h"

namespace {

struct Option {
  const char* label;
  OptionTestPerformance::Shortcut shortcut;
};

constexpr Option kOptions[] = {
    {"No castle", &PerformanceShortcuts::isCloseCastleSprite},
    {"No background", &PerformanceShortcuts::isCloseBG_1},
    {"No foreground", &PerformanceShortcuts::isCloseRiver_2},
    {"No animations", &PerformanceShortcuts::isCloseAnimation_3},
    {"Bullets hit at once", &PerformanceShortcuts::isCloseProjectileBullet_5},
    {"No damage numbers", &PerformanceShortcuts::isCloseDamageNumber_6},
    {"Units return at once", &PerformanceShortcuts::isCloseUnitPoolCheck_7},
    {"No targets", &PerformanceShortcuts::isCantFindTarget_8},
    {"No cooldown bars", &PerformanceShortcuts::isCloseCooldownBar_9},
};

}  // namespace

void UIPerformanceOption::OnStart() {
  if (FPSCounter::Instance) FPSCounter::Instance->fpsTxt = fpsTxt;
  const Ref<OptionTestPerformance> shortcuts = OptionTestPerformance::Instance;
  if (!shortcuts) return;
  for (size_t i = 0; i < optionCards.size(); ++i) {
    const OptionTestPerformance::Shortcut shortcut = kOptions[i].shortcut;
    const bool on = OptionTestPerformance::IsOn(shortcut);
    optionCards[i]->toggle->SetOnSilently(on);
    optionCards[i]->Init([shortcuts, shortcut](bool value) { shortcuts->Set(shortcut, value); });
    optionCards[i]->InitApply(on);
  }
}

UIPerformanceOption& AddPerformanceOptions(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<UIPerformanceOption>(canvas, "Performance", {1080, 718});
  panel.isCheckSession = false;
  Layout& grid = AddGrid(window, "Shortcuts", {50, 74, 980, 498}, {16, 14});
  for (const Option& option : kOptions) panel.optionCards.emplace_back(&AddOptionCard(grid, option.label, {0, 0, 482, 84}));

  panel.upscale = &panel.object().Add<UpscaleSetting>();
  AddText(window, "Render scale", {56, 588, 190, 58}, Theme::kHeading.Sized(27));
  panel.upscale->slider = &Theme::AddSlider(window, "Scale", {280, 588, 220, 58});
  panel.upscale->slider->min = 0.5f;
  panel.upscale->valueText = &AddText(window, "", {544, 588, 60, 58}, Theme::kHeading);
  panel.fpsTxt = &AddText(Theme::AddPlate(window, "Frame rate", {660, 592, 364, 50}), "", Box::Fill(), Theme::kLabel.Sized(26));
  return panel;
}
