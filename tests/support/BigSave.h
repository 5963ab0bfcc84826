#pragma once

#include "player/document/FB_SaveData.h"

// The document of a player who has come far: about 50 KB when stored.
FB_SaveData BigSave();
