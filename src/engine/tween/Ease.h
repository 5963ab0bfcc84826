#pragma once

enum class Ease {
  Linear,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InSine,
  OutSine,
  InOutSine,
  InCirc,
  OutCirc,
  InBack,
  OutBack,
  OutElastic,
  OutBounce,
};

// Maps the share of the time to the share of the way: exactly 0 at 0 and 1 at 1.
float Eased(Ease ease, float t);
