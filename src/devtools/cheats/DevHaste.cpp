#include "devtools/cheats/DevHaste.h"

DevHaste::DevHaste() {
  hasteData_.unitID = hasteData_.unitName = "DC-Haste";
  // The stat is the length of the cooldown, and the rules let that fall to a quarter at most.
  hasteData_.permanentAbility = {
      {0, -kPercent, ModifyStatsType::Cooldown}, "haste", BuffTargetGroup::MyTeam, {Division::All}, UnitTag::Player};
}

void DevHaste::SetOn(bool isOn) {
  if (!haste_) haste_.emplace(*this, hasteData_, ModifyBy::PermanentBuff);
  isOn ? haste_->Activate() : haste_->UnExecute();
}
