// Trials of figures: keys, tracks, aiming, skins.

#include "app/scenes/CanvasOrder.h"
#include "battle/figures/SkeletonAssetController.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "devtools/inspector/Inspector.h"
#include "devtools/trials/TrialsTool.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/input/Input.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"

namespace {

constexpr char kAimBone[] = "cross hair";

// Each has a figure of its own on the field.
class FigureTrial : public Component {
 public:
  Figure skeletonAsset{"figures/h003"};
  std::string playing;
  FIELDS(playing);

  void OnCreate() override {
    skeletonAnimation = &object().Add<SkeletonAnimation>();
    skeletonAnimation->SetFigure(skeletonAsset);
  }
  void OnLateUpdate() override {
    const TrackEntryPtr shown = skeletonAnimation->state.Showing();
    playing = shown ? shown->AnimationName() : "";
  }

 protected:
  TrackEntryPtr PlayAnimation(int track, std::string_view name, bool loop = true) const {
    return skeletonAnimation->state.SetAnimation(track, name, loop);
  }

  Ref<SkeletonAnimation> skeletonAnimation;
};

class NSkeletonTest : public FigureTrial {
 public:
  void OnUpdate() override {
    constexpr int kTrack = 2;
    if (Input::KeyPressed(Key::A)) PlayAnimation(kTrack, "idle")->mixDuration = 2;
    if (Input::KeyPressed(Key::S)) PlayAnimation(kTrack, "attack");
    if (Input::KeyPressed(Key::D)) PlayAnimation(kTrack, "die");
    if (Input::KeyPressed(Key::F)) skeletonAnimation->state.SetEmptyAnimation(kTrack, TrackEntry::kDefaultMix);
  }
};

// Walks with the arrow keys.
class PlayerControllerTestSkeleton : public FigureTrial {
 public:
  float speed = 3;
  std::string currentState;
  FIELDS_AFTER(FigureTrial, speed, currentState);

  void OnUpdate() override {
    const int movement = Input::KeyHeld(Key::Right) - Input::KeyHeld(Key::Left);
    object().localPosition.x += static_cast<float>(movement) * speed * Time::Delta();
    if (movement != 0) skeletonAnimation->flipX = movement < 0;
    const std::string state = movement == 0 ? "Idle" : "Run";
    if (std::exchange(currentState, state) != state) PlayAnimation(0, movement == 0 ? "idle" : "walk");
  }
};

// What a state of a state machine would do to the figure.
class TestAnimation : public FigureTrial {
 public:
  std::string animationName = "spell";
  float animationSpeed = 0.25f;
  bool isLoop = true;
  FIELDS_AFTER(FigureTrial, animationName, animationSpeed, isLoop);
  ACTIONS(EnterState, ExitState);

  void EnterState() const {
    if (const TrackEntryPtr entry = PlayAnimation(0, animationName, isLoop)) entry->timeScale = animationSpeed;
  }
  void ExitState() const { Log::Info("stateInfo : {} at {}x", playing, animationSpeed); }
};

// The archer's cross hair follows a point that is tweened up and back.
class N_TestAim : public FigureTrial {
 public:
  float height = 1, offset = 1, heightAdd = 0.6f, timeFadeIn = 0.5f, timeFadeOut = 0.2f;
  bool isBackToOrigin = true;
  Vec2 aim;
  FIELDS(height, offset, heightAdd, timeFadeIn, timeFadeOut, isBackToOrigin, aim);
  ACTIONS(SetPosition, RestPosition);

  N_TestAim() { skeletonAsset = Figure("figures/a001"); }

  void SetPosition() { MoveAim({aim.x, offset + height + heightAdd}, timeFadeIn); }
  void RestPosition() {
    if (isBackToOrigin) MoveAim({}, timeFadeOut);
  }

  void OnStart() override { PlayAnimation(0, "attack"); }
  void OnUpdate() override { skeletonAnimation->DisplaceBone(kAimBone, aim); }

 private:
  void MoveAim(Vec2 goal, float seconds) {
    Tween::StopAll(*this);
    Tween::To(*this, aim, goal, seconds);
  }
};

// The same bone by hand, with an animation on each of two tracks: Q and W play the main and the other one, E the one that aims.
class J_TestAnimtionAim : public FigureTrial {
 public:
  std::string mainAnim = "idle", subAnim = "walk", aimAnim = "attack";
  Vec2 aim;
  FIELDS_AFTER(FigureTrial, mainAnim, subAnim, aimAnim, aim);

  J_TestAnimtionAim() { skeletonAsset = Figure("figures/a001"); }

  void OnStart() override {
    PlayAnimation(1, mainAnim);
    PlayAnimation(2, aimAnim);
  }
  void OnUpdate() override {
    skeletonAnimation->DisplaceBone(kAimBone, aim);
    if (Input::KeyReleased(Key::W) || Input::KeyReleased(Key::Q)) PlayAnimation(1, Input::KeyReleased(Key::W) ? subAnim : mainAnim);
    if (Input::KeyReleased(Key::E)) PlayAnimation(2, aimAnim);
  }
};

// A hero's figure as the battle sets it up, looking right.
class J_TestAnimation : public FigureTrial {
 public:
  std::string unitID = "h002t2c1";
  FIELDS(unitID);
  ACTIONS(ChangeSkeleton);

  void OnStart() override { ChangeSkeleton(); }
  void ChangeSkeleton() {
    const DataPlayerHero* hero = ReadDataAllHeroStore::Instance().Find(unitID);
    if (!hero) return Log::Error("there is no hero {}", unitID);
    if (!controller_) controller_ = &object().Add<SkeletonAssetController>();
    controller_->skeletonAnimation = skeletonAnimation;
    controller_->dataSkeletonAnimation = hero->GetDataSkeleton();
    controller_->ChangeSkeletonAssetTo();
    controller_->InitFlip(true);
  }

 private:
  Ref<SkeletonAssetController> controller_;
};

class SkeletonIconTest : public Component {
 public:
  Figure skeletonAsset{"figures/h002"};
  std::string skin = "t3 c1";
  FIELDS(skeletonAsset, skin);
  ACTIONS(ShowIcon);

  void OnStart() override { ShowIcon(); }
  void ShowIcon() {
    object().DestroyChildren();
    AddFigure(object(), skeletonAsset, {860, 110, 200, 200}, "idle", skin);
  }
};

template <class... Trials>
void AddInARow(Object& root, Inspector& inspector) {
  Vec2 place{-1.2f, -2.6f};
  ((inspector.Show(root.AddChild("Figure", place += Vec2{0.7f, 0.25f}).Add<Trials>())), ...);
}

}  // namespace

void AddFigureTrials(Object& root, Inspector& inspector) {
  AddInARow<NSkeletonTest, PlayerControllerTestSkeleton, TestAnimation, N_TestAim, J_TestAnimtionAim, J_TestAnimation>(root, inspector);
  inspector.Show(AddCanvas(root, "Icon", CanvasOrder::kHud).object().Add<SkeletonIconTest>());
}
