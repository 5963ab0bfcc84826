#pragma once

#include <deque>
#include <future>
#include <map>
#include <string>

#include "engine/draw/Sdl.h"

// The pages of the packed art on the graphics card. Decoding a page takes longer than a frame, so it happens on other threads, and if
// possible before the page is needed. All pages together are too many to keep: those that were drawn longest ago make room.
class PageStore {
 public:
  // With `premultiplied`, colours are multiplied by their alpha, which keeps dark fringes off smoothed edges.
  PageStore(SDL_Renderer& renderer, bool premultiplied);

  // More is taken only by pages that stay or are on the screen.
  size_t roomBytes = 160 << 20;

  // Starts decoding, unless the page is there or on its way.
  void Request(int page);
  // The same, when there is time: a few at once, so that they don't take the processor from what is needed now. Such a page stays
  // until it is released.
  void RequestAhead(int page);
  // Waits for it if need be. None for a page that cannot be read, which is reported once.
  SDL_Texture* Use(int page);
  // Once for each picture: hands some pages that have been decoded ahead to the card, and starts on the next ones.
  void WorkAhead();
  // After each picture.
  void MakeRoom();
  void Release(int page);
  void ReleaseUnused();

 private:
  struct Decoded {
    Sdl<SDL_Surface> surface;
    std::string error;
  };
  struct Page {
    std::future<Decoded> decoding;
    Sdl<SDL_Texture> texture;
    double lastUsed = 0;
    size_t bytes = 0;
    bool stays = false;
  };

  void StartOnTheNext();
  void Upload(int number, Page& page);

  SDL_Renderer& renderer_;
  bool premultiplied_;
  std::map<int, Page> pages_;
  std::deque<int> ahead_;
};
