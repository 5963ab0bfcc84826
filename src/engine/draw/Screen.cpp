#include "engine/draw/Screen.h"

#include <utility>

#include "engine/core/Engine.h"

void Screen::SetSize(Vec2 size) { Change().size = {std::max(size.x, 1.f), std::max(size.y, 1.f)}; }

float Screen::Scale() { return std::min(state_.size.x / kDesignSize.x, state_.size.y / kDesignSize.y); }

void Screen::SetRenderScale(float scale) { Change().renderScale = std::clamp(scale, 0.25f, 1.f); }

Screen::State& Screen::Change() {
  if (!std::exchange(state_.changed, true)) Engine::AtShutdown([] { state_ = kInitial; });
  return state_;
}
