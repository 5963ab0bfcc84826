#include "town/archers/ArcherLabPanelControl.h"

#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/texts/ExtensionDescription.h"
#include "battle/phases/GameState.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/details/ExhibitPage.h"
#include "collections/details/UIOfferButton.h"
#include "collections/details/UnitStage.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "definitions/icons/IconChoice.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataManager.h"
#include "town/buildings/BuildingList.h"

namespace {

FB_ArcherLab& Record() { return SaveDataController::TemporarySave()->ArcherLab; }

Exhibit ExhibitOf(const ArrowData& arrow) {
  return {.id = arrow.arrowName,
          .name = arrow.arrowName,
          .description = "Now and then a town archer shoots this in place of a plain arrow.",
          .picture = IconChoice().IconFor(arrow.arrowName),
          .colours = ParseEnum<Elements>(arrow.chainElement).value_or(Elements::Physical)};
}

}  // namespace

// Archers who have joined since need their quivers filled too.
void ArcherLabPanelControl::OnCreate() {
  TownArchersCollectorControl::Instance->LevelChanged.Add(this, &ArcherLabPanelControl::EquipArrowWithoutSave);
  GameState::Instance->PlayingPhase.Add(this, &ArcherLabPanelControl::EquipArrowWithoutSave);
}

bool ArcherLabPanelControl::IsUnlockArrow(std::string_view id) const { return std::ranges::count(Record().UnlockArrows, id) > 0; }

const ArrowData* ArcherLabPanelControl::EquippedArrow() const {
  const auto found = std::ranges::find(arrowDataList, Record().Equip, &ArrowData::arrowName);
  return found == arrowDataList.end() ? nullptr : *found;
}

void ArcherLabPanelControl::ListWares(ExhibitPage& page) const {
  for (const ArrowData* arrow : arrowDataList)
    page.AddNote(ExhibitOf(*arrow).picture, arrow->arrowName, ExtensionDescription::ArrowEffect(*arrow));
}

bool ArcherLabPanelControl::Purchase(const ArrowData& arrow) {
  if (!IsActive() || IsUnlockArrow(arrow.arrowName) || !arrow.Purchase()) return false;
  Record().UnlockArrows.push_back(arrow.arrowName);
  return true;
}

void ArcherLabPanelControl::EquipArrow(const ArrowData& arrow) {
  if (IsUnlockArrow(arrow.arrowName)) SaveArrow(arrow.arrowName);
}

void ArcherLabPanelControl::SaveArrow(const std::string& name) {
  Record().Equip = name;
  EquipArrowWithoutSave();
  SaveDataManager::Instance->SaveSoon();
}

void ArcherLabPanelControl::EquipArrowWithoutSave() {
  if (!IsActive()) return;
  TownArchersCollectorControl& archers = *TownArchersCollectorControl::Instance;
  const ArrowData* equipped = EquippedArrow();
  if (!equipped) return archers.ResetModArrowTownArcher();
  archers.ModArrowTownArcher({equipped->modArrow, equipped->possibility, equipped->arrow.value, equipped->arrow.duration});
}

void ArcherLabPanelControl::OnUnEquip() {
  TownArchersCollectorControl::Instance->ResetModArrowTownArcher();
  MenuListPanel::Get().CloseIfOpen();
}

void ArcherLabPanelControl::OpenPanel() {
  if (!arrowDataList.empty()) CreateArrowButton(EquippedArrow() ? *EquippedArrow() : *arrowDataList.front());
}

void ArcherLabPanelControl::CreateArrowButton(const ArrowData& shown) {
  PrepareBuildingList(*this, "Archer Lab");
  for (const ArrowData* arrow : arrowDataList) {
    auto& card = MenuListPanel::Get().CreateCard(ExhibitOf(*arrow), arrow == EquippedArrow(), [this, arrow] { ShowDetail(*arrow); });
    if (!IsUnlockArrow(arrow->arrowName)) CardLooks::SetPrice(card, arrow->cost.costType, arrow->CostPurchase0().cost);
  }
  MenuListPanel::Get().OpenPanel();
  ShowDetail(shown);
}

void ArcherLabPanelControl::ShowDetail(const ArrowData& arrow) {
  ExhibitPage& page = *MenuListPanel::Get().exhibitPage;
  const Exhibit exhibit = ExhibitOf(arrow);
  page.Show(exhibit, &arrow == EquippedArrow() ? "Equipped" : "");
  page.AddNote(exhibit.picture, "What it does", ExtensionDescription::DetailArrowLab(arrow));

  if (&arrow == EquippedArrow()) {
    page.equipBTN->Offer("Unequip", Tone::Blue, "", [this, &arrow] {
      ResetArrow();
      CreateArrowButton(arrow);
    });
  } else if (IsUnlockArrow(arrow.arrowName)) {
    page.equipBTN->Offer("Equip", Tone::Green, "", [this, &arrow] {
      EquipArrow(arrow);
      CreateArrowButton(arrow);
      MenuListPanel::Get().exhibitPage->stage->Cheer();
    });
  } else {
    const Cost price = arrow.CostPurchase0();
    page.equipBTN->Sell("Buy", Tone::Gold, {price.costType, price.cost, ExtensionDescription::GetUnitToken(price)}, [this, &arrow] {
      UIPanelController::Instance->confirmPanel->SetConfirmPanel(this, "Purchase ?", "Are you sure ?", [this, &arrow] {
        if (Purchase(arrow)) CreateArrowButton(arrow);
      });
    });
  }
}
