#pragma once

// Loads every definition and logs each mistake as an error with its file and field: a wrong or unknown field, a picture, sound, figure
// or effect that doesn't exist, and what would only go wrong later, in a battle. Quick enough to run at every start.
void CheckDefinitions();

// Also opens every unit's figure, to see that it has the skin, animations and events that the unit will ask for. Too slow for the start.
void CheckDefinitionFigures();
