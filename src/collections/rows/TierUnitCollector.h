#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "collections/rows/UIUnitSlot.h"
#include "collections/rows/UnitCollectorBase.h"
#include "definitions/types/Enums.h"

class DetailPanelBase;
struct PlayerUnitContainer;

// What keeps the player from buying a form, its price aside.
enum class PurchaseHindrance {
  None,
  Owned,
  Locked,    // its key is not earned yet
  Previous,  // the form before it is not owned, or the family has taken another way
  Level,     // the family's level is too low
};

// A row of fighters that come in families of forms: heroes, leaders or towers. Only one form of a family stands in a row, and all forms
// share one level. It also remembers which unit and which place its screens are about; the deeds are told whom they mean.
class TierUnitCollector : public UnitCollectorBase {
 public:
  std::vector<Ref<UIUnitSlot>> slots;
  Ref<DetailPanelBase> detailPanel;

  virtual UnitType Kind() const = 0;

  const DataUnitTier* Selected() const { return selected_; }
  // A unit of another kind selects nothing.
  void SelectedData(const DataUnitTier* data);

  // --- The collection window

  virtual std::string_view ListTitle() const = 0;
  // Opens the row's list, or builds it anew, with the page of the selected unit.
  void ShowLists();
  virtual void ShowUnitDetail(const DataUnitTier& unit);
  // Call after the player has placed or removed the selected unit.
  void RePanelAfterEquip();

  // Opens the family tree of the selected unit.
  void Promote();

  // --- Buying

  // The family levels from which its second and third form can be had.
  virtual std::span<const int> UnlockTiers() const = 0;
  int LevelNeededFor(const DataUnitTier& form) const;
  PurchaseHindrance Hindrance(const DataUnitTier& form) const;
  // The forms to which the player could promote the unit at once.
  std::vector<const DataUnitTier*> Promotions(const DataUnitTier& unit) const;
  // Pays for a first form or a promotion; false, and nothing changes, when it is hindered or too dear. A promotion takes the place of its
  // family, or else this one; a first form takes this place if it is empty.
  bool Purchase(const DataUnitTier& form, int index);

  // --- Who stands where

  bool IsSelectedSlotInUse() const { return HasSlot(selectedSlot) && slots[selectedSlot]->IsUse(); }
  // The place of exactly this form, or null.
  UIUnitSlot* GetMySlot(std::string_view unitID) const;
  bool CheckDeployed(const DataUnitTier& data) const;
  // The place of any form of its family, or null. The player's own and the guild's champions are counted apart.
  UIUnitSlot* CheckFamilyDeployed(const DataUnitTier& data, bool checkChampion = false) const;

  // Refuses, and tells the player why, when the unit may not stand there.
  bool Equip(const DataUnitTier& unit, int index);
  void RemoveUnitOnSlot(const DataUnitTier& unit);

  // --- Levels, each shared by the unit's family

  // Lower for units that neither hit nor summon; 0 is no cap.
  int LevelCapOf(const DataUnitTier& unit) const;
  int CappedLevel(const DataUnitTier& unit, int level) const;
  // Also of a form that is not owned; 1 when none of the family is.
  int FamilyLevel(const DataUnitTier& form) const;
  // Does the player own a unit of this row with that level, or a higher one?
  bool IsSomeUnitLevelMore(int lv) const;
  // False, and nothing is paid, when the unit is not owned or the coins don't suffice.
  bool LevelUp(const DataUnitTier& unit, int levels);
  // Sets the level for nothing.
  void JustLevelUp(const DataUnitTier& unit, int level);

  // --- Forms

  // One for each family that the game has for this row.
  virtual std::vector<const DataUnitTier*> FirstForms() const = 0;
  // The form that the lists show for this one's family: the first, unless the player owns another that the game still knows.
  const DataUnitTier& CurrentForm(const DataUnitTier& member) const;
  // Makes this form the one that the lists show for its family.
  void SavePromote(const DataUnitTier& data);

  int GetTotalPower() const;

  std::optional<Exhibit> ExhibitOf(std::string_view id) const override;
  PlaceHint HintFor(int index) const override;
  bool HasRecruit() const override { return Recruit() != nullptr; }

 protected:
  enum class Deed { Equip, Remove, LevelUp };

  virtual int PowerOf(const DataUnitTier& unit, int powerOfLevel) const = 0;
  virtual std::string HistoryLine(Deed deed, const DataUnitTier& unit, int level) const = 0;
  virtual void ReportLevelUp(int amount) = 0;
  virtual void ReportPurchase(bool isPromotion) = 0;
  // Why the unit may not stand on that place; empty when it may.
  virtual std::string_view Objection(const DataUnitTier& /*unit*/, int /*index*/) const { return {}; }
  // Tells the player about an objection.
  bool Accepts(const DataUnitTier& unit, int index) const;

  void OnSlotTapped(int index) override;
  std::string AdmittedForm(const std::string& id) const override;
  bool IsWelcome(std::string_view id, int index) const override;
  bool IsVacant(int index) const override { return IsOpen(index) && !slots[index]->isChampion; }
  std::string_view Occupant(int index) const override;
  void Man(int index, const std::string& id) override;
  void Vacate(int index) override { slots[index]->RemoveOldUnit(); }
  void RecordPlaces() const override;
  int RecordedPlace(const std::string& id) const override;

 private:
  // Null when it is not owned.
  PlayerUnitContainer* RecordOf(const DataUnitTier* unit) const;
  // A form with a lower cap than its family's level is brought down to it: a fighter reads its level from its record.
  void CapLevel(const DataUnitTier& unit);
  const DataUnitTier* Recruit() const;

  const DataUnitTier* selected_ = nullptr;
};
