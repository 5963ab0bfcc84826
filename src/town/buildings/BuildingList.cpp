#include "town/buildings/BuildingList.h"

#include "collections/details/ExhibitPage.h"
#include "collections/details/UIOfferButton.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingData.h"

namespace {

Exhibit ExhibitOf(const BuildingData& building) {
  return {.id = building.uniqueID(), .name = building.nameObject(), .figure = building.data->figure, .colours = Elements::Water};
}

// Short enough for a card.
std::string LockHint(const DataBuilding& data) {
  constexpr const char* kWords[] = {"", "Castle", "Level", "Archers", "Wave"};
  return fmt::format("{} {}", kWords[static_cast<int>(data.lock)], data.param);
}

void ShowDetail(BuildingData& building, int slot) {
  ExhibitPage& page = *MenuListPanel::Get().exhibitPage;
  Exhibit exhibit = ExhibitOf(building);
  if (!building.IsUnLock()) exhibit.name += " - [Locked]";
  page.Show(exhibit);
  page.AddNote("icons/town", "What it does", building.data->detail);

  if (!building.IsUnLock()) {
    page.AddNote("icons/lock", "Locked", building.LockDescription());
  } else if (building.IsActive()) {
    page.AddNote("ui/tick-on", "In your town", "It stands on another place already.");
  } else {
    page.equipBTN->Offer("Equip", Tone::Green, "Build it here for free", [&building, slot] {
      MenuListPanel::Get().ClosePanel();
      BuildingCollectControl::Instance->AddBuildingToSlot(building, slot);
    });
  }
  building.ListWares(page);
}

}  // namespace

void CreateBuildingButton(int slot) {
  const auto& buildings = BuildingCollectControl::Instance->prefabBuildingList;
  MenuListPanel::Get().PrepareMenuListPanel("Building", [slot] { CreateBuildingButton(slot); });
  for (BuildingData* building : buildings) {
    auto& card =
        MenuListPanel::Get().CreateCard(ExhibitOf(*building), building->IsActive(), [building, slot] { ShowDetail(*building, slot); });
    if (!building->IsUnLock()) CardLooks::SetLock(card, LockHint(*building->data));
  }
  MenuListPanel::Get().OpenPanel();

  // One that can be built, else the next to open.
  const auto promise = [](const BuildingData* building) { return building->IsActive() ? 0 : building->IsUnLock() ? 2 : 1; };
  ShowDetail(**std::ranges::max_element(buildings, {}, promise), slot);
}

void PrepareBuildingList(BuildingData& building, std::string_view title) {
  MenuListPanel::Get().PrepareMenuListPanel(title, [&building] { building.Enter(); });
  MenuListPanel::Get().SetClickClearPanel([&building] { building.UnEquipBuilding(); }, "Remove");
}
