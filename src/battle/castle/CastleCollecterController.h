#pragma once

#include "engine/core/Component.h"

class CloneDataCastle;

class CastleCollecterController : public Component {
 public:
  static inline Ref<CastleCollecterController> Instance;

  Ref<CloneDataCastle> castlePlayer;

  void OnCreate() override { Instance = this; }

  bool IsPlayerCastleLost() const;
};
