#pragma once

#include <vector>

#include "collections/castle/CastleLayout.h"
#include "engine/core/Component.h"

// The castle's picture. Every part knows the levels at which it stands, so any level can follow any other.
class CastleSprite : public Component {
 public:
  explicit CastleSprite(const std::vector<CastlePart>& parts);

  // With `isBuilding` the player watches the castle grow: new parts drop into place and raise dust.
  void UpdateCastleSprite(int level, bool isBuilding);

 private:
  struct Piece {
    CastlePart part;
    Ref<Object> shown;
  };

  Object& Show(const CastlePart& part);
  void DropIn(Object& piece);
  void DisplayBuildVFX(Vec2 position);

  std::vector<Piece> pieces_;
  std::vector<Ref<Object>> dust_;
};
