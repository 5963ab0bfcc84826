#pragma once

#include <string>

#include "engine/math/Vec2.h"

class Widget;

// Back is Escape and a phone's back button.
enum class Key {
  Back,
  Enter,
  Backspace,
  Tab,
  Space,
  Left,
  Right,
  Up,
  Down,
  A,
  B,
  C,
  D,
  E,
  F,
  G,
  H,
  I,
  J,
  K,
  L,
  M,
  N,
  O,
  P,
  Q,
  R,
  S,
  T,
  U,
  V,
  W,
  X,
  Y,
  Z
};

// For a small letter.
constexpr Key LetterKey(char letter) { return static_cast<Key>(static_cast<int>(Key::A) + letter - 'a'); }

struct InputEvent {
  enum class Kind { PointerDown, PointerMove, PointerUp, PointerCancel, Wheel, KeyDown, KeyUp, Text };

  Kind kind;
  // In pixels of the screen.
  Vec2 position;
  // In notches; away from the player is positive.
  float wheel = 0;
  Key key = Key::Back;
  std::string text;
};

// The player's hands. The mouse and the first finger are the same pointer. Events are handed out at the start of a frame, first to the
// interface and then to the colliders in the world; "pressed" and "released" hold for that one frame, also while the game is paused.
class Input {
 public:
  // From the window, a play or a test. It takes effect in the next frame.
  static void Push(InputEvent event);
  // For what took a tap that was meant for others: whatever lies under the pointer in the next frame gets it, too.
  static void PassTapOn();
  // Whether what happens now is the player's doing, and doesn't come by itself.
  static bool IsPlayersDoing();

  static Vec2 PointerPosition();
  static bool PointerPressed();
  static bool PointerHeld();
  static bool PointerReleased();
  // Whether a widget lies under the pointer; during a press, whether it began on one.
  static bool IsPointerOverInterface();
  // Not in the first moment after a tap that has changed what lies there.
  static bool TakesTapAt(Vec2 screenPoint);
  // Notches in this frame that no widget took.
  static float Wheel();

  // As a tap on it would.
  static void GiveKeyboard(Widget& widget);
  static bool KeyPressed(Key key);
  static bool KeyHeld(Key key);
  static bool KeyReleased(Key key);
};
