#pragma once

#include <cstdint>
#include <string>

class MarketData;

// What the market's products are worth, and how they reach the player.
namespace ExchangeMethod {

// The whole pool for each crystal, and for every tenth once more; large bundles give more still.
int64_t CoinExchange(int poolCoin, int crystals);
// At the player's wave, a tenth of whose coins is the pool: thirty crystals help over a hard wave, not over ten.
int64_t CoinExchange(int crystals);
int64_t CoinExchange(const MarketData& product);

bool PaysCoins(const MarketData& product);
// "12K Coin", "Auto Battle 8 Hr."
std::string Detail(const MarketData& product);
// False for auto battle that the bank has no room for, and for tickets that no level of the mine will take.
bool IsOfUse(const MarketData& product);
// Hands over what has been paid for.
void Exchange(const MarketData& product);

}  // namespace ExchangeMethod
