#pragma once

struct MainScene;

// The back key undoes one thing, the one that lies on top.
void AddBackKey(const MainScene& scene);
