#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/tween/Tween.h"

class Button;
struct DataTypeBuff;

// One line of the list of permanent buffs.
class UICardBuff : public Component {
 public:
  std::string id;
  std::string nameCard;
};

// The permanent buffs that are in force, on a panel that slides in from the left. Its button shows while there are any.
class UIBuffCollector : public Component {
 public:
  static inline Ref<UIBuffCollector> Instance;

  // Whether the game uses the panel at all. Set it before the scene starts.
  bool isActive = false;
  Ref<Object> panel;
  Ref<Object> content;
  Ref<Button> myBTN;
  std::vector<Ref<UICardBuff>> cardBuffs;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  bool IsOpen() const { return isOpen_; }
  void OpenPanel() { Slide(true); }
  void ClosePanel() { Slide(false); }

  void AddCardBuff(const DataTypeBuff& buff);
  void RemoveCardBuff(const DataTypeBuff& buff);

 private:
  void Slide(bool open);
  void FitWindow();

  bool isOpen_ = false;
  float closedX_ = 0;
  Tween slide_;
};

UIBuffCollector& AddBuffPanel(Object& hud);
