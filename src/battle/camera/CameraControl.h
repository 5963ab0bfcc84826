#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/tween/Tween.h"

class Camera;

// The main scene is one strip: the town on the left, the castle, the field on the right. The player drags the view along it between two
// limits, and the game glides it to the town, the castle or the battle. Both happen in real time, whatever the game's speed.
class CameraControl : public Component {
 public:
  static inline Ref<CameraControl> Instance;

  static constexpr Vec2 townPosition{-21.7f, 0};
  static constexpr Vec2 castlePosition{1, 0};
  static constexpr Vec2 battlePosition{5, 0};
  // How much further right the player may look during a battle.
  static constexpr float kBattleReach = 1.2f;

  Ref<Camera> main;
  // Screens switch it off while they are open.
  bool canMove = true;
  // Off during a glide.
  bool canManualMove = true;
  float limitLeft = townPosition.x;
  // Never beyond the battle view, since the enemies step onto the road just outside it.
  float limitRight = battlePosition.x - kBattleReach;
  // The town's side begins here.
  float trickPositionX = -10;

  void OnCreate() override;
  void OnUpdate() override;
  void OnLateUpdate() override;

  // Refused while another glide runs.
  bool MoveCameraToTarget(bool targetCastle, std::optional<Vec2> overridePos = {});
  // These follow a glide that is under way: a battle must not be fought out of sight, nor the view be left on the empty field.
  void MoveToCastle();
  void MoveToBattle();
  void MoveToTown();
  float GetDuration(Vec2 target) const;

  // `strength` is in units; it dies down over the seconds.
  void Shake(float strength, float seconds);

  void SetCanMove(bool can) { canMove = can; }
  // Keeps the town out of reach for a battle, and gives it back.
  void ReduceLimitLeft(bool reduce);
  float LimitRightCamera() const;
  // True on the castle's side.
  bool IsTownGroup(float posX) const { return trickPositionX < posX; }
  void WorldBossSetCameraSize(bool isSet);

  // Leaves the camera to somebody else, such as the world map, until SetDefaultPosition puts it back before the castle.
  void HandOver();
  void SetDefaultPosition();

 private:
  void FollowPointer();
  void MoveAsSoonAsFree(Vec2 goal);
  void Arrive(Vec2 target);

  float limitLeftKeep = 0;
  float cameraOriginSize = 0;
  Vec2 targetPosition;
  // The x of the world that the pointer holds.
  std::optional<float> _touchStart;
  std::optional<Vec2> nextGoal_;
  Tween shake_;
};
