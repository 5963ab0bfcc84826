#pragma once

#include "battle/units/CloneBase.h"

class DataPlayerHero;

// A hero on its place in the castle. It is built anew from its definition before and after every battle.
class CloneDataHeroUnit : public CloneBase {
 public:
  const DataPlayerHero* dataPlayerHero = nullptr;
  // Who it really is: a doppel borrows another definition for a while.
  const DataPlayerHero* dataPlayerHeroFirst = nullptr;

  // For a hero that is not the player's own.
  void WearForeignGear(std::vector<ItemContainer> gear);

  void OnStart() override;
  void OnPreparePhase() override { ReInit(); }
  void OnPlayingPhase() override { ReInit(); }
  void OnUpgradeUnit() override;

  UnitType GetUnitType() const override { return UnitType::Hero; }
  void Init(float level) override;
  void TransferRef() override;
  void RegisterDataCollect(::UnitTag unitTag) override;
  void InitSkillController(const std::vector<const DataAbility*>& abilities) override;

 private:
  void ReInit();
  void TakeForm();
  void GetReady();
  void SetVFXSkill();

  std::optional<std::vector<ItemContainer>> foreignGear_;
};
