#include "town/miner/UIIdleResource.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "app/widgets/UINotificationPoint.h"
#include "definitions/stores/ReadItemData.h"
#include "town/items/UIItemSlot.h"
#include "town/miner/MinerControl.h"

namespace {

void ShowAmount(UIItemSlot& slot, std::string_view id, int amount) {
  slot.object().SetActive(amount > 0);
  slot.Init(ItemContainer{.itemID = std::string(id), .amount = amount}.ItemContainerToIcon());
}

}  // namespace

void UIIdleResource::OnStart() {
  MinerControl::Instance->Changed.Add(this, &UIIdleResource::UpdatePanel);
  UpdatePanel();
}

void UIIdleResource::OpenPanel() {
  object().SetAsLastSibling();
  UIPanelBase::OpenPanel();
  UpdatePanel();
}

void UIIdleResource::UpdatePanel() {
  const MineStore store = MinerControl::Instance->Store();
  collectButton->Visible(!store.IsEmpty());
  collectButton->SetTextBTN(ExtensionNumberFormat::FormatValue(store.coins));
  notificationPoint->SetPoint((store.coins > 0) + (store.crystals > 0));
  if (!IsActivePanel()) return;
  ShowAmount(*coins, ReadItemData::ID_COIN, store.coins);
  ShowAmount(*crystals, ReadItemData::ID_CRYSTAL, store.crystals);
  limitText->text = fmt::format("Limit Coin {}\nLimit Crystal {}", MinerControl::Instance->Yield().CoinLimit(), MineYield::crystalLimit);
}

void UIIdleResource::ClaimResource() {
  ClosePanel();
  MinerControl::Instance->ClaimResource();
  IfPresent(&SoundControl::PlayUISound, Sound("coins"));
}

UIIdleResource& AddIdleResourcePanel(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<UIIdleResource>(canvas, "From the mine", {720, 540});
  panel.showsPurse = true;
  Image& well = Theme::AddWell(window, "Finds", {56, 76, 608, 216});
  Theme::AddIcon(well, "icons/worker-gold", {116, 104}, 200);
  Layout& finds = AddRow(well, "Amounts", {210, 0, 390, 216}, 24, 0.5f);
  panel.coins = &AddItemSlot(finds, {0, 0, 150, 150});
  panel.crystals = &AddItemSlot(finds, {0, 0, 150, 150});
  panel.limitText = &AddText(window, "", {56, 302, 608, 80}, Theme::kBody.Aligned(Align::Center));
  Theme::AddButton(window, "Claim", Tone::Gold, {210, 396, 300, 92}).SetBTNAction([&panel = panel] { panel.ClaimResource(); });
  return panel;
}
