#pragma once

class Inspector;
class Object;

// Fills the screen with copies of each figure or effect in turn, and writes the frame rates into Logs/.
void AddBenchTool(Object& root, Inspector& inspector);
