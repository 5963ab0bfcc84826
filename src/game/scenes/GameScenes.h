#pragma once

#include "engine/core/Scenes.h"

Routine BuildSplashScene(SceneBuilder scene);
Routine BuildMainScene(SceneBuilder scene);
Routine BuildIntroScene(SceneBuilder scene);
