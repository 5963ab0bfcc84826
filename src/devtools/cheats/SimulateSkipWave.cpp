#include "devtools/cheats/SimulateSkipWave.h"

#include "battle/waves/T_WaveControl.h"
#include "engine/math/Numbers.h"

namespace {

struct Wallet {
  int coin = 0, crystal = 0;
  float exp = 0;
};

constexpr int kWavesPerRow = 10;

// As they were measured, outliers included. Nobody has measured beyond wave 300: those rows are empty.
constexpr Wallet kWallets[50] = {
    {19088, 12, 379},        // 10
    {40960, 24, 902},        // 20
    {70204, 36, 1793},       // 30
    {113317, 50, 3291},      // 40
    {150601, 62, 4648},      // 50
    {290101, 74, 6854},      // 60
    {260624, 87, 8574},      // 70
    {313675, 100, 10863},    // 80
    {362326, 112, 12837},    // 90
    {4389587, 128, 25005},   // 100
    {481896, 136, 18349},    // 110
    {474503, 149, 19255},    // 120
    {520104, 161, 21845},    // 130
    {567025, 173, 24527},    // 140
    {623989, 185, 27887},    // 150
    {697062, 197, 32411},    // 160
    {782660, 213, 37796},    // 170
    {833574, 225, 41013},    // 180
    {891125, 237, 44838},    // 190
    {967166, 251, 49983},    // 200
    {1073940, 264, 57257},   // 210
    {1174184, 276, 64246},   // 220
    {1246016, 288, 69356},   // 230
    {1323471, 302, 74925},   // 240
    {1403096, 316, 80776},   // 250
    {1512241, 330, 88859},   // 260
    {1650045, 343, 99312},   // 270
    {1729169, 355, 105187},  // 280
    {1799413, 367, 110585},  // 290
    {1877069, 379, 116513},  // 300
};

}  // namespace

std::optional<StarterCurrency> SimulateSkipWave::Data(int wave) {
  const int row = wave / kWavesPerRow - 1;
  if (wave % kWavesPerRow != 0 || row < 0 || row >= std::ssize(kWallets)) return std::nullopt;
  const Wallet& wallet = kWallets[row];
  return StarterCurrency{.Coin = wallet.coin, .Crystal = wallet.crystal, .EXP = wallet.exp, .SkillPoint = 1};
}

void SimulateSkipWave::SkipWave() const { T_WaveControl::instance->SkipWaveSimulate(Saturate<int>(int64_t{skipLv} + 1)); }

void SimulateSkipWave::SkipCurrency() const { CurrencyStorages::Instance->SaveSkipCurrency(currencyLoad); }

void SimulateSkipWave::AutoSkip() const {
  SkipWave();
  SkipCurrency();
}
