#pragma once

#include <future>
#include <map>
#include <string>

#include "engine/draw/Sdl.h"

// The pages of the packed art on the graphics card. Decoding a page takes longer than a frame, so it happens on other threads, and if
// possible before the page is needed.
class PageStore {
 public:
  // With `premultiplied`, colours are multiplied by their alpha, which keeps dark fringes off smoothed edges.
  PageStore(SDL_Renderer& renderer, bool premultiplied);

  // Starts decoding, unless the page is there or on its way.
  void Request(int page);
  // Waits for it if need be. None for a page that cannot be read, which is reported once.
  SDL_Texture* Use(int page);
  // Once for each picture: hands one page that has been decoded ahead to the card.
  void UploadOne();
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
  };

  void Upload(int number, Page& page);

  SDL_Renderer& renderer_;
  bool premultiplied_;
  std::map<int, Page> pages_;
};
