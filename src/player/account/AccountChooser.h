#pragma once

#include "cloud/Auth.h"
#include "engine/draw/Sprite.h"

// The screen of the cloud's account provider: a window over whatever scene is showing, with one row for each account.
// Closing it picks nothing.
void ShowAccountChooser(const std::vector<cloud::Account>& accounts, std::function<void(std::optional<cloud::Account>)> pick);

// Always the same face for the same address. A guest has no address.
Sprite PortraitOf(const std::string& email);
