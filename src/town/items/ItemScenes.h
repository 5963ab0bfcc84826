#pragma once

class Play;
struct MainScene;

// The bag with its screens, the chests, and what enemies drop.
void AddItems(const MainScene& scene);

//   item ID AMOUNT              grants a shard, a chest or a currency
//   piece SEED TIER [LEVEL]     grants that piece of equipment
//   pieces COUNT                grants so many pieces of any tier
//   all-drop                    lets every enemy drop something
void AddItemPlayCommands(Play& play);
