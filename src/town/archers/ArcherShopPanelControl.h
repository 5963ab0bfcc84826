#pragma once

#include <string>

#include "town/buildings/BuildingData.h"

struct SkinTownArcher;

// Sells skins for the town archers. They all wear the chosen one while the shop stands, and those of their level without it.
class ArcherShopPanelControl : public BuildingData {
 public:
  void OnCreate() override;

  void ListWares(ExhibitPage& page) const override;
  bool IsOwned(const std::string& skinName) const;
  // Tells the player what is missing.
  bool BuySkin(const SkinTownArcher& skin);
  // Only to one that is owned.
  void ChangeSkin(const std::string& skinName);

 protected:
  void OnEquip() override;
  void OnUnEquip() override;
  void OpenPanel() override;

 private:
  void DressArchers();
  void CreateSkinButton(const SkinTownArcher* shown);
  void CardClick(const SkinTownArcher& skin);

  // Empty while they wear the skins of their level.
  std::string currentSkin_;
};
