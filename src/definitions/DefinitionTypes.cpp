/*
 * Registers each definition class with the asset loader under the name its C++ type gives.
 */
#include "definitions/DefinitionTypes.h"

#include "definitions/AllDefinitions.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"

void RegisterDefinitionTypes() {
  ForEachDefinitionType([]<class T>(std::type_identity<T>) { Assets::Register<T>(TypeName(typeid(T))); });
}
