#pragma once

#include "engine/core/Component.h"

class IClone;
struct FlameAura;

// The Fire Demon's heat: as long as he lives, it takes a share of the health of every walker who stands near him.
class AuraFlameDemon : public Component {
 public:
  AuraFlameDemon(const FlameAura& aura, IClone& demon);

  void OnStart() override { StartRoutine(LoopAura()); }

 private:
  Routine LoopAura();
  void AuraCore() const;

  const FlameAura& aura_;
  Ref<IClone> demon_;
};
