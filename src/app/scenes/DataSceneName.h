#pragma once

namespace DataSceneName {
inline constexpr char SCENE_SPLASH[] = "SplashScreen";
inline constexpr char SCENE_INTRO[] = "IntroScene";
inline constexpr char SCENE_MAIN[] = "T_main";
inline constexpr char SCENE_PVP[] = "T_PVP";
inline constexpr char SCENE_WORLD_MAP[] = "WorldMap";
}  // namespace DataSceneName
