#pragma once

#include <functional>

class Component;

// Pauses the battle and asks whether to give it up. However the dialog goes away, the pause ends with it.
void AskToExitBattle(Component& owner, std::function<void()> exit);
