#pragma once

class Inspector;
class Object;

// Shows the switches that the game's own services have for developers.
void AddSwitchesTool(Object& root, Inspector& inspector);
