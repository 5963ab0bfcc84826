#pragma once

class Inspector;
class Object;

// Every hit of a battle, who should have hit and has not, and the watchdog's switches.
void AddDamageLogTool(Object& root, Inspector& inspector);
