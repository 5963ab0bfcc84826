#pragma once

#include <array>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

class Button;
class ButtonDynamic;

// The main screen between battles: the battle and replay buttons, and the way between the castle and the town.
class T_MainGamePanel : public Component {
 public:
  static inline Ref<T_MainGamePanel> Instance;

  // One shows at the castle and one in the town.
  Ref<ButtonDynamic> toTownBTN, toTownBTN_R;
  // Their icon in the castle view and in the town view.
  std::array<Sprite, 2> toTownBtnSprite;
  Ref<Button> replayBTN, battle;
  std::vector<Ref<Object>> closeOnToTown, closeOnToCastle;

  bool isTown = false;
  bool isCameraMoving = false;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  void Battle();
  void Replay();
  // To the lobby of the real-time prototype, which the tool "rooms" defines under this name.
  static constexpr char kTestScene[] = "1 V 1";
  static void ToTestScene();
  // To the town from the castle, and back from the town.
  void MoveCamera();
  void CallbackMoveCamera() { isCameraMoving = false; }
  // The camera tells which side it is on.
  void SetPanelCameraSlide(bool showsTown);

 private:
  void RefreshSprites();
};
