// Trials of places in the world: a flight, a chase, distances, the camera's corners, a grid.

#include "app/Theme.h"
#include "battle/bullets/CalcBulletSystem.h"
#include "devtools/inspector/Inspector.h"
#include "devtools/trials/TrialsTool.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/draw/WorldText.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/tween/Tween.h"
#include "framework/scenes/NEffect.h"

namespace {

Vec2 Towards(Vec2 from, Vec2 to, float step) { return Distance(from, to) <= step ? to : from + (to - from).Normalized() * step; }

Object& AddMarker(Object& parent, Sprite sprite, Vec2 position) {
  Object& marker = parent.AddChild("Marker", position);
  AddSprite(marker, sprite, {}, {SortingLayer::Foreground}).pixelsPerUnit = 200;
  return marker;
}

// A burning shot on a parabola.
class N_TestProjectile : public Component {
 public:
  float speed = 10, arcHeight = 3;
  Vec2 startPos{-6, 0}, targetPos{2, -2};
  bool isGround = true;
  FIELDS(speed, arcHeight, startPos, targetPos, isGround);
  ACTIONS(Shoot);

  void Shoot() {
    object().DestroyChildren();
    object().localPosition = startPos;
    trailEffect_ = NEffect::Instance->DeployEffect({NEffectType::FireLoop, &object(), true});
    isGround = false;
  }

  void OnUpdate() override {
    if (isGround) return;
    const Vec2 from = object().localPosition;
    const float x = Towards({from.x, 0}, {targetPos.x, 0}, speed * Time::Delta()).x;
    if (x == targetPos.x || startPos.x == targetPos.x) return Arrived();
    object().localPosition = CalcBulletSystem::PointOnArc(startPos, targetPos, arcHeight, x);
    object().localRotation = (object().localPosition - from).Angle();
  }

 private:
  void Arrived() {
    isGround = true;
    object().localPosition = targetPos;
    Log::Info("Arrived");
    NEffect::Instance->DeployEffect({NEffectType::GroundExplosion, &object()});
    if (trailEffect_) trailEffect_->Get<ParticleSystem>()->Stop();
  }

  Ref<Object> trailEffect_;
};

class N_TestMove2D : public Component {
 public:
  Vec2 enemyTest{1, 2}, position;
  FIELDS(enemyTest, position);
  ACTIONS(TestTween);

  void TestTween() { Tween::Move(object(), enemyTest - Vec2{1, 1}, 2); }
  void OnUpdate() override { position = object().localPosition = Towards(object().localPosition, enemyTest, 5 * Time::Delta()); }
};

class MeasureDistanceTool : public Component {
 public:
  Vec2 P1, P2{3, 0}, P3{3, 4};
  float P1ToP2 = 0, P1ToP3 = 0, P2ToP3 = 0;
  FIELDS(P1, P2, P3, P1ToP2, P1ToP3, P2ToP3);

  void OnUpdate() override {
    P1ToP2 = Distance(P1, P2);
    P1ToP3 = Distance(P1, P3);
    P2ToP3 = Distance(P2, P3);
  }
};

// A labelled ring.
class SkillDebugRange : public Component {
 public:
  std::string text = "Range";
  Color color = Color::Hex(0xF2604D);
  FIELDS(text, color);
  ACTIONS(Init);

  void Init() {
    object().DestroyChildren();
    AddSprite(object(), "effects/ring", {}, {SortingLayer::Foreground}).color = color;
    auto& label = object().AddChild<WorldText>("Label");
    label.text = text;
    label.style = Theme::kLabel;
  }
};

// Puts four markers into the corners of the view.
class J_TestCamera : public Component {
 public:
  std::array<Vec2, 4> points;
  FIELDS(points);
  ACTIONS(Test, Test0);

  // From the screen's corners. A pointer's pixels are counted from the top.
  void Test() {
    const Vec2 size = Screen::Size();
    Log::Info("x {0} , y {1} , {0} x {1}", size.x, size.y);
    const Camera& camera = *Camera::Main;
    Mark({camera.WorldPoint({0, 0}), camera.WorldPoint({size.x, 0}), camera.WorldPoint({0, size.y}), camera.WorldPoint(size)});
  }
  // From one corner, mirrored about the world's origin.
  void Test0() {
    const Vec2 corner = Camera::Main->View().Min();
    Mark({Vec2{corner.x, -corner.y}, Vec2{} - corner, corner, Vec2{-corner.x, corner.y}});
  }

 private:
  void Mark(const std::array<Vec2, 4>& corners) {
    points = corners;
    object().DestroyChildren();
    for (const Vec2 point : points) AddMarker(object(), "icons/star", point);
  }
};

// Shows while the inspector is open.
class JDrawGrid : public Drawable {
 public:
  float range = 10, distant = 1, slope = 1;
  FIELDS(range, distant, slope);

  JDrawGrid() { sorting.layer = SortingLayer::Foreground; }

  void Draw(Painter& painter) override {
    constexpr float kMostLines = 500;
    if (!Inspector::IsOpen() || distant == 0) return;
    const float half = std::abs(range / 2);
    const auto count = static_cast<int>(std::min(std::rint(std::abs(range / distant) / 2), kMostLines));
    for (int i = -count; i < count; ++i) {
      const float along = distant * static_cast<float>(i + 1);
      DrawLine(painter, {along, -half}, {along + distant * slope, half});
      DrawLine(painter, {-half, along}, {half, along});
    }
  }

 private:
  static void DrawLine(Painter& painter, Vec2 from, Vec2 to) {
    constexpr Color kRed{1, 0, 0, 0.35f};
    const Vec2 across = (to - from).Normalized().Rotated(90) * 0.008f;
    painter.DrawQuad(Sprite::White(), {from + across, to + across, to - across, from - across}, {kRed, kRed, kRed, kRed});
  }
};

}  // namespace

void AddFlightTrials(Object& root, Inspector& inspector) {
  root.AddChild<NEffect>("Effects");
  inspector.Show(root.AddChild<N_TestProjectile>("Projectile"));
  inspector.Show(AddMarker(root, "start/acorn", {}).Add<N_TestMove2D>());
  inspector.Show(root.Add<MeasureDistanceTool>());
  inspector.Show(root.AddChild("Range", Vec2{1, 0}).Add<SkillDebugRange>());
  inspector.Show(root.AddChild<J_TestCamera>("Corners"));
  inspector.Show(root.AddChild<JDrawGrid>("Grid"));
}
