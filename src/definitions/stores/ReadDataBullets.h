#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "definitions/abilities/DataBullet.h"
#include "engine/core/Component.h"

// Bullets by id. Abilities point at their bullets themselves; this is for shots that no ability fires.
class ReadDataBullets : public Component {
 public:
  static inline Ref<ReadDataBullets> Instance;
  static constexpr auto pathData = "_DataScriptable/Bullet";

  const std::vector<const DataBullet*> bullets = Assets::LoadAll<const DataBullet>(pathData);

  void OnCreate() override { Instance = this; }
  const DataBullet* GetDataBulletByID(std::string_view id) const {
    const auto found = std::ranges::find(bullets, id, &DataBullet::bulletID);
    return found == bullets.end() ? nullptr : *found;
  }
};
