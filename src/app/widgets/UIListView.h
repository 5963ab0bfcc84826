#pragma once

#include <functional>
#include <string>

#include "engine/core/Component.h"

class ButtonDynamic;
class Image;
class ScrollList;
class Text;

// A list whose rows are thrown away and built again when their data changes. Hundreds of rows are cheap, so none is recycled.
//
//   list->Refill("No mail today.", [&](Object& rows) {
//     for (const Mail& mail : mails) AddMailCard(rows, mail);
//   });
class UIListView : public Component {
 public:
  Ref<ScrollList> list;
  Ref<Object> spinner;
  Ref<Image> picture;
  Ref<Text> message;
  Ref<ButtonDynamic> retryButton;

  // The list stays where it was scrolled to. If no row is added, it says `whenEmpty`.
  void Refill(std::string whenEmpty, const std::function<void(Object& rows)>& addRows);
  void ShowLoading(std::string text = "Loading");
  // With a button, if there is something to try.
  void ShowFailed(std::string text, std::function<void()> retry = {});
  void ScrollToStart();

 private:
  void Clear();
};
