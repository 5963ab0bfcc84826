#pragma once

class Inspector;
class Object;

// One of each lasting buff that is set up on an object, and a meter for what they act on.
void AddBuffsTool(Object& root, Inspector& inspector);
