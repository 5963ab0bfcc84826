#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "app/panels/UIPanelBase.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"
#include "player/units/ContainerTeamFormat.h"

class UIFormationCard;
class UnitCollectorBase;

// The keeper of the formations, and the panel with the three that the player saves and loads by hand. A fourth, the current one, mirrors
// the castle at all times and is what puts everybody back on their places when a document is loaded.
class UITeamFormat : public UIPanelBase, public IFetchData {
 public:
  static inline Ref<UITeamFormat> Instance;
  // Other players' games read formations by these keys.
  static constexpr std::array<std::string_view, 3> keys = {"FSlot1", "FSlot2", "FSlot3"};
  static constexpr std::string_view CurrentFormatKey = "current";

  std::vector<Ref<UnitCollectorBase>> rows;  // in the order in which they are filled
  std::vector<Ref<UIFormationCard>> formations;

  void OnCreate() override;
  void OnClodDataLoaded() override;

  // Does everybody stand where the document in force has them?
  bool IsLoaded() const { return document_.Get() && !loading_; }

  // The end of every change of the line-up, of the places, or of what the player owns: all rows follow, and the result is stored. Battles
  // are sat out; the prepare phase that follows comes here again.
  void Settle();
  // Does nothing while the rows don't show the document in force yet: that would store a half-empty castle.
  void SaveCurrentFormat();
  // By the index of the card.
  void SaveFormation(int index);
  void LoadFormation(int index);
  // What a card holds for a row; null when nothing was saved.
  const ContainerTeamFormatGroup* FindGroup(std::string_view key, std::string_view rowName) const;

  void OnClickTeamFormat();
  void OpenPanel() override;
  // Shows this card's buttons and hides those of the others.
  void FormationCallback(const UIFormationCard* card);

 private:
  Routine LoadUnit();
  void SettleRows(bool isCard);
  void LoadCurrentFormat(UnitCollectorBase& row);
  void Store(std::string_view key);

  std::vector<ContainerTeamFormatGroup> groups_;
  DocumentLink document_;
  RoutineHandle loadRoutine_;
  bool loading_ = false;
  bool isNewPlayer_ = false;
};
