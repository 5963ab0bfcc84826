#include "community/guild/screens/ChampionCards.h"

#include "app/Theme.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/UICardUnitMenuList.h"
#include "app/widgets/UIListView.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/unlocks/UIFilterLock.h"
#include "community/guild/Guild.h"
#include "community/guild/GuildChampion.h"
#include "community/guild/Guilds.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/units/DataUnitTier.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/equipment/UIEquipmentSlot.h"

namespace {

bool IsMaster() { return Guild::Instance && Guild::Instance->CheckIsGuildMaster(); }

Text& AddHeading(Object& list) { return AddText(list, "", {0, 0, 564, 40}, Theme::kHeading); }

void Dress(UICardUnitMenuList& card, const DataUnitTier& hero, int level) {
  CardLooks::SetColours(card, hero.unitElement);
  CardLooks::AddTierStars(card, hero.unitTier);
  card.SetLevelText(fmt::format("Lv. {}", level));
}

}  // namespace

void ChampionPick::ChampionSlotClick(int slot) {
  if (!IsMaster()) {
    Refuse(Guilds::kOnlyMaster);
    return;
  }
  OpenPanel();
  heroes->Refill("You have no hero to lend.", [this, slot](Object& cards) {
    const HeroCollectorControl& row = *HeroCollectorControl::Instance;
    std::vector<const DataUnitTier*> families = row.FirstForms();
    DataUnitQuery::SortOrderNameDataUnitTier(families);
    for (const DataUnitTier* first : families) {
      if (first->CurrentLevel() == 0) continue;
      const DataUnitTier& hero = row.CurrentForm(*first);
      UICardUnitMenuList& card = Instantiate(AddUnitCard, cards);
      card.object().name = hero.unitName + " card";
      card.filterLocker = &AddFilterLock(card.object());
      card.Init({.uniqueID = hero.unitID,
                 .text = hero.unitName,
                 .isUsed = row.CheckFamilyDeployed(hero) != nullptr,
                 .buttonAction = [this, &hero, slot] { PreSetChampion(hero, slot); },
                 .unitSkeletonAnimation = &hero});
      Dress(card, hero, row.FamilyLevel(hero));
      AddGroupEquipment(card.object(), &hero);
      ChampionCards::InitCheckChampion(card, hero);
    }
  });
}

void ChampionPick::PreSetChampion(const DataUnitTier& hero, int slot) {
  UIPanelController::Instance->confirmPanel->SetConfirmPanel(this, "Champion", "Do you want to set hero to champion?", [this, &hero, slot] {
    GuildChampion::SetChampion(hero, slot);
    ClosePanel();
  });
}

ChampionPick& AddChampionPick(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<ChampionPick>(canvas, "Champion", {1080, 680});
  AddText(window, "Who shall fight for the guild?", {52, 58, -52, 50}, Theme::kTitle.Sized(32));
  Theme::AddWell(window, "Shelf", {46, 118, 988, 520});
  panel.heroes = &Theme::AddListView(window, "Heroes to lend", {52, 120, 976, 516}, Flow::Grid);
  return panel;
}

namespace ChampionCards {

std::string CardID(const DataUnitTier& hero) { return "champion " + hero.unitID; }

void CreateChampionButtonForDeploy(MenuListPanel& list) {
  const std::vector<PlayerUnitContainer> champions = GuildChampion::Champions();
  if (champions.empty() || IsMaster()) return;
  list.CreateCustomCard(AddHeading).text = "Champion";
  for (const PlayerUnitContainer& champion : champions) {
    const DataUnitTier& hero = *DataUnitQuery::FindUnit(champion.ID, UnitType::Hero);
    UICardUnitMenuList& card =
        list.CreateCard({.uniqueID = CardID(hero),
                         .text = hero.unitName,
                         .isUsed = HeroCollectorControl::Instance->CheckFamilyDeployed(hero, true) != nullptr,
                         .buttonAction = [&hero, champion] { HeroCollectorControl::Instance->ShowChampionDetail(hero, champion); },
                         .unitSkeletonAnimation = &hero});
    card.object().name = hero.unitName + " champion";
    Dress(card, hero, champion.sharedLevel);
    const std::vector<ItemContainer> gear = GuildChampion::GearOf(champion);
    SetGroupEquipment(AddGroupEquipment(card.object()), EquipmentGenerate::PieceAmong(gear, EquipmentType::Weapon),
                      EquipmentGenerate::PieceAmong(gear, EquipmentType::Accessory));
  }
  list.CreateCustomCard(AddHeading).text = "Your heroes";
}

bool IsLentAway(const DataUnitTier& hero) { return IsMaster() && GuildChampion::CheckIsChampion(hero); }

void InitCheckChampion(UICardUnitMenuList& card, const DataUnitTier& hero) {
  if (!IsLentAway(hero)) return;
  card.SetLevelText("");
  CardLooks::SetLock(card, "Champion");
  card.myBtn()->SetBTNAction([] { Refuse(kIsLent); });
}

}  // namespace ChampionCards
