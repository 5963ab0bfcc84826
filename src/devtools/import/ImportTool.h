#pragma once

class Inspector;
class Object;

void AddImportTool(Object& root, Inspector& inspector);
