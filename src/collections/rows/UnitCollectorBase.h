#pragma once

#include <map>
#include <optional>
#include <string>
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

// One row of places on the castle, whatever stands on them. What the player has chosen is kept apart from who can stand where at the
// moment: deeds and formations only change the choice, and castle, buildings and abilities only open and close places. Settle() alone
// puts units up and takes them down, once all that belongs to one change has happened.
class UnitCollectorBase : public Component, public IUnitCollectorSlots {
 public:
  std::vector<Ref<UISlotbuttonUnitBase>> castleSlotButtons;  // one for every place, open or not
  int selectedSlot = 0;                                      // the one that the screens are about

  void OnCreate() override;

  int SlotLimit() const { return static_cast<int>(castleSlotButtons.size()); }
  int SlotCount() const override;
  void AddCastleSlot(bool /*isInit*/) override { AddUnitSlot(SlotType::Normal); }
  void RemoveCastleSlot() override { RemoveUnitSlot(SlotType::Normal); }
  void UpdateSlot(int castleLevel, bool isInit) override;

  // Opens the first closed place of that kind and gives its index; -1 when all are open.
  int AddUnitSlot(SlotType slotType);
  // Closes the last open one, whoever opened it: so the same places are open after a restart. UITeamFormat::Settle() has to follow.
  void RemoveUnitSlot(SlotType slotType);

  // For an open place.
  virtual PlaceHint HintFor(int index) const = 0;
  // Is there anybody for a free place, be he in reserve or on sale?
  virtual bool HasRecruit() const = 0;
  // How the thing with this id looks; none when the row does not know it.
  virtual std::optional<Exhibit> ExhibitOf(std::string_view id) const = 0;

  // The row's name in a formation.
  virtual std::string_view GroupName() const = 0;
  // Call for a newly loaded document, before its formation is imported: the row forgets what stood on it.
  void ForgetLineUp();
  // Fills the row of a new player.
  virtual void LoadOnSlots() {}
  virtual std::vector<ContainerTeamFormat> ExportTeamFormat() const;
  // Whom the lines would bring now, and in which form, if all places were open. Other fights ask this too.
  std::map<int, std::string> LineUpOf(const std::vector<ContainerTeamFormat>& units) const;
  // Chooses whom the lines name. Places without a line keep theirs, unless another line names them.
  void ImportTeamFormat(const std::vector<ContainerTeamFormat>& units);

  // Brings the castle in line with the choice: everybody stands once, on an open place. Who has just lost his place moves to the nearest
  // free one, or leaves with a notice and is back when his own opens again. With `isCard`, so does everybody whose place is closed.
  void Settle(bool isCard);
  // Only takes down and puts up, as far as the open places allow: for as long as somebody is missing who may lend a place.
  virtual void FollowChoice();

  // Where it stands, or kNotPlaced.
  int PlaceOf(std::string_view id) const;
  // Empties a place.
  void ClearOnSlot(int index);
  // Call after a change of the choice: settles the whole castle, and stores and saves the current formation.
  static void SaveFormat();

 protected:
  bool HasSlot(int index) const { return index >= 0 && index < SlotLimit(); }
  bool IsOpen(int index) const { return HasSlot(index) && castleSlotButtons[index]->IsUnlocked(); }
  // The tutorial decides whether it has something to say about this.
  static void SuggestTutorial(PhaseNavigator phase);

  // In place of whoever was chosen before, and of its family's other forms.
  void Choose(const std::string& id, int index);
  // Nobody shall stand there any more.
  virtual void Free(int index) { chosen_.erase(index); }

  // In which form the row takes what a formation names; empty when it doesn't.
  virtual std::string AdmittedForm(const std::string& id) const = 0;
  // Could it stand there, if the place were open and free?
  virtual bool IsWelcome(std::string_view /*id*/, int /*index*/) const { return true; }
  // Does the place take those whom the player chooses?
  virtual bool IsVacant(int index) const { return IsOpen(index); }
  // Whom Settle() has put there; empty for nobody.
  virtual std::string_view Occupant(int index) const = 0;
  virtual void Man(int index, const std::string& id) = 0;
  virtual void Vacate(int index) = 0;
  // Notes in the player's records where everything that he owns stands. So a place that closes while he is away is missed, too.
  virtual void RecordPlaces() const = 0;
  virtual int RecordedPlace(const std::string& id) const = 0;

  virtual void OnSlotTapped(int index) { selectedSlot = index; }
  virtual void AnnounceNewSlots(int count) = 0;
  static void Announce(int count, std::string_view kind, PhaseNavigator tutorial);

 private:
  bool MayStand(const std::string& id, int index) const { return IsVacant(index) && IsWelcome(id, index); }
  std::string_view Expected(int index) const;
  void FindNewPlace(int lost);

  std::map<int, std::string> chosen_;  // ids by place
};
