#pragma once

#include "engine/core/Scenes.h"

Routine BuildSplashScene(SceneBuilder scene);
Routine BuildMainScene(SceneBuilder scene);
Routine BuildIntroScene(SceneBuilder scene);

// Which canvas lies over which.
namespace CanvasOrder {
inline constexpr int kHud = 0;
inline constexpr int kPanels = 10;
inline constexpr int kStory = 20;
inline constexpr int kNotices = 30;
inline constexpr int kTitle = 40;
}  // namespace CanvasOrder
