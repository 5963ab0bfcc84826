#pragma once

class Inspector;
class Object;

// A meadow on which the framework's timers, pools, sequencer, transitions, effects and music can be tried.
void AddFrameworkTool(Object& root, Inspector& inspector);
