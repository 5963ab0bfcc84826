#pragma once

class Inspector;
class Object;

void AddPublishTool(Object& root, Inspector& inspector);
