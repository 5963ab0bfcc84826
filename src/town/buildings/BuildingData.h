#pragma once

#include <string>

#include "definitions/buildings/DataBuilding.h"
#include "engine/core/Component.h"

class BuildingSkeletonController;
class ButtonDynamic;
class ExhibitPage;

// A building of the town. There is one of each kind for the life of the scene; its object is active exactly while it stands on a place,
// battles included. A kind fills in the hooks, and gets a line in TownScenes.cpp:
//
//   AddBuilding<CraftPanelControl>(scene, "forge").panel = &AddForgePanel(scene.panels);
class BuildingData : public Component, public IIdentity {
 public:
  const DataBuilding* data = nullptr;
  Ref<BuildingSkeletonController> buildingSkeletonController;
  // The tile on the main screen, if it has one.
  Ref<ButtonDynamic> shortcut;

  const std::string& uniqueID() const override { return data->Id(); }
  const std::string& nameObject() const override { return data->buildingName; }
  bool IsActive() const { return object().IsActive(); }
  bool IsUnLock() const;
  std::string LockDescription() const { return data->lockDescription + std::to_string(data->param); }

  // The reason to build it: adds a note on each thing that it offers.
  virtual void ListWares(ExhibitPage& /*page*/) const {}

  // For the town, which has given it a place.
  void EquipBuilding();
  // Takes it out of the town: the action of the "Remove" button in its window.
  void UnEquipBuilding();
  // A tap on its door or on its shortcut.
  void Enter();

 protected:
  // It has been placed, by the player or by a load: read the document and begin to work.
  virtual void OnEquip() {}
  // Stop working and close the window. Before a load too, when the document is a new one already; so write nothing into it here.
  virtual void OnUnEquip() {}
  // After OnUnEquip, when it was the player who removed it.
  virtual void OnRemovedByPlayer() {}
  virtual void OpenPanel() {}
};
