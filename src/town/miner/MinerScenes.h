#pragma once

class Play;
struct MainScene;

// The mine, its workers and its windows; after the town's grounds.
void AddMiner(const MainScene& scene);

//   miner-tickets N      adds them
//   away MINUTES         the mine pays for such an absence
void AddMinerPlayCommands(Play& play);
