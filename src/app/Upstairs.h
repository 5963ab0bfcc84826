#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "definitions/types/Enums.h"

// What the base has to tell or ask the floors above it. game/upstairs/FromBase.cpp says who hears it.
namespace Upstairs {

// --- The wallet

float Mana();
void SpendMana(float amount);
void AddAutoBattleMinutes(int minutes);
void CurrencySpent(CostType type, int amount);
// The end of a battle takes all boosts away, and the prepare phase puts the lasting ones back.
void RemoveBoosts();
void ApplyLastingBoosts();

// --- What the player owns

bool IsTownArcher(std::string_view unitID);
void RaiseTownArchers(int levels);
void WaveUnlocksChecked();
void SaveLineUp();
// By a developer.
void SaveDeleted();

// --- Battles

// From its start until the castle can be touched again, and for as long as one follows the other by itself.
bool IsInBattle();

// --- The profile

void ShowPlayerName(const std::string& name);
void ShowPlayerPicture(const std::string& url);
std::string StockPictureOf(const std::string& userId);

// --- The interface

void PanelOpened();
void PanelClosed();
void OfferTutorial(PhaseNavigator step, float delay);

// For an error that the game has survived. The tag, "[#S01.3]", tells the place.
void ErrorCaught(std::string_view message, std::string_view tag);

}  // namespace Upstairs
