#include "pvp/SceneCurtain.h"

#include "app/Theme.h"
#include "app/scenes/CanvasOrder.h"
#include "collections/formations/UITeamFormat.h"
#include "engine/core/Scenes.h"
#include "engine/tween/Tween.h"
#include "player/saving/SaveDataController.h"

namespace {

constexpr Color kCloth = Color::Hex(0x3F2A63);
// Seconds. Whatever keeps a scene from being furnished, the player has to see what it says about that.
constexpr double kLongestFurnishing = 3;

bool IsFurnished() { return SaveDataController::IsRebuilt() && (!UITeamFormat::Instance || UITeamFormat::Instance->IsLoaded()); }

}  // namespace

void SceneCurtain::ChangeScene(std::string scene, float closingSeconds) {
  if (Instance) return;
  Canvas& canvas = AddCanvas(Scenes::Survivors(), "Curtain", CanvasOrder::kTitle);
  AddColor(canvas, "Cloth", kCloth);
  Theme::AddSpinner(canvas, {960, 540}, 340);
  Theme::AddIcon(canvas, "icons/pvp", {960, 540}, 140);
  auto& curtain = canvas.object().Add<SceneCurtain>();
  curtain.StartRoutine(curtain.Travel(std::move(scene), closingSeconds));
}

Routine SceneCurtain::Travel(std::string scene, float closingSeconds) {
  Widget& cloth = *object().Get<Widget>();
  // Not quite clear, which would let the pointer through.
  cloth.alpha = 0.01f;
  Tween::To(cloth, cloth.alpha, 1, closingSeconds).InRealTime();
  co_await RealSeconds(closingSeconds);

  const SceneLoad load = Scenes::Load(scene);
  const double patience = Time::RealNow() + kLongestFurnishing;
  while (!(load.IsDone() && IsFurnished()) && Time::RealNow() < patience) co_await NextFrame();

  Instance = nullptr;
  cloth.interactive = false;
  Tween::To(cloth, cloth.alpha, 0, Theme::kFadeSeconds).InRealTime().OnComplete([this] { object().Destroy(); });
}
