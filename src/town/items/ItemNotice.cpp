#include "town/items/ItemNotice.h"

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"

void PlayItemSound(std::string_view name) { IfPresent(&SoundControl::PlayUISound, Sound(name)); }
