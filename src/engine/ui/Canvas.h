#pragma once

#include "engine/draw/WorldPass.h"
#include "engine/ui/Widget.h"

// The root of an interface. It covers the screen and is scaled so that all of 1920 x 1080 fits: on a wide screen it is wider than that,
// on a narrow one higher, and the anchors of its children share out the rest.
class Canvas : public Widget, public OutsideWorld {};

// Higher orders lie on top.
Canvas& AddCanvas(Object& parent, std::string name, int sortingOrder = 0);
