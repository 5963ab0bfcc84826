#pragma once

class Play;

// Words with which a play skips hours of earning:
//
//   coins 5000           adds them to the wallet
//   castle 20            raises the castle to that level; also: archers 20
//   place h004t1c1 3     grants a hero or tower and puts it on that place of its row
void AddCastlePlayCommands(Play& play);
