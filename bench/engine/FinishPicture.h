#pragma once

#include <SDL.h>

#include "engine/draw/Renderer.h"

// Waits until all that was asked for has really been drawn: reading one pixel back forces that.
inline void FinishPicture() {
  const SDL_Rect corner{0, 0, 1, 1};
  Uint32 pixel = 0;
  SDL_RenderReadPixels(Renderer::Current()->Native(), &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
}
