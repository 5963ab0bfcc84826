#pragma once

class Inspector;
class Object;

void AddSimulateTool(Object& root, Inspector& inspector);
