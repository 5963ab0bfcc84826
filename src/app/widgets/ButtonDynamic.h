#pragma once

#include <string_view>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Color.h"

class Button;
class Image;
class Text;

// A button with its picture and label, for code that fills or rebinds it. The theme makes them and sets the parts; an operation on a
// part that is missing does nothing.
class ButtonDynamic : public Component {
 public:
  Ref<Button> myBTN;
  Ref<Text> text;
  Ref<Image> img;
  // Where the theme has drawn them: an icon, and a smaller second text such as a price.
  Ref<Image> icon;
  Ref<Text> subText;
  // The outline of the selected look.
  Ref<Image> edge;

  // Makes `action` the only click action. An empty one changes nothing.
  void SetBTNAction(std::function<void()> action);
  // For a button that may outlive what the action works on: the action ends with its owner.
  void SetBTNAction(const Tracked* owner, std::function<void()> action);
  void AddBTNAction(std::function<void()> action);
  void ClearBTNAction();
  void InvokeBTN();

  void Interactable(bool isAble);
  // Interactable, and the label goes grey with it.
  void SetButtonActive(bool isActive);
  // The selected look of a side tab: outlined and pulled out.
  void SetButtonEffect(bool value);
  void Visible(bool isVisible) { object().SetActive(isVisible); }

  void SetImg(Sprite sprite);
  void SetImgColor(Color color);
  void SetTextBTN(std::string_view value);

 private:
  bool pulledOut_ = false;
};
