#pragma once

class Inspector;
class Object;

// The switches and the hand-written play lists of WaveConfig, and a rehearsal that plays such a list in the place of the next wave.
void AddWavesTool(Object& root, Inspector& inspector);
