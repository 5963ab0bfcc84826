#pragma once

#include <string>

// The game with nothing in it but the player: the real splash, sign-in, saving, wallet and dialog. It is quick to start,
// so a test can do that thousands of times.
namespace SmallGame {

void Start();
// The splash has gone, and everything has been rebuilt from the document in force.
bool IsReady();

// The title of the dialog; empty while none is showing.
std::string Dialog();
// Presses "Yes", "No" or "OK".
void Answer(std::string_view button);

}  // namespace SmallGame
