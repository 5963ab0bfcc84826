#pragma once

#include <string_view>

// The loudness of whole groups of sources. A group has a name, which its sources give as their `group`, and starts at 0 decibels.
class AudioMixer {
 public:
  static constexpr float kSilence = -80;

  // Anything below kSilence, minus infinity included, is kSilence.
  static void SetDecibels(std::string_view group, float decibels);
  static float Decibels(std::string_view group);
  // Silences all groups, whatever their levels are.
  static void SetMuted(bool isMuted);
  // As a factor on the volume; 0 for silence.
  static float Gain(std::string_view group);
};
