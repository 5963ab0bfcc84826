#include "town/items/screens/UIInventoryPanel.h"

#include <map>
#include <tuple>
#include <utility>

#include "app/theme/Pieces.h"
#include "app/widgets/UIListView.h"
#include "collections/upgrades/Growth.h"
#include "definitions/stores/ReadItemData.h"
#include "engine/math/Numbers.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SessionSystem.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/equipment/EquipmentManager.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemButton.h"
#include "town/items/screens/InventoryPanelControl.h"
#include "town/items/screens/ItemPage.h"

namespace {

struct Filter {
  const char* name;
  ItemTier tier;
  Tone tone;
  Color tint{};
};
constexpr Filter kFilters[] = {{"All", ItemTier::None, Tone::Teal}, {"S", ItemTier::S, Tone::Gold},
                               {"A", ItemTier::A, Tone::Violet},    {"B", ItemTier::B, Tone::Blue},
                               {"C", ItemTier::C, Tone::Green},     {"D", ItemTier::D, Tone::Cream, Color::Hex(0xC49C84)}};

// The tabs reach under the window, from where the chosen one is pulled out.
void AddFilters(UIInventoryPanel& panel, Object& window) {
  Widget& strip = AddGroup(window, "Filters", {-143, 50, 140, 680});
  strip.clips = true;
  for (const Filter& filter : kFilters) {
    const auto index = static_cast<int>(panel.buttonFilters.size());
    ButtonDynamic& tab = Theme::AddButton(strip, filter.name, filter.tone, {62, 20 + 108 * static_cast<float>(index), 170, 88});
    tab.SetImgColor(filter.tint);
    tab.text->Place({6, 0, 70, 80});
    tab.text->style = Theme::kLabel.Sized(34);
    tab.edge = &Theme::AddPiece(tab.object(), "Chosen", "ui/unit-card-chosen", Box::Fill());
    tab.SetBTNAction([&panel, index] { panel.SetFilter(index); });
    panel.buttonFilters.emplace_back(&tab);
  }
}

// For a place: pieces that nobody wears come first, and what does the most for the wearer in front.
void SortForWearer(std::vector<ItemContainer>& pieces, const DataUnit& wearer) {
  std::vector<std::pair<std::tuple<bool, float, int, int>, ItemContainer>> ranked;
  for (const ItemContainer& piece : pieces) {
    const float gain = Growth::ByWearing(EquipmentGenerate::GetEquipment(piece).value(), wearer);
    ranked.push_back({{!piece.EquippedBy.empty(), -gain, -static_cast<int>(piece.ItemTier), -piece.currentEnhance}, piece});
  }
  std::ranges::stable_sort(ranked, {}, [](const auto& entry) { return entry.first; });
  std::ranges::transform(ranked, pieces.begin(), [](const auto& entry) { return entry.second; });
}

}  // namespace

void UIInventoryPanel::OpenPanel() {
  wearer_ = nullptr;
  Open();
}

void UIInventoryPanel::OpenForPlace(const DataUnit& wearer, EquipmentType place) {
  wearer_ = &wearer;
  place_ = place;
  Open();
}

void UIInventoryPanel::Open() {
  object().SetAsLastSibling();
  UIPanelBase::OpenPanel();
  SetFilter(lastFilter_);
}

void UIInventoryPanel::ClosePanel() {
  list->Refill("", [](Object&) {});
  itemButtonList_.clear();
  marked_.clear();
  page->SetVisible(false);
  UIPanelBase::ClosePanel();
}

// Things are sold and spent in here, so it asks every time.
void UIInventoryPanel::SessionCheck() { CloudControl::Instance->IsSessionCheckCloud(SessionSystem::NewDevice, {}, true); }

void UIInventoryPanel::SetFilter(int filter) {
  lastFilter_ = filter;
  for (size_t index = 0; index < buttonFilters.size(); ++index) buttonFilters[index]->SetButtonEffect(std::cmp_equal(index, filter));
  itemButtonList_.clear();
  RefreshInventory();
  list->ScrollToStart();
  ChooseNext();
}

std::vector<ItemContainer> UIInventoryPanel::ListedEntries() const {
  std::vector<ItemContainer> entries = InventoryItemSystem::Instance->ItemsNewSort();
  if (!wearer_) return entries;
  std::erase_if(entries, [this](const ItemContainer& entry) {
    const std::optional<DataTypeEquipment> piece = EquipmentGenerate::GetEquipment(entry);
    return !piece || !Passes(*piece);
  });
  SortForWearer(entries, *wearer_);
  return entries;
}

// Nothing changes its place while it is looked at, and what comes in stands in front. So when something goes, the next one moves up.
void UIInventoryPanel::RefreshInventory() {
  const std::vector<Cell> before = std::exchange(itemButtonList_, {});
  std::map<std::string_view, std::ptrdiff_t> places;
  for (size_t place = 0; place < before.size(); ++place) places.try_emplace(before[place].itemID, place);
  const auto placeBefore = [&](std::string_view itemID) {
    const auto found = places.find(itemID);
    return found == places.end() ? -1 : found->second;
  };
  std::vector<ItemContainer> entries = ListedEntries();
  std::ranges::stable_sort(entries, {}, [&](const ItemContainer& entry) { return placeBefore(entry.itemID); });
  list->Refill("Nothing here yet. Elites and bosses drop loot!", [&](Object& grid) {
    if (!wearer_) AddItems(grid, entries);
    AddEquipment(grid, entries);
  });

  const auto isChosen = [](const Cell& cell) { return InventoryPanelControl::Instance->IsSelected(cell.itemID, cell.enhance); };
  const auto chosen = std::ranges::find_if(before, isChosen);
  const auto stoodThereOrBehind = [&](const Cell& cell) { return placeBefore(cell.itemID) >= chosen - before.begin(); };
  next_ = chosen == before.end() ? 0 : std::ranges::find_if(itemButtonList_, stoodThereOrBehind) - itemButtonList_.begin();
  ShowMarks();
  ShowCapacityText();
}

void UIInventoryPanel::ChooseNext() {
  if (itemButtonList_.empty()) return page->SetVisible(false);
  const Ref<ButtonDynamic> cell = itemButtonList_[std::min(next_, itemButtonList_.size() - 1)].button->button;
  cell->InvokeBTN();
  list->list->Reveal(*cell->myBTN);
}

// What has been on the screen is no longer new, though its mark stays until it is tapped or the bag is closed.
void UIInventoryPanel::OnUpdate() {
  if (!IsActivePanel()) return;
  // Once for all cells: each that is asked for its place on the screen lays out the whole grid again.
  ScrollList& shelf = *list->list;
  shelf.Arrange();
  const Vec2 scrolled = shelf.content->object().localPosition;
  bool hasSeenAny = false;
  for (const Cell& cell : itemButtonList_) {
    const Vec2 place = cell.button->object().localPosition + scrolled;
    if (!marked_.contains(cell.itemID) || place.y < 0 || place.y > shelf.Size().y) continue;
    hasSeenAny |= InventoryItemSystem::Instance->RemoveNewItem(cell.itemID);
  }
  if (hasSeenAny) InventoryPanelControl::Instance->ShowInventoryButton();
}

bool UIInventoryPanel::Passes(ItemTier tier) const { return lastFilter_ == 0 || kFilters[lastFilter_].tier == tier; }

bool UIInventoryPanel::Passes(const DataTypeEquipment& piece) const {
  if (wearer_ && (piece.equipmentType != place_ || !EquipmentUtility::Fits(*wearer_, piece))) return false;
  return Passes(piece.itemTier);
}

void UIInventoryPanel::AddItems(Object& grid, const std::vector<ItemContainer>& entries) {
  for (const ItemContainer& entry : entries) {
    const std::optional<DataTypeItem> item = ReadItemData::Instance().GetDataItem(entry.itemID);
    if (!item || !Passes(item->itemTier)) continue;
    AddCell(grid, entry, [item] { InventoryPanelControl::Instance->DisplayItemDetail(*item); }).AddItemData(*item, entry.amount);
  }
}

void UIInventoryPanel::AddEquipment(Object& grid, const std::vector<ItemContainer>& entries) {
  for (const ItemContainer& entry : entries) {
    const std::optional<DataTypeEquipment> piece = EquipmentGenerate::GetEquipment(entry);
    if (!piece || !Passes(*piece)) continue;
    AddCell(grid, entry, [piece] { InventoryPanelControl::Instance->DisplayEquipmentDetail(*piece); }).AddEquipmentData(*piece, true);
  }
}

ItemButton& UIInventoryPanel::AddCell(Object& grid, const ItemContainer& entry, std::function<void()> display) {
  ItemButton& cell = AddItemButton(grid, {0, 0, 140, 140});
  cell.button->SetBTNAction([this, display = std::move(display), itemID = entry.itemID] {
    display();
    marked_.erase(itemID);
    ShowMarks();
  });
  if (InventoryItemSystem::Instance->IsNewItem(entry.itemID)) marked_.insert(entry.itemID);
  itemButtonList_.push_back({&cell, entry.itemID, entry.currentEnhance});
  return cell;
}

void UIInventoryPanel::ShowMarks() {
  for (const Cell& cell : itemButtonList_) {
    cell.button->SetNewItem(marked_.contains(cell.itemID));
    cell.button->SetChosen(InventoryPanelControl::Instance->IsSelected(cell.itemID, cell.enhance));
  }
}

void UIInventoryPanel::ShowCapacityText() {
  const InventoryItemSystem& inventory = *InventoryItemSystem::Instance;
  const int count = inventory.ContEquipments();
  capacityText->text = fmt::format("Equipment capacity {}/{}", count, InventoryItemSystem::MAX_INVENTORY);
  capacityText->style.color = inventory.InventoryCapacityLeft() <= 1 ? kLacking : Theme::kBody.color;
  capacityFill->fill = Clamp01(static_cast<float>(count) / InventoryItemSystem::MAX_INVENTORY);
  inventoryFullPanel->SetActive(inventory.IsMaxInventory());
}

UIInventoryPanel& AddInventoryPanel(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<UIInventoryPanel>(canvas, "Bag", {1480, 840});
  panel.showsPurse = true;
  AddFilters(panel, window);
  // Below the close button and the ribbon.
  Widget& inside = AddGroup(window, "Inside");
  inside.object().SetAsFirstSibling();

  panel.list = &Theme::AddListView(Theme::AddWell(inside, "Shelf", {42, 56, 872, 670}), "Items", Box::Fill(), Flow::Grid, {26, 30});
  panel.list->list->content->padding = {32, 32};
  panel.capacityText = &AddText(inside, "", {50, 744, 370, 46}, Theme::kCaption);
  panel.capacityFill = &Theme::AddBar(inside, "Capacity", BarTone::Gold, {428, 748, 480, 38}).fill;
  Image& notice = Theme::AddSlab(inside, "Full", Tone::Coral, {424, 740, 488, 54});
  AddText(notice, "Full! New pieces turn into chests.", {12, 0, -12, 48}, Theme::kLabel.Sized(24));
  panel.inventoryFullPanel = &notice.object();

  panel.page = &AddItemPage(inside, {940, 56});
  return panel;
}
