#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "collections/lists/Exhibit.h"
#include "collections/rows/IUnitCollectorSlots.h"
#include "collections/rows/UISlotbuttonUnitBase.h"
#include "definitions/types/Enums.h"
#include "player/units/ContainerTeamFormat.h"

// What a tap on a place would lead to.
enum class PlaceHint {
  None,
  Raise,  // the next level of its unit can be paid
  Fill,   // it is free, and there is something to put there
};

// One row of places on the castle, whatever stands on them: it opens and closes its places, knows which one the player is working on,
// and takes part in formations. What stands where is remembered by the current formation alone.
class UnitCollectorBase : public Component, public IUnitCollectorSlots {
 public:
  std::vector<Ref<UISlotbuttonUnitBase>> castleSlotButtons;  // one for every place, open or not
  int selectedSlot = 0;

  void OnCreate() override;

  int SlotLimit() const { return static_cast<int>(castleSlotButtons.size()); }
  int SlotCount() const override;
  void AddCastleSlot(bool isInit) override;
  void RemoveCastleSlot() override;
  void UpdateSlot(int castleLevel, bool isInit) override;

  // Opens the first closed place of that kind and gives its index; -1 when all are open.
  int AddUnitSlot(SlotType slotType);
  // Closes a place and sends away what stands on it, without storing that. An index outside the row is ignored.
  void RemoveUnitSlot(int index);

  // For an open place.
  virtual PlaceHint HintFor(int index) const = 0;
  // How the thing with this id looks; none when the row does not know it.
  virtual std::optional<Exhibit> ExhibitOf(std::string_view id) const = 0;

  // The row's name in a formation.
  virtual std::string_view GroupName() const = 0;
  // Call for a newly loaded document, before its formation is imported: the row forgets what stood on it.
  virtual void ForgetLineUp() = 0;
  // Fills the row of a new player.
  virtual void LoadOnSlots() {}
  virtual std::vector<ContainerTeamFormat> ExportTeamFormat() const = 0;
  // Places without a line stay as they are; one whose line names nothing that the player owns is emptied.
  virtual void ImportTeamFormat(const std::vector<ContainerTeamFormat>& units) = 0;

  // Call after a change of the line-up: stores it as the current formation and has it saved at once.
  void SaveFormat();

 protected:
  bool HasSlot(int index) const { return index >= 0 && index < SlotLimit(); }
  // The tutorial decides whether it has something to say about this.
  static void SuggestTutorial(PhaseNavigator phase);

  virtual void OnSlotTapped(int index) { selectedSlot = index; }
  virtual void OnSlotClosed(int index) = 0;
  virtual void AnnounceNewSlot() = 0;
};
