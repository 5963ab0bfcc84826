#pragma once

// The whole game as a library. The command line, the tests and the benchmarks all make an Engine, call Start and let it tick.
namespace Game {

// Makes the game's scenes and kinds of definitions known to the engine, and opens the title.
void Start();

// The title has gone and the main scene has been rebuilt from the player's document. A new player may still have the story before them.
bool IsReady();

}  // namespace Game
