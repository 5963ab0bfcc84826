#pragma once

#include <string>
#include <string_view>

// A sound by its name: its file below content/sound, without ".ogg". The handle is a small number, cheap to copy and to compare, and
// loads nothing; an empty one is "no sound". Names that begin with "music/" are streamed, one at a time.
class Sound {
 public:
  Sound() = default;
  explicit Sound(std::string_view name);

  const std::string& Name() const;
  // The same for equal names, counted from 1; 0 for no sound.
  int Id() const { return id_; }
  bool IsMusic() const { return Name().starts_with("music/"); }
  // Whether the build has made its file.
  bool Exists() const;
  std::string File() const;

  explicit operator bool() const { return id_ != 0; }
  bool operator==(const Sound&) const = default;

 private:
  int id_ = 0;
};
