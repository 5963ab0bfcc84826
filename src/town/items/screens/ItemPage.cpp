#include "town/items/screens/ItemPage.h"

#include <algorithm>
#include <utility>

#include "app/helpers/ExtensionNumberFormat.h"
#include "app/texts/ExtensionDescription.h"
#include "definitions/units/DataUnit.h"
#include "engine/tween/Tween.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/equipment/EquipmentEnhancement.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/equipment/EquipmentManager.h"
#include "town/equipment/FixedStatsEquipment.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/TierGlow.h"

using namespace ExtensionEquipmentEnhancement;
using ExtensionNumberFormat::FormatValue;

namespace {

constexpr float kWidth = ItemPage::kSize.x;
constexpr float kLargestIcon = 300;

// Whatever equipment adds is in percent or in percent points.
std::string StatText(const ContainerValueOperate& stat) {
  const float value = ExtensionDescription::GetValueBuff(stat);
  return fmt::format("{}{}%", value > 0 ? "+" : "", ExtensionNumberFormat::FormatGrouped(value, 2));
}

std::string KindText(const DataTypeEquipment& equipment) {
  if (equipment.division == Division::All) return EnumName(equipment.equipmentType);
  return EnumName(equipment.division) + "'s weapon";
}

void AddShowcase(ItemPage& page) {
  page.showcase = &AddImage(page, {}, {0, 0, kWidth, 300});
  Widget& inside = AddGroup(*page.showcase, "Light", Box::Fill(10));
  inside.clips = true;
  page.glow = &AddWidget<TierGlow>(inside, "Glow", Box::Around({kWidth / 2 - 10, 140}, {680, 680}));
  page.glow->isTinted = false;
  page.icon = &Theme::AddIcon(*page.showcase, {}, {kWidth / 2, 150}, kLargestIcon);
  page.classImage = &AddImage(*page.showcase, {}, {14, 14, 72, 72, Anchor::TopLeft});
  page.tierText = &AddText(*page.classImage, "", Box::Fill(), Theme::kLabel.Sized(36));
  page.levelText =
      &AddText(*page.showcase, "", {kWidth - 204, 16, 180, 60, Anchor::TopRight}, Theme::kLabel.Sized(46).Aligned(Align::Right));
}

ItemPage::StatRow AddStatRow(Object& page) {
  Widget& row = AddGroup(page, "Stat", {0, 0, kWidth, 42});
  const TextStyle number = Theme::kHeading.Sized(26).Aligned(Align::Right);
  return {.row = &row,
          .icon = &Theme::AddIcon(row, {}, {22, 21}, 44),
          .arrow = &Theme::AddIcon(row, "collection/becomes", {364, 22}, 22),
          .name = &AddText(row, "", {52, 0, 190, 42}, Theme::kCaption.Sized(25).Colored(Theme::kBody.color)),
          .now = &AddText(row, "", {240, 0, 108, 42}, number),
          .next = &AddText(row, "", {380, 0, 110, 42}, number.Colored(Theme::kGain))};
}

void AddCostRow(ItemPage& page) {
  page.costRow = &Theme::AddWell(page, "Cost", {0, 0, kWidth, 52});
  page.materialIcon = &Theme::AddIcon(*page.costRow, {}, {26, 26}, 48);
  page.materialText = &AddText(*page.costRow, "", {50, 0, 216, 0}, Theme::kCaption);
  page.successRateText = &AddText(*page.costRow, "", {276, 0, -10, 0}, Theme::kCaption.Colored(Theme::kBody.color).Aligned(Align::Right));
}

void AddButtons(ItemPage& page) {
  page.tradeRow = &AddRow(page, "Trade", {0, 0, kWidth, 100}, 16, 0.5f);
  page.upgradeButton = &Theme::AddPriceButton(*page.tradeRow, "Enhance", Tone::Gold, {0, 0, 188, 84});
  page.sellButton = &Theme::AddPriceButton(*page.tradeRow, "Sell", Tone::Blue, {0, 0, 150, 84});
  page.disintegrateButton = &Theme::AddButton(*page.tradeRow, "Break", Tone::Violet, {0, 0, 120, 84});
  page.actionButton = &Theme::AddButton(page, "Action", Tone::Green, {0, 0, kWidth, 80});
  page.priceButton = &Theme::AddPriceButton(page, "Buy", Tone::Gold, {0, 0, kWidth, 92});
}

}  // namespace

void ItemPage::Show(const ItemLooks& looks, std::string corner) {
  const std::string tier = EnumName(looks.tier);
  SetVisible(true);
  showcase->sprite = "items/showcase-" + tier;
  glow->tier = looks.tier;
  icon->sprite = looks.LargeIcon();
  classImage->sprite = "items/tier-" + tier;
  tierText->text = tier;
  levelText->text = std::move(corner);
  headerText->text = looks.name;
  for (const StatRow& stat : stats) stat.row->SetVisible(false);
  costRow->SetVisible(false);
  tradeRow->SetVisible(false);
  for (const Ref<ButtonDynamic>& button : {upgradeButton, sellButton, disintegrateButton, actionButton, priceButton})
    button->Visible(false);
}

void ItemPage::ShowItem(const DataTypeItem& item, std::optional<int> amount) {
  Show(ItemLooks::Of(item), amount ? "× " + FormatValue(*amount) : "");
  kindText->text = EnumName(item.itemType);
  ShowRemark(ExtensionDescription::GetDetailItem(item));
  detailText->SetVisible(item.itemType != ItemType::Currency);
}

void ItemPage::ShowEquipment(const DataTypeEquipment& equipment) {
  Show(ItemLooks::Of(equipment), equipment.currentEnhance > 0 ? fmt::format("+{}", equipment.currentEnhance) : "");
  kindText->text = KindText(equipment);
  for (size_t index = 0; index < std::min(stats.size(), equipment.maxStats.size()); ++index) {
    const ContainerValueOperate& stat = equipment.maxStats[index];
    const Sprite sign = "items/stat-" + stat.statName();
    const StatRow& row = stats[index];
    row.row->SetVisible(true);
    row.icon->sprite = sign.Exists() ? sign : Sprite("elements/" + stat.statName());
    row.name->text = ExtensionDescription::GetDescriptionFromModType(stat.modifyStatsType);
    row.now->text.clear();
    row.arrow->SetVisible(false);
    row.next->text = StatText(stat);
    row.next->style.color = Theme::kGain;
  }
  detailText->text = equipment.itemAbility ? ExtensionDescription::DetailAbilityItem(*equipment.itemAbility) : "";
  detailText->style.color = Color::Hex(0xB8501C);
  detailText->SetVisible(equipment.itemAbility.has_value());
}

void ItemPage::ShowUpgrade(const DataTypeEquipment& equipment) {
  const ItemTier tier = equipment.itemTier;
  const int next = equipment.currentEnhance + 1;
  const bool isMax = next > FixedStatsEquipment::GetMaxEnhance(tier);
  const std::optional<ItemContainer> shards = isMax ? std::nullopt : GetCostMaterialEnhance(tier, next);
  costRow->SetVisible(true);
  successRateText->text = isMax ? "Max Level" : fmt::format("Success rate {}%", ExtensionDescription::General(SuccessRate(tier, next)));
  materialIcon->sprite = shards ? shards->ItemContainerToIcon().sprite : Sprite();
  materialText->text.clear();
  if (isMax) return;

  if (shards) {
    const int owned = InventoryItemSystem::Instance->GetAmountItem(shards->itemID);
    materialText->text = fmt::format("{} {} [{}]", shards->amount, shards->itemName, FormatValue(owned));
    materialText->style.color = owned >= shards->amount ? Theme::kGain : kLacking;
  }
  const DataTypeEquipment raised = EquipmentGenerate::GetEquipmentByTier(equipment.seedStat, next, tier);
  for (size_t index = 0; index < std::min(stats.size(), raised.maxStats.size()); ++index) {
    stats[index].now->text = std::exchange(stats[index].next->text, StatText(raised.maxStats[index]));
    stats[index].arrow->SetVisible(true);
  }
  const Cost cost = GetCostCurrencyEnhance(tier, next);
  const bool canPay = CurrencyStorages::Instance->CheckEnoughCurrency(cost.costType, cost.cost);
  tradeRow->SetVisible(true);
  upgradeButton->Visible(true);
  upgradeButton->subText->text = FormatValue(cost.cost);
  upgradeButton->subText->style.color = canPay ? Theme::kPaleGold : Theme::kTooDear;
  Theme::SetTone(*upgradeButton, canPay ? Tone::Gold : Tone::Grey);
}

void ItemPage::MarkIdleStats(const DataTypeEquipment& equipment, const DataUnit& unit) {
  for (size_t index = 0; index < std::min(stats.size(), equipment.maxStats.size()); ++index) {
    if (unit.CanUse(equipment.maxStats[index].modifyStatsType)) continue;
    const StatRow& row = stats[index];
    row.now->text.clear();
    row.arrow->SetVisible(false);
    row.next->text = "no use";
    row.next->style.color = kLacking;
  }
  if (equipment.itemAbility && !EquipmentUtility::IsOfUse(unit, *equipment.itemAbility)) detailText->text += " (no use)";
}

void ItemPage::ShowRemark(std::string remark) {
  detailText->text = std::move(remark);
  detailText->style.color = Theme::kBody.color;
  detailText->SetVisible(true);
}

void ItemPage::ShowSale(const Cost& price, bool canDisintegrate) {
  tradeRow->SetVisible(true);
  sellButton->Visible(true);
  sellButton->subText->text = FormatValue(price.cost);
  disintegrateButton->Visible(canDisintegrate);
}

void ItemPage::Cheer() {
  Tween::StopAll(icon->object());
  Tween::PunchScale(*icon, {0.3f, 0.3f}, 0.45f, 4, 0.3f).InRealTime();
  Image& ring = Theme::AddIcon(*glow, "effects/ring", glow->Size() / 2, 200);
  Tween::Scale(ring, {3, 3}, 0.5f).InRealTime();
  Tween::To(ring, ring.alpha, 0, 0.5f).InRealTime().OnComplete([&ring] { ring.object().Destroy(); });
}

void ItemPage::Shudder() {
  Tween::StopAll(icon->object());
  Tween::PunchRotation(*icon, 12, 0.45f, 14).InRealTime();
}

void ItemPage::Arrange() {
  float room = kSize.y;
  for (const Object* child : object().Children()) {
    if (child->IsActive() && child != &showcase->object()) room -= child->Get<Widget>()->Size().y + spacing.y;
  }
  const float side = std::min(room - 10, kLargestIcon);
  showcase->SetSize({kWidth, room});
  icon->SetSize({side, side});
  Layout::Arrange();
}

ItemPage& AddItemPage(Object& parent, Vec2 corner) {
  auto& page = AddWidget<ItemPage>(parent, "Item page", {corner.x, corner.y, kWidth, ItemPage::kSize.y});
  page.flow = Flow::Column;
  page.spacing = {0, 9};
  AddShowcase(page);
  Widget& header = AddGroup(page, "Header", {0, 0, kWidth, 48});
  page.headerText = &AddText(header, "", {0, 0, 284, 0}, Theme::kHeading.Sized(34));
  page.kindText = &AddText(header, "", {284, 4, 0, 0}, Theme::kCaption.Aligned(Align::Right));
  for (ItemPage::StatRow& stat : page.stats) stat = AddStatRow(page);
  page.detailText = &AddText(page, "", {0, 0, kWidth, 66}, Theme::kBody.Sized(24).Weighted(500));
  AddCostRow(page);
  AddButtons(page);
  page.SetVisible(false);
  return page;
}
