#pragma once

class Inspector;
class Object;

// All wave skills as components, to be set off by hand in a running battle.
void AddWaveSkillTool(Object& root, Inspector& inspector);
