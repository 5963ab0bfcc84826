#include "app/title/TitleScreen.h"

#include "app/Theme.h"
#include "app/scenes/CanvasOrder.h"
#include "app/scenes/SplashScreen.h"
#include "app/sound/Music.h"
#include "app/title/LayeredPicture.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/tween/Tween.h"
#include "player/saving/SaveDataController.h"

namespace {

constexpr Box kBar{620, 962, 680, 44, Anchor::Bottom};
// The bar never gets ahead of the load, but takes at least this long, so that it glides.
constexpr float kShortestRun = 0.25f;
constexpr float kLongestLinger = 1.5f;
// The load takes some fifty steps, most of them short.
constexpr int kStepsInATick = 4;

SkeletonGraphic& AddActor(Object& parent, const char* figure, const char* animation, Vec2 feet, float pixelsPerUnit, bool turned = false) {
  constexpr float kRoom = 800;
  SkeletonGraphic& actor = AddFigure(parent, Figure(figure), {feet.x - kRoom / 2, feet.y - kRoom, kRoom, kRoom}, animation);
  actor.maxPixelsPerUnit = pixelsPerUnit;
  actor.flipX = turned;
  return actor;
}

// The title stays on the screen for a while after the scene of `splash` has gone.
Object& AddLogin(Object& canvas, SplashScreen& splash) {
  Widget& login = AddGroup(canvas, "Login", {0, 0, 1920, 1080, Anchor::Bottom});
  login.SetVisible(false);
  Theme::AddButton(login, "Play as guest", Tone::Gold, {700, 826, 520, 100}).SetBTNAction(&splash, [&splash] { splash.GuestLogin(); });
  Theme::AddButton(login, "Sign in with an account", Tone::Blue, {730, 944, 460, 72}).SetBTNAction(&splash, [&splash] {
    splash.GoogleLogin();
  });
  return login;
}

Object& AddLoadingBar(Object& canvas, TitleScreen& title) {
  const Theme::Bar bar = Theme::AddBar(canvas, "Loading bar", BarTone::Gold, kBar);
  bar.track.SetVisible(false);
  bar.fill.fill = 0;
  title.loadingBar = &bar.fill;
  title.chase = &AddGroup(bar.track, "Chase", Box::Around({0, -5}, {2, 2})).object();
  AddActor(*title.chase, "figures/e001", "walk", {100, 0}, 94, true).state.timeScale = 1.8f;
  AddActor(*title.chase, "figures/a001", "walk", {-6, 0}, 120).state.timeScale = 1.8f;
  return bar.track;
}

}  // namespace

void TitleScreen::OnCreate() {
  // The title of an earlier start may still be fading.
  if (Instance) Instance->object().Destroy();
  Instance = this;
  splash->Leaving.Add(this, [this] {
    Scenes::KeepAcrossScenes(object());
    StartRoutine(Leave());
  });
}

void TitleScreen::OnDestroy() { Sprite::Release("start/title"); }

void TitleScreen::OnStart() {
  Music::Get().ChangeTo(Sound("music/story"));
  // The two who run along the bar come first; then what the main scene shows.
  for (const char* pictures : {"figures/a001/", "figures/e001/", "ui/", "icons/", "scenery/sky", "scenery/meadow", "hud/", "castle/"})
    Sprite::Preload(pictures);
}

void TitleScreen::OnUpdate() {
  if (!loadingBar->IsVisible()) return;
  if (!SaveDataController::IsRebuilt()) Engine::HurryNextTick(kStepsInATick);
  loadingBar->fill = MoveTowards(loadingBar->fill, splash ? splash->LoadSceneProgress() : 1, Time::RealDelta() / kShortestRun);
  chase->localPosition.x = kBar.w * loadingBar->fill;
  caption->text = fmt::format("Opening the gates… {:.0f}%", loadingBar->fill * 100);
}

Routine TitleScreen::Leave() {
  const double latest = Time::RealNow() + kLongestLinger;
  while ((loadingBar->fill < 1 || !SaveDataController::IsRebuilt()) && Time::RealNow() < latest) co_await NextFrame();
  Tween::To(*this, canvas->alpha, 0, Theme::kFadeSeconds).InRealTime();
  co_await RealSeconds(Theme::kFadeSeconds);
  object().Destroy();
}

void AddTitlePicture(Object& parent) {
  LayeredPicture& picture = AddLayeredPicture(parent, "title");
  picture.coversHeight = picture.keepsTop = true;
  // They keep their size when the picture grows, so that a narrow screen still shows all four.
  Widget& heroes = AddGroup(picture, "Heroes", {0, 0, 1920, 1080, Anchor::Bottom});
  picture.Drift(heroes, 0.7f);
  AddActor(heroes, "figures/h002", "idle", {190, 990}, 328);
  AddActor(heroes, "figures/h001", "victory pose", {458, 1036}, 340);
  AddActor(heroes, "figures/l001", "victory pose", {1730, 990}, 277, true);
  AddActor(heroes, "figures/h003", "idle", {1470, 1036}, 340, true);
}

TitleScreen& AddTitleScreen(Object& parent, SplashScreen& splash) {
  Canvas& canvas = AddCanvas(parent, "Title", CanvasOrder::kTitle);
  auto& title = canvas.object().Add<TitleScreen>();
  title.splash = &splash;
  title.canvas = &canvas;

  AddTitlePicture(canvas);
  splash.loadPanel = &AddLoadingBar(canvas, title);
  splash.loginPanel = &AddLogin(canvas, splash);
  splash.statusText = title.caption = &AddText(canvas, "", {60, 1018, 1800, 54, Anchor::Bottom}, Theme::kLabel.Sized(32));
  return title;
}
