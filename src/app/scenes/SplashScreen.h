#pragma once

#include <string_view>

#include "engine/core/Component.h"

class Text;

// The title, and the way from it into the game: it waits for the sign-in and the player's document, loads the main scene behind itself,
// hands the document over and leaves. While `Instance` is there, the game is still starting.
class SplashScreen : public Component {
 public:
  static inline Ref<SplashScreen> Instance;

  Ref<Object> loadPanel;
  Ref<Object> loginPanel;
  Ref<Text> statusText;
  // Just before its scene is unloaded.
  Event<> Leaving;
  // Set before LoadMainScene: false makes a new player.
  bool isDocumentExists = false;

  void GuestLogin();
  void GoogleLogin();
  // When the player's document has been read. Only the first call counts.
  void LoadMainScene();
  void AddStatusText(std::string_view text);

  bool IsLoadScene() const { return isLoadScene_; }
  float LoadSceneProgress() const { return loadSceneProgress_; }

  void OnCreate() override { Instance = this; }

 private:
  Routine EnterGame();
  void ApplyDocument() const;

  bool isLoadScene_ = false;
  float loadSceneProgress_ = 0;
};
