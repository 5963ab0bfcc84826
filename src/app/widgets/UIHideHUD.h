#pragma once

#include <map>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

class Widget;

// Clears an edge of the screen, for a picture that shows more of the castle. What is hidden lives on, and comes and goes with the battle.
class UIHideHUD : public Component {
 public:
  static inline Ref<UIHideHUD> Instance;

  Ref<Widget> hud;

  void HideTop(bool isHide) { Hide(Edge::Top, isHide); }
  void HideBottom(bool isHide) { Hide(Edge::Bottom, isHide); }
  void HideLeft(bool isHide) { Hide(Edge::Left, isHide); }
  void HideRight(bool isHide) { Hide(Edge::Right, isHide); }

  // For the inspector: all four at once.
  bool isHideTopHUD = false, isHideBottomHUD = false, isHideLeftHUD = false, isHideRightHUD = false;
  void Apply();
  FIELDS(isHideTopHUD, isHideBottomHUD, isHideLeftHUD, isHideRightHUD);
  ACTIONS(Apply);

  void OnCreate() override { Instance = this; }

 private:
  enum class Edge { None, Top, Bottom, Left, Right };

  void Hide(Edge edge, bool isHide);
  void Clear(const Widget& layer, Edge edge);
  Edge EdgeOf(const Widget& widget) const;

  std::map<Edge, std::vector<Ref<Widget>>> hidden_;
};
