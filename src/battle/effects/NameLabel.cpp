#include "battle/effects/NameLabel.h"

#include "app/Theme.h"

NameLabel::NameLabel() { style = Theme::kLabel.Sized(24); }
