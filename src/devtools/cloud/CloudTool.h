#pragma once

class Inspector;
class Object;

void AddCloudTool(Object& root, Inspector& inspector);
