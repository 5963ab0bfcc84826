#pragma once

enum class Ease {
  Linear,
  InQuad,
  OutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InOutSine,
  InCirc,
  OutBack,
  OutElastic,
};

// Maps the share of the time to the share of the way: exactly 0 at 0 and 1 at 1.
float Eased(Ease ease, float t);
