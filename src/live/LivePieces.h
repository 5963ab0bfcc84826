#pragma once

#include "app/Theme.h"

// The small things that several of this folder's windows have beyond the theme's.

// A coloured picture ("live/ground-…") with slowly turning rays. It cuts off what reaches out of it.
Widget& AddSunburst(Object& parent, Sprite ground, Box box, Vec2 sun);
// With its tail in the middle of the lower edge.
Text& AddSpeechBubble(Object& parent, Box box);
// The green mark of what has been taken; hidden at first.
Image& AddClaimedMark(Object& parent, Vec2 center, float size = 76);
void Punch(Object& mark);
