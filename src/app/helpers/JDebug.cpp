#include "app/helpers/JDebug.h"

#include "app/helpers/JMath.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"

namespace {

void Print(std::string_view prefix, std::string_view message, Color color) {
  const auto byte = [](float channel) { return JMath::JRoundToInt(Clamp01(channel) * 255); };
  Log::Info("<color=#{:02X}{:02X}{:02X}{:02X}>{}{}</color>", byte(color.r), byte(color.g), byte(color.b), byte(color.a), prefix, message);
}

}  // namespace

void JDebug::OnCreate() {
  if (Instance) return object().Destroy();
  Instance = this;
  isDebugMessage = isOpenDebug;
  Engine::AtShutdown([] { isDebugMessage = false; });
  Scenes::KeepAcrossScenes(object());
}

void JDebug::SetMessage(std::string_view message, bool debug, Color color) {
  if (!isDebugMessage || !debug) return;
  if (color == kNone) return Log::Write(LogLevel::Info, message);
  Print("", message, color);
}

void JDebug::SetWarningMessage(std::string_view message, bool debug, bool isLog) {
  if (!debug) return;
  Print(" WARNING : ", message, kYellow);
  if (isLog) Log::Write(LogLevel::Warning, message);
}

void JDebug::SetErrorMessage(std::string_view message, bool debug, bool isLog) {
  if (!debug) return;
  Print(" ERROR : ", message, kRed);
  if (isLog) Log::Write(LogLevel::Error, message);
}
