#pragma once

// Everything that a screen is built from, for the .cpp files that build one.
//
//   auto& card = AddImage(canvas, "ui/card", {146, 232, 176, 208});
//   AddText(card, "Hazel", {0, 160, 176, 40}, kTitle);
//   AddButton(card, "Choose", {}, Box::Fill()).onClick.Add(this, &Roster::Choose);

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollList.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
