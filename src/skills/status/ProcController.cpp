#include "skills/status/ProcController.h"

#include "skills/status/ProcReceiver.h"

int ProcController::GetChainLightningAdd(UnitTag selfFirstDMG) const {
  if (selfFirstDMG == UnitTag::Player) return increaseChainLightningPlayer_;
  return selfFirstDMG == UnitTag::Enemy ? increaseChainLightningEnemy_ : 0;
}

void ProcController::AddChainLightning(UnitTag self, int add) {
  if (self == UnitTag::Player) increaseChainLightningPlayer_ += add;
  if (self == UnitTag::Enemy) increaseChainLightningEnemy_ += add;
}

void ProcController::AllProcCancel() {
  const Object* scene = &object();
  while (scene->Parent()) scene = scene->Parent();
  for (ProcReceiver* receiver : scene->GetAllInChildren<ProcReceiver>(Search::ActiveOnly)) receiver->Cancel();
}
