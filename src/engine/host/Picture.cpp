#include "engine/host/Picture.h"

#include <SDL_image.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/WorldPass.h"
#include "engine/ui/InterfacePass.h"

void DrawPicture(Renderer& renderer) {
  // Kept for their memory only.
  static DrawList world, interface;
  static WorldPass worldPass;

  world.Clear();
  interface.Clear();
  const Camera* camera = Camera::Main && Camera::Main->IsRunning() ? Camera::Main.Get() : nullptr;
  if (camera) worldPass.Draw(*camera, world);
  InterfacePass().Draw(interface);
  renderer.Draw(camera ? camera->background : Color{0, 0, 0}, world, interface);
}

void SavePicture(const std::filesystem::path& file) {
  Renderer& renderer = Renderer::ForPictures();
  DrawPicture(renderer);
  if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
  if (IMG_SavePNG(renderer.ReadPixels().get(), file.c_str()) != 0)
    throw std::runtime_error(fmt::format("{} cannot be written: {}", file.string(), SDL_GetError()));
}
