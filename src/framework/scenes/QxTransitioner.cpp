/*
 * Runs a scene change as a chain of timer steps. FadeOut starts Run, which at full cover clears
 * the pools and loads the scene; the scene's load event leads to CheckForLoad, which either fades
 * in or polls the loaders through RunLoad first. Nothing here starts a loader, so one that is
 * added but never started or ended keeps the screen covered.
 */
#include "framework/scenes/QxTransitioner.h"

#include "engine/core/Scenes.h"
#include "engine/ui/Widgets.h"
#include "framework/pools/QxPool.h"
#include "framework/time/QxTime.h"
#include "framework/values/QxMath.h"

namespace {

// The share of the remaining way that a fade covers in a frame.
constexpr float kConvergeFactor = 0.15f;
constexpr int kAboveTheGame = 44;

// On System time, because OnFadedOut removes the Game and UI timers in the middle of the chain.
void EveryFrame(const Qx::VoidDelegate& step) { QxTime::Add(TimeSpaceType::System, step, 0, 0); }

class Curtain : public QxTransitioner {
 public:
  Ref<Image> cloth, bar;

 private:
  void Render() override {
    cloth->alpha = fadeProgress;
    OnLoadUpdate();
  }
  // The bar stays empty during the fades and shows progress only under full cover.
  void OnLoadUpdate() override { bar->fill = fadeState == FadeType::Out ? LoadProgress() : 0; }
};

}  // namespace

// Not in a hook: the object is switched off for most of its life.
QxTransitioner::QxTransitioner() {
  Scenes::Loaded().Add(this, [this](const std::string&) { OnSceneSwitched(); });
}

void QxTransitioner::FadeToScene(int sceneId) {
  targetSceneName_ = sceneNames.at(sceneId);
  FadeOut();
}

void QxTransitioner::FadeToScene(const std::string& sceneName) {
  Log::Info("Fade Order {}", sceneName);
  targetSceneName_ = sceneName;
  FadeOut();
}

void QxTransitioner::SetToIn() {
  fadeProgress = 0;
  Render();
  OnFadedIn();
}

void QxTransitioner::SetToOut() {
  fadeProgress = 1;
  fadeState = FadeType::Out;
  Render();
  object().SetActive(true);
}

void QxTransitioner::FadeIn() { Fade(FadeType::In); }

void QxTransitioner::FadeOut() {
  Fade(FadeType::Out);
  object().SetActive(true);
}

void QxTransitioner::Fade(FadeType direction) {
  fadeType_ = direction;
  fadeState = FadeType::Transition;
  EveryFrame(QX_METHOD(Run));
}

void QxTransitioner::Run() {
  const float target = fadeType_ == FadeType::In ? 0 : 1;
  // Moves fadeProgress as well as testing it: from 0 towards 1, the first frames give 0.15 and
  // 0.2775.
  if (QxMath::ConvergeToTarget(fadeProgress, target, kConvergeFactor, 0.01f) == target) {
    QxTime::Remove(QX_METHOD(Run));
    fadeType_ == FadeType::In ? OnFadedIn() : OnFadedOut();
  }
  // Drawn after the handlers, so that it sees the fadeState they have set.
  Render();
}

void QxTransitioner::OnFadedIn() {
  object().SetActive(false);
  fadeState = FadeType::In;
}

void QxTransitioner::OnFadedOut() {
  QxPool::Singleton().Clear();
  QxTime::RemoveGameAndUITimers();
  ExecuteSceneSwitch();
  fadeState = FadeType::Out;
}

void QxTransitioner::ExecuteSceneSwitch() {
  // Emptied before the load, so that only loaders added from here on are waited for.
  loaderList_.clear();
  Log::Info("Scene Switch: {}", targetSceneName_);
  Scenes::Load(std::exchange(targetSceneName_, {}));
}

void QxTransitioner::OnSceneSwitched() { EveryFrame(QX_METHOD(CheckForLoad)); }

void QxTransitioner::CheckForLoad() {
  // The timer would repeat, so it removes itself. Waiting for a tick gives loaders added after the
  // load event a chance to count.
  QxTime::Remove(QX_METHOD(CheckForLoad));
  LoadProgress() == 1 ? FadeIn() : LoaderIn();
}

void QxTransitioner::OnLoaderIn() { EveryFrame(QX_METHOD(RunLoad)); }

void QxTransitioner::RunLoad() {
  // The exact comparison holds, since a finished loader gives exactly 1 and n ones divided by n
  // are 1.
  if (LoadProgress() == 1) {
    QxTime::Remove(QX_METHOD(RunLoad));
    LoaderOut();
  }
  OnLoadUpdate();
}

float QxTransitioner::LoadProgress() const {
  float sum = 0;
  for (const auto& loader : loaderList_) sum += loader->Progress();
  // Without loaders there is nothing to wait for, hence 1. Loaders at 1 and 0.5 give 0.75.
  return loaderList_.empty() ? 1 : sum / static_cast<float>(loaderList_.size());
}

QxTransitioner& CurtainTemplate(Object& parent) {
  Canvas& canvas = AddCanvas(parent, "Transitioner", kAboveTheGame);
  auto& curtain = canvas.object().Add<Curtain>();
  curtain.cloth = &AddColor(canvas, "Curtain", Color::Hex(0x2E1A40));
  curtain.bar = &AddColor(*curtain.cloth, "Loaded", Color::Hex(0xFFC53A), Box::Around({960, 900}, {900, 16}));
  // Renders at once, so cloth and bar must be set by now.
  curtain.SetToIn();
  return curtain;
}
