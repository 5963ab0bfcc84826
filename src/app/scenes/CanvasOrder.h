#pragma once

// Which canvas lies over which.
namespace CanvasOrder {
inline constexpr int kHud = 0;
inline constexpr int kWorldMap = 5;
inline constexpr int kPanels = 10;
inline constexpr int kTutorial = 15;
inline constexpr int kStory = 20;
inline constexpr int kNotices = 30;
inline constexpr int kConnection = kNotices + 1;
inline constexpr int kRibbons = kNotices + 2;
inline constexpr int kTitle = 40;
inline constexpr int kTools = 50;
}  // namespace CanvasOrder
