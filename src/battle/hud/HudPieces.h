#pragma once

#include "app/Theme.h"
#include "definitions/types/Enums.h"

// The small things that the HUD has beyond the theme's.

struct Gauge {
  Image& track;
  Image& fill;
  // Pale, behind the fill: it shows for a moment what has just been lost.
  Image& trail;
  Text& text;
  Image& icon;
};
// A bar with an icon on its left end.
Gauge AddGauge(Object& parent, std::string name, BarTone tone, Sprite icon, Box box);
// Its icon beats like a heart while little is left in a battle.
void BeatWhenLow(const Gauge& gauge);

// A dot on a bar that turns into a tick when the fill has passed it.
void AddMilestone(Image& fill, float share);

// Shows for a moment whenever some of this currency comes in.
Text& AddGainText(Object& parent, CostType type, Box box, const TextStyle& style);

// The star with the player's level, which shines when a new one is reached. Designed for 104 x 104.
Text& AddLevelStar(Object& parent, Box box);

// The widget moves with the world as the camera does.
void KeepAtWorldPoint(Widget& widget, Vec2 point);
