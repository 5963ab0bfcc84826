#pragma once

class Play;

// Words with which a play skips hours of earning:
//
//   coins 5000           adds them to the wallet; also: crystals 20
//   castle 20            raises the castle to that level; also: archers 20
//   place h004t1c1 3     grants a fighter, banner or flag and puts it on that place of its row
//   raise h004t1c1 30    gives an owned unit's family that level
void AddCastlePlayCommands(Play& play);
