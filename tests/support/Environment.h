#pragma once

#include <cstdlib>
#include <string>

// For tests that can be made longer, or given other seeds, from outside.
inline int NumberFromEnvironment(const char* name, int usual) {
  const char* text = std::getenv(name);
  return text ? std::stoi(text) : usual;
}
