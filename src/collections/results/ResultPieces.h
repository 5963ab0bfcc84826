#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Component.h"
#include "engine/draw/TextStyle.h"
#include "engine/ui/Box.h"

struct Exhibit;

// What the cards of both result windows are made of.
namespace ResultPieces {

// 0 of nothing.
float Share(int64_t part, int64_t whole);
// "12.5%"
std::string Percent(float share);

void AddPortrait(Object& card, Box box, const Exhibit& looks, bool isAlive = false);
// A line that ends in an amount and its share of `whole`.
void AddAmountLine(Object& card, Box box, std::string head, int64_t value, int64_t whole, const TextStyle& style);

}  // namespace ResultPieces
