#include "app/helpers/JMath.h"

#include "definitions/formulas/FormulaRange.h"

float JMath::JRoundMathFloatPoint(float value, int point) {
  const float scale = std::pow(10.f, static_cast<float>(point));
  return static_cast<float>(JRoundToInt(value * scale)) / scale;
}

float JMath::JSumHarmonicNumber(int from, int to, float pow) {
  const RangeAmps table = FormulaRange::Instance().USE_FOR_EXP_POOL_IN_WAVE_08;
  float sum = 0;
  for (int k = from; k <= to; ++k) {
    const auto x = static_cast<float>(k);
    if (k != 0) sum += std::pow(1 / FormulaRange::GetAmpRange(x, x, table), pow);
  }
  return sum;
}
