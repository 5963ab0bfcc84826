#pragma once

#include "app/panels/UIPanelBase.h"

class DataUnitTier;
class MenuListPanel;
class UICardUnitMenuList;
class UIListView;

// The master's heroes, to pick a champion from.
class ChampionPick : public UIPanelBase {
 public:
  Ref<UIListView> heroes;

  // Refuses all but the master.
  void ChampionSlotClick(int slot);

 private:
  void PreSetChampion(const DataUnitTier& hero, int slot);
};

ChampionPick& AddChampionPick(Object& canvas);

// Champions in the castle's list of heroes.
namespace ChampionCards {

inline constexpr std::string_view kIsLent = "This hero is already a champion.";

// So that a champion's card is not taken for that of the player's own hero.
std::string CardID(const DataUnitTier& hero);
// The champions that a member may place, under a heading of their own. The master gets none.
void CreateChampionButtonForDeploy(MenuListPanel& list);
// Whether the player, as the master, has lent this hero away.
bool IsLentAway(const DataUnitTier& hero);
// Locks the card of such a hero.
void InitCheckChampion(UICardUnitMenuList& card, const DataUnitTier& hero);

}  // namespace ChampionCards
