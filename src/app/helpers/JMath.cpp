#include "app/helpers/JMath.h"

#include "definitions/formulas/FormulaRange.h"

float JMath::JSumHarmonicNumber(int from, int to, float pow) {
  float sum = 0;
  for (int k = from; k <= to; ++k) {
    const auto wave = static_cast<float>(k);
    if (k != 0) sum += std::pow(1 / FormulaRange::Tune(&FormulaRange::USE_FOR_EXP_POOL_IN_WAVE_08, wave, wave), pow);
  }
  return sum;
}
