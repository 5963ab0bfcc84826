#pragma once

#include "app/widgets/UIMenuBase.h"

// A card of a grid of buffs. It shows its name until it is given an icon.
class UICardMenuGrid : public UIMenuBase {
 public:
  struct CardMenuBuffInfo {
    std::string id;
    std::string text;
    bool isUsed = false;
    std::function<void()> buttonAction;
  };

  Ref<Text> level;
  Ref<Image> icon;

  using UIMenuBase::Init;
  void Init(const CardMenuBuffInfo& info);
  void SetIcon(Sprite picture);
};

// A template, 176 x 232.
UICardMenuGrid& AddGridCard(Object& parent);
