#pragma once

#include "engine/core/Component.h"

class Image;
class SplashScreen;
class Text;
class Widget;

// What the player sees of the start: the title with its music, the sign-in buttons, and the bar on which the guard chases a thief. It
// outlives the splash by a moment, until the castle behind it is furnished, and then fades away.
class TitleScreen : public Component {
 public:
  static inline Ref<TitleScreen> Instance;

  Ref<SplashScreen> splash;
  Ref<Widget> canvas;
  Ref<Image> loadingBar;
  // Stands at the end of the bar's fill.
  Ref<Object> chase;
  Ref<Text> caption;

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;
  void OnUpdate() override;

 private:
  Routine Leave();
};

// The castle, the logo and the heroes before them, over the whole screen.
void AddTitlePicture(Object& parent);
TitleScreen& AddTitleScreen(Object& parent, SplashScreen& splash);
