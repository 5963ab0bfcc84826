#pragma once

// Tells the asset loader which "type" a definition file may name. Call it once, before the first definition is asked for.
void RegisterDefinitionTypes();
