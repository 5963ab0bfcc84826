#pragma once

// The engine's next tick has at least that many frames, though no more time passes in it: for a load that takes a step in each frame.
void HurryNextTick(int frames);
