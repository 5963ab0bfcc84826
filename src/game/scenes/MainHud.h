#pragma once

struct MainScene;

// Lays out everything over the main scene, for battles and for the time between them, and the windows that end a wave. The controllers go
// on `services`, because the HUD is hidden while the story is told and they must not miss a phase. Call it after the battle's own objects
// have been built: it hands them their bars.
void AddMainHud(const MainScene& scene);
