#pragma once

class Inspector;
class Object;

void AddPlotsTool(Object& root, Inspector& inspector);
