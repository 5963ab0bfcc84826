#pragma once

#include <string>

#include "app/panels/UIPanelBase.h"
#include "engine/draw/Sprite.h"

class Image;
class Text;

// A small window that tells about one thing, where there is no list beside which a page could stand.
class NormalDetailPanel : public UIPanelBase {
 public:
  Ref<Image> icon;
  Ref<Text> nameText, detailText;

  void Show(std::string name, std::string detail, Sprite picture);
};

NormalDetailPanel& AddNormalDetailPanel(Object& canvas);
