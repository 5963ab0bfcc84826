#include "app/settings/VideoSetting.h"

#include "app/helpers/JDebug.h"
#include "app/settings/OptionTestPerformance.h"
#include "app/widgets/UIChoice.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Screen.h"

namespace {
constexpr char kLimitKey[] = "LimitFPS";
constexpr char kEffectsKey[] = "EnableVFX";
constexpr std::array kRates{30, 60, 120};
constexpr int kNoLimitOption = kRates.size();
}  // namespace

void VideoSetting::OnStart() {
  SetLimitFPS();
  SetEnableVFX();
  fps->onChanged.Add(this, [this](int option) { ChangeLimitFPS(option == kNoLimitOption ? kNoLimit : option); });
  vfx->onChanged.Add(this, [this](bool on) { ChangeEnableVFX(on); });
}

void VideoSetting::ChangeLimitFPS(int limit) {
  Preferences::SetInt(kLimitKey, limit);
  SetLimitFPS();
}

void VideoSetting::ChangeEnableVFX(int enable) {
  Preferences::SetInt(kEffectsKey, enable);
  SetEnableVFX();
}

void VideoSetting::SetLimitFPS() {
  const int limit = Preferences::GetInt(kLimitKey, kNoLimit);
  const bool limited = limit >= 0 && limit < kNoLimitOption;
  fps->SetValueSilently(limited ? limit : kNoLimitOption);
  Screen::SetTargetFrameRate(limited ? kRates[limit] : Screen::RefreshRate());
  JDebug::SetMessageColor(fmt::format("SetLimitFPS - {}", Screen::TargetFrameRate()), JDebug::kYellow);
}

void VideoSetting::SetEnableVFX() {
  const bool on = Preferences::GetInt(kEffectsKey, 1) != 0;
  vfx->SetOnSilently(on);
  if (OptionTestPerformance::Instance) OptionTestPerformance::Instance->SetCloseVFX_4(!on);
}
