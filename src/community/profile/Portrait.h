#pragma once

#include "engine/ui/Image.h"

// A player's picture in a frame. Until the picture has come, and when there is none, the frame is empty.
class Portrait : public Widget {
 public:
  enum class Frame { Gold, Silver, Bronze, Blue, Plain, Round };

  void SetFrame(Frame frame);
  void Show(const std::string& url);
  Sprite Picture() const { return picture_; }

  void Draw(Painter& painter, Vec2 size) override;

 private:
  std::string url_;
  Sprite picture_;
  Sprite rim_;
  bool isRound_ = false;
};

Portrait& AddPortrait(Object& parent, Box box, Portrait::Frame frame = Portrait::Frame::Plain);
