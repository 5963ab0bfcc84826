#include "battle/effects/UnitDisplayName.h"

#include "app/helpers/Extension.h"
#include "battle/effects/NameLabel.h"
#include "battle/effects/UICooldownBarUnit.h"
#include "battle/units/IClone.h"

void UnitDisplayName::OnStart() {
  const IClone& clone = *object().Get<IClone>();
  const bool isDuel = Extension::IsCurrentBattleMode(BattleMode::PVPMode);
  auto& label = object().AddChild<NameLabel>("Name");
  label.Init(isDuel && clone.GetUnitType() == UnitType::Hero ? "PVP_Hero" : clone.datatypeUnit.unitName);
  object().Get<UICooldownBarUnit>()->SetPositionName(label.object());
}
