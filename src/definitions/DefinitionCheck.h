#pragma once

// Loads every definition and logs each mistake as an error with its file and field: a wrong or unknown field, a picture, sound, figure,
// animation or effect that doesn't exist, and what would only go wrong later, in a battle. A definition that lacks another one that it
// needs is left out, so that the game goes on without it. Quick enough to run at every start.
void CheckDefinitions();
