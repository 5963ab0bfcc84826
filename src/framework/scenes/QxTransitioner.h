#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Enum.h"
#include "framework/pools/QxLoader.h"

ENUM(FadeType, In, Out, Transition);

// Covers the screen, clears the pools and the Game and UI timers, loads a scene, waits for that scene's loaders, and uncovers. It draws
// nothing itself: a derived one does, in Render and OnLoadUpdate.
class QxTransitioner : public Component {
 public:
  // In: uncovered. Out: covered.
  FadeType fadeState = FadeType::In;
  // From 0, uncovered, to 1.
  float fadeProgress = 0;
  // The scenes that have a number.
  std::vector<std::string> sceneNames;

  QxTransitioner();

  virtual void FadeToScene(int sceneId);
  virtual void FadeToScene(const std::string& sceneName);
  // At once.
  virtual void SetToIn();
  virtual void SetToOut();
  virtual void FadeIn();
  virtual void FadeOut();
  virtual void OnSceneSwitched();

  void AddLoader(std::shared_ptr<QxLoader> loader) { loaderList_.push_back(std::move(loader)); }
  float LoadProgress() const;

 protected:
  virtual void OnFadedIn();
  virtual void OnFadedOut();
  virtual void ExecuteSceneSwitch();
  // A display of the loading may come and go here, and calls the On… method when it has.
  virtual void LoaderIn() { OnLoaderIn(); }
  virtual void OnLoaderIn();
  virtual void LoaderOut() { OnLoaderOut(); }
  virtual void OnLoaderOut() { FadeIn(); }
  virtual void OnLoadUpdate() {}
  virtual void Render() {}

 private:
  void Fade(FadeType direction);
  void Run();
  void CheckForLoad();
  void RunLoad();

  FadeType fadeType_ = FadeType::In;
  std::vector<std::shared_ptr<QxLoader>> loaderList_;
  std::string targetSceneName_;
};

// A dark curtain with a bar for the loaders.
QxTransitioner& CurtainTemplate(Object& parent);
