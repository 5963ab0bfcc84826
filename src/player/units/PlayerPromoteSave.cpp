#include "player/units/PlayerPromoteSave.h"

#include "definitions/units/DataUnit.h"
#include "definitions/units/UnitId.h"
#include "player/units/ExtensionCloudData.h"

void PlayerPromoteSave::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kOwnedUnits);
}

void PlayerPromoteSave::OnClodDataLoaded() {
  FB_SaveData* document = document_.Attach();
  if (!document) return;
  for (const UnitType kind : {UnitType::Hero, UnitType::Leader, UnitType::Tower}) {
    *SelectGroup(kind) = ExtensionCloudData::LoadPromoteUnits(*ExtensionCloudData::SelectGroup(*document, kind));
  }
}

std::vector<PromoteUnitSave>* PlayerPromoteSave::SelectGroup(UnitType unitType) {
  switch (unitType) {
    case UnitType::Hero:
      return &promoteHeroes;
    case UnitType::Tower:
      return &promoteTowers;
    case UnitType::Leader:
      return &promoteLeaders;
    default:
      return nullptr;
  }
}

const PromoteUnitSave* PlayerPromoteSave::LoadPromoteUnitSave(std::string_view unitID, UnitType unitType) {
  const auto* forms = SelectGroup(unitType);
  if (!forms) return nullptr;
  const auto found = std::ranges::find(forms->rbegin(), forms->rend(), MainIDUnit(unitID), &PromoteUnitSave::mainID);
  return found == forms->rend() ? nullptr : &*found;
}

void PlayerPromoteSave::AddPromoteData(const DataUnit& form) {
  auto* forms = SelectGroup(form.GetUnitType());
  if (!forms) return;
  RemovePromoteData(form);
  forms->push_back({std::string(MainIDUnit(form.unitID)), form.unitID, form.unitName});
  SavePromoteData(form.GetUnitType());
}

void PlayerPromoteSave::RemovePromoteData(const DataUnit& form) {
  auto* forms = SelectGroup(form.GetUnitType());
  const auto isOfFamily = [&](const PromoteUnitSave& saved) { return saved.mainID == MainIDUnit(form.unitID); };
  if (forms && std::erase_if(*forms, isOfFamily) > 0) SavePromoteData(form.GetUnitType());
}

void PlayerPromoteSave::SavePromoteData(UnitType unitType) {
  if (FB_SaveData* document = document_.Get()) {
    *ExtensionCloudData::SelectGroup(*document, unitType) = ExtensionCloudData::ConvertToFbPromoteUnits(*SelectGroup(unitType));
  }
}
