#pragma once

#include "engine/play/Play.h"

// The words that plays have for this game, beside those of the engine. A production build knows only the first two.
//
//   enter       goes through the title, past the story, into the main scene; as a play's first line or after "restart"
//   restart     kills the game and starts it again with the same player (the launcher adds this one)
//   career N    the headless player earns its way to wave N
//   wave N      makes N the next wave, and changes nothing else
//   quiet       closes the windows that come by themselves, until no more do
//   language NAME
//   castle-stands                  nothing can hurt the castle, so every wave is won in the end
//   castle-falls                   loses the running wave
//   ribbon TONE TEXT               shows a notice: GoodNews, Refusal or State
//   dialog TITLE DETAIL [question]
//   connection off|on
//   write FILE LINE...             a file in the data folder
//   save        as the game asks for one
void AddGamePlayCommands(Play& play);
