#include "town/archers/ArcherShopPanelControl.h"

#include <cctype>

#include "app/texts/ExtensionDescription.h"
#include "app/widgets/UISkeletonIcon.h"
#include "battle/units/CloneDataTownArcherUnit.h"
#include "battle/units/TownArcherSetSkin.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/details/ExhibitPage.h"
#include "collections/details/UICardAbilityButton.h"
#include "collections/details/UIOfferButton.h"
#include "collections/details/UnitStage.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/PlayerContainer.h"
#include "town/buildings/BuildingList.h"

namespace {

// The slot of the record of the skin that is worn.
constexpr int kWorn = 1;

TownArchersCollectorControl& Archers() { return *TownArchersCollectorControl::Instance; }

Exhibit ExhibitOf(const SkinTownArcher& skin) {
  Exhibit exhibit{.id = skin.skinName, .name = skin.skinName + " - Skin", .description = "New clothes for every archer on the wall."};
  for (char& letter : exhibit.name) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
  exhibit.LookLike(*Archers().dataPlayerTownArcher).skin = skin.skinSkeletonCall;
  return exhibit;
}

}  // namespace

// A new level dresses some of them in its own skin, and may bring a new archer.
void ArcherShopPanelControl::OnCreate() { Archers().LevelChanged.Add(this, &ArcherShopPanelControl::DressArchers); }

void ArcherShopPanelControl::OnEquip() {
  for (const std::string& skin : Archers().skinController->skins)
    PlayerContainer::Instance->AddPlayerContainer({skin}, UnitType::TownArcher);
  const std::string& chosen = SaveDataController::TemporarySave()->ArcherShop;
  if (IsOwned(chosen)) currentSkin_ = chosen;
  DressArchers();
}

void ArcherShopPanelControl::OnUnEquip() {
  currentSkin_.clear();
  Archers().skinController->Init(Archers().Level());
  MenuListPanel::Get().CloseIfOpen();
}

void ArcherShopPanelControl::ListWares(ExhibitPage& page) const {
  for (const SkinTownArcher& skin : Archers().skinController->GetDataSkins()) {
    const Exhibit exhibit = ExhibitOf(skin);
    UICardAbilityButton& note = page.AddNote({}, exhibit.name, exhibit.description);
    exhibit.ShowOn(AddSkeletonIcon(note.object(), Box::Around({66, 66}, {98, 98})), false);
  }
}

bool ArcherShopPanelControl::IsOwned(const std::string& skinName) const {
  return PlayerContainer::Instance->LoadPlayerContainer(skinName, UnitType::TownArcher);
}

bool ArcherShopPanelControl::BuySkin(const SkinTownArcher& skin) {
  if (IsOwned(skin.skinName) || !skin.cost.IsPayCost()) return false;
  PlayerContainer::Instance->AddPlayerContainer({skin.skinName}, UnitType::TownArcher);
  return true;
}

void ArcherShopPanelControl::ChangeSkin(const std::string& skinName) {
  if (!IsOwned(skinName)) return;
  currentSkin_ = skinName;
  DressArchers();

  PlayerContainer& owned = *PlayerContainer::Instance;
  for (PlayerUnitContainer& record : owned.townArcherContainer) record.slot = record.ID == skinName ? kWorn : kNotPlaced;
  owned.SavePlayerContainer(UnitType::TownArcher);
  SaveDataController::TemporarySave()->ArcherShop = skinName;
  SaveDataManager::Instance->SaveSoon();
}

void ArcherShopPanelControl::DressArchers() {
  if (currentSkin_.empty()) return;
  const std::vector<SkinTownArcher>& skins = Archers().skinController->GetDataSkins();
  const auto sold = std::ranges::find(skins, currentSkin_, &SkinTownArcher::skinName);
  for (CloneDataTownArcherUnit* archer : Archers().townArcherList)
    archer->TownArcherSetSkin()->ChangeSkinTo(sold != skins.end() ? sold->skinSkeletonCall : currentSkin_);
}

void ArcherShopPanelControl::OpenPanel() { CreateSkinButton(nullptr); }

void ArcherShopPanelControl::CreateSkinButton(const SkinTownArcher* shown) {
  const auto isPriced = [this](const SkinTownArcher* skin) { return !skin->isCost && !IsOwned(skin->skinName); };
  std::vector<const SkinTownArcher*> skins;
  for (const SkinTownArcher& skin : Archers().skinController->GetDataSkins())
    if (skin.skinName != "default") skins.push_back(&skin);
  // The player's own come first, the later name first; then those on sale, by name.
  std::ranges::sort(skins, {}, &SkinTownArcher::skinName);
  std::reverse(skins.begin(), std::ranges::stable_partition(skins, std::not_fn(isPriced)).begin());

  PrepareBuildingList(*this, "Archer Shop");
  for (const SkinTownArcher* skin : skins) {
    auto& card = MenuListPanel::Get().CreateCard(ExhibitOf(*skin), skin->skinName == currentSkin_, [this, skin] { CardClick(*skin); });
    if (isPriced(skin)) CardLooks::SetPrice(card, skin->cost.costType, skin->cost.cost);
  }
  MenuListPanel::Get().OpenPanel();
  if (shown || !skins.empty()) CardClick(shown ? *shown : *skins.front());
}

void ArcherShopPanelControl::CardClick(const SkinTownArcher& skin) {
  ExhibitPage& page = *MenuListPanel::Get().exhibitPage;
  const bool isWorn = skin.skinName == currentSkin_;
  page.Show(ExhibitOf(skin), isWorn ? "Equipped" : "");
  page.AddNote("abilities/atk_town", "Only for the looks", "They shoot as well as ever, and wear it for as long as the shop stands.");
  if (isWorn) return;

  if (IsOwned(skin.skinName)) {
    page.equipBTN->Offer("Equip", Tone::Green, "", [this, &skin] {
      ChangeSkin(skin.skinName);
      CreateSkinButton(&skin);
      MenuListPanel::Get().exhibitPage->stage->Cheer();
    });
  } else {
    page.equipBTN->Sell("Buy", Tone::Gold, {skin.cost.costType, skin.cost.cost, ExtensionDescription::GetUnitToken(skin.cost)},
                        [this, &skin] {
                          if (BuySkin(skin)) CreateSkinButton(&skin);
                        });
  }
}
