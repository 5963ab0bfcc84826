#pragma once

#include <string>
#include <string_view>

struct FigureData;

// An animated figure by its name, such as "figures/h001". The handle is a small number, cheap to copy and to compare, and loads
// nothing until its data are asked for; an empty one is "no figure".
class Figure {
 public:
  Figure() = default;
  explicit Figure(std::string_view name);

  const std::string& Name() const;
  // Whether the build has made its file.
  bool Exists() const;
  // None for an empty handle, and for a missing or broken file, which is reported once. Stays valid as long as the engine.
  const FigureData* Data() const;

  explicit operator bool() const { return id_ != 0; }
  bool operator==(const Figure&) const = default;

 private:
  int id_ = 0;
};
