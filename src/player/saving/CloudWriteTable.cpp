#include "player/saving/CloudWriteTable.h"

#include "app/debug/JDebugManager.h"

bool AreSavesLogged() { return JDebugManager::ShowsSaves(); }
