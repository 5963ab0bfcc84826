#include "devtools/cheats/DevHaste.h"

DevHaste::DevHaste() {
  hasteData_.unitID = hasteData_.unitName = "DC-Haste";
  hasteData_.permanentAbility = {
      {0, kPercent, ModifyStatsType::Cooldown}, "haste", BuffTargetGroup::MyTeam, {Division::All}, UnitTag::Player};
}

void DevHaste::SetOn(bool isOn) {
  if (!haste_) haste_.emplace(*this, hasteData_, ModifyBy::PermanentBuff);
  isOn ? haste_->Activate() : haste_->UnExecute();
}
