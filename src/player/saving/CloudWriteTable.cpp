#include "player/saving/CloudWriteTable.h"

#include "devtools/JDebugManager.h"

bool AreSavesLogged() { return JDebugManager::ShowsSaves(); }
