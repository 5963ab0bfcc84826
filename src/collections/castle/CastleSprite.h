#pragma once

#include <vector>

#include "collections/castle/CastleLayout.h"
#include "engine/core/Component.h"
#include "engine/math/Color.h"

// The castle's picture. Every part knows the levels at which it stands, so any level can follow any other.
class CastleSprite : public Component {
 public:
  explicit CastleSprite(const std::vector<CastlePart>& parts);

  // With `isBuilding` the player watches the castle grow: new parts drop into place and raise dust.
  void UpdateCastleSprite(int level, bool isBuilding);

  // The walls darken, crack and smoke, until they are repaired.
  void ShowFall();
  void Repair();
  void FadePath(float alpha);

  void OnStart() override;

 private:
  struct Piece {
    CastlePart part;
    Ref<Object> shown;
  };

  Object& Show(const CastlePart& part);
  void Tint(Color color);
  void DropIn(Object& piece);
  void DisplayBuildVFX(Vec2 position);

  std::vector<Piece> pieces_;
  std::vector<Ref<Object>> dust_;
  Ref<Object> ruin_;
};
