#pragma once

#include <string>

#include "app/widgets/ButtonDynamic.h"

class IUnitSkeletonAnimation;
class UIFilterLock;

// What a card of a menu is filled with.
struct CardMenuInfo {
  std::string uniqueID;
  std::string text;
  bool isUsed = false;
  std::function<void()> buttonAction;
  const IUnitSkeletonAnimation* unitSkeletonAnimation = nullptr;
};

// A card of a menu's list. Its list makes it from a template and fills it once.
class UIMenuBase : public Component {
 public:
  std::string uniqueID;
  Ref<Text> name_tmp;
  // Shows "E" while the entry is in use.
  Ref<Text> used_tmp;
  // Only in lists of things that can be locked.
  Ref<UIFilterLock> filterLocker;

  // On the card's own object.
  virtual ButtonDynamic* myBtn() const { return object().Get<ButtonDynamic>(); }
  virtual void Init(const CardMenuInfo& /*info*/) {}
  // An empty text keeps the name.
  virtual void OverwriteNameCard(bool isUsed, std::string_view text = {});

  void SetNameText(std::string_view text);
  void SetUseText(std::string_view text);
};
