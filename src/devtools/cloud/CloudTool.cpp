#include "devtools/cloud/CloudTool.h"

#include "devtools/cloud/PVPCreateBotOnCloud.h"
#include "devtools/inspector/Inspector.h"

void AddCloudTool(Object& root, Inspector& inspector) { inspector.Show(root.Add<PVPCreateBotOnCloud>()); }
