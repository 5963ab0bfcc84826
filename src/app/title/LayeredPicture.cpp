#include "app/title/LayeredPicture.h"

#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Image.h"

namespace {

constexpr float kDrawnWidth = 2400;
constexpr float kDriftPixels = 24;
constexpr double kDriftRadiansPerSecond = 0.7;

struct DrawnLayer {
  std::string picture;
  Sprite sprite;
  float drift = 0, x = 0, y = 0, w = 0, h = 0;
  FIELDS(picture, sprite, drift, x, y, w, h);
};

}  // namespace

void LayeredPicture::Arrange() {
  const float scale = std::max({1.f, Size().x / (kDrawnWidth - 2 * kDriftPixels), coversHeight ? Size().y / Screen::kDesignSize.y : 0});
  stage->object().localScale = {scale, scale};
  stage->object().localPosition.y =
      Screen::kDesignSize.y / 2 + (keepsTop ? std::max(0.f, Screen::kDesignSize.y * scale - Size().y) / 2 : 0);
  const auto sway = static_cast<float>(std::sin(Time::RealNow() * kDriftRadiansPerSecond));
  for (const Layer& layer : layers_) layer.object->localPosition.x = layer.restX + kDriftPixels * layer.drift * sway;
}

LayeredPicture& AddLayeredPicture(Object& parent, const std::string& picture) {
  auto& layered = AddWidget<LayeredPicture>(parent, picture, Box::Fill());
  layered.stage = &AddGroup(layered, "Stage", {0, 0, Screen::kDesignSize.x, Screen::kDesignSize.y});
  for (const DrawnLayer& layer : ReadJsonFile<std::vector<DrawnLayer>>(Engine::Options().contentFolder / "start.json"))
    if (layer.picture == picture) layered.Drift(AddImage(*layered.stage, layer.sprite, {layer.x, layer.y, layer.w, layer.h}), layer.drift);
  return layered;
}
