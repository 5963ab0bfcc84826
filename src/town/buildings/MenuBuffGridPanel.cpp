#include "town/buildings/MenuBuffGridPanel.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/sound/SoundControl.h"
#include "app/texts/ExtensionDescription.h"
#include "app/widgets/UICardMenuGrid.h"
#include "collections/details/UIOfferButton.h"
#include "collections/unlocks/UIFilterLock.h"
#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/tween/Tween.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr size_t kCardsInRow = 4;
constexpr float kRowHeight = 254, kShelfBottom = 790;

// "+4 %"
std::string ValueAt(const DataBuildingPermanentBuff& steps, int level) {
  const float value = steps.addValue * static_cast<float>(level);
  // The chance of a critical hit is a percentage to begin with.
  const bool isPercent = steps.isPercent || steps.permanentAbility.modifyStatsType == ModifyStatsType::CriRate;
  return fmt::format("{}{}{}", value > 0 ? "+" : "", ExtensionDescription::General(value), isPercent ? "%" : "");
}

std::string LevelOf(const BuffOffer& offer) {
  return offer.cap > 0 ? fmt::format("Lv. {} / {}", offer.level, offer.cap) : fmt::format("Lv. {}", offer.level);
}

void AddDetail(MenuBuffGridPanel& panel, Object& window) {
  Image& page = Theme::AddCard(window, "Detail", {890, 130, 546, 544});
  Image& rays = Theme::AddIcon(page, "collection/rays", {273, 118}, 230);
  rays.color = Color::Hex(0xFFB52E);
  Tween::Rotate(rays, 360, 40).SetEase(Ease::Linear).Repeat(Tween::kForever).InRealTime();
  panel.icon = &Theme::AddIcon(page, {}, {273, 118}, 140);
  panel.nameText = &AddText(page, "", {20, 222, -20, 56}, Theme::kTitle.Sized(44));
  panel.detailText = &AddText(page, "", {20, 278, -20, 70}, Theme::kBody.Aligned(Align::Center));
  const Theme::Bar bar = Theme::AddBar(page, "Level", BarTone::Gold, {48, 356, 450, 38});
  panel.levelFill = &bar.fill;
  panel.levelText = &bar.text;
  panel.nowText = &Theme::AddFact(page, "Now", "icons/star", {48, 428, 215, 80});
  panel.nextText = &Theme::AddFact(page, "Next level", "icons/up", {283, 428, 215, 80});
  panel.nextText->style.color = Theme::kGain;
  panel.levelUpButton = &AddOfferButton(AddRow(window, "Buttons", {890, 694, 546, 96}), 546);
}

}  // namespace

bool BuffOffer::IsLocked() const { return lock && !PlayerUnlockUnit::Instance->IsUnlockLock(*lock); }

void MenuBuffGridPanel::OnStart() {
  CurrencyStorages::Instance->Changed.Add(this, [this] {
    if (IsActivePanel()) Refresh();
  });
}

void MenuBuffGridPanel::Show(BuffShop shop) {
  shop_ = std::move(shop);
  headText->text = shop_.title;
  wordsText->text = shop_.words;
  clearBTN->Visible(shop_.remove != nullptr);
  clearBTN->SetBTNAction(shop_.remove);

  const std::vector<BuffOffer> offers = shop_.offers();
  Extension::ClearCards(contentList->content->object());
  cardList.clear();
  for (const BuffOffer& offer : offers) CreateCard(offer);
  const auto unfinished = std::ranges::find_if(offers, [](const BuffOffer& offer) { return !offer.IsMax() && !offer.IsLocked(); });
  selectedID_ = unfinished != offers.end() ? unfinished->id : offers.empty() ? "" : offers.front().id;

  // The house takes the room that the cards leave.
  const float shelfHeight = 22 + kRowHeight * (offers.size() > kCardsInRow ? 2 : 1);
  const float room = kShelfBottom - shelfHeight - 70;
  shelf->Place({44, kShelfBottom - shelfHeight, 820, shelfHeight});
  house->Place({60, 52, room * 0.96f, room});
  wordsText->Place({86 + room * 0.96f, 60, 770 - room * 0.96f, room});
  house->SetVisible(static_cast<bool>(shop_.figure));
  if (shop_.figure && house->SetFigure(shop_.figure)) house->Loop("idle");

  Refresh();
  object().SetAsLastSibling();
  if (!IsActivePanel()) OpenPanel();
}

void MenuBuffGridPanel::CreateCard(const BuffOffer& offer) {
  UICardMenuGrid& card = Instantiate(AddGridCard, *contentList->content);
  const auto select = [this, id = offer.id] {
    selectedID_ = id;
    Refresh();
  };
  card.Init({.id = offer.id, .text = offer.name, .buttonAction = select});
  card.object().name = offer.name + " card";
  card.SetIcon(offer.icon);
  card.name_tmp->SetVisible(true);
  if (offer.IsLocked()) {
    AddFilterLock(card.object()).InitSet(card, *offer.lock, offer.name);
    card.level->SetVisible(false);
  }
  cardList.emplace_back(&card);
}

void MenuBuffGridPanel::Refresh() {
  if (!shop_.offers) return;
  for (const BuffOffer& offer : shop_.offers()) {
    for (const UICardMenuGrid* card : cardList) {
      if (card->uniqueID != offer.id) continue;
      card->level->text = offer.IsMax() ? "Max" : LevelOf(offer);
      card->myBtn()->SetImg(Theme::UnitCard(offer.IsMax() ? Tone::Gold : offer.level > 0 ? Tone::Teal : Tone::Blue));
      card->myBtn()->edge->SetVisible(offer.id == selectedID_);
    }
    if (offer.id == selectedID_) ShowDetail(offer);
  }
}

void MenuBuffGridPanel::ShowDetail(const BuffOffer& offer) {
  using ExtensionDescription::GetUnitToken;
  icon->sprite = offer.icon;
  nameText->text = offer.name;
  detailText->text = offer.detail;
  levelText->text = LevelOf(offer);
  levelFill->fill = offer.cap > 0 ? static_cast<float>(offer.level) / static_cast<float>(offer.cap) : offer.level > 0;
  nowText->text = offer.steps ? ValueAt(*offer.steps, offer.level) : "";
  nextText->text = offer.IsMax() ? "Max" : offer.steps ? ValueAt(*offer.steps, offer.level + 1) : "";

  const CostType currency = offer.price.costType;
  currencyIcon->sprite = CurrencyIcon(currency);
  currencyLeftText->text = shop_.balance ? shop_.balance() : GetUnitToken(CurrencyStorages::Instance->GetStructCurrency(currency));

  const std::string price = GetUnitToken(offer.price);
  if (!shop_.levelUp) {
    levelUpButton->Hide();
  } else if (offer.IsMax()) {
    levelUpButton->Refuse("Levelup", "Max");
  } else if (shop_.balance) {
    levelUpButton->Offer("Levelup", Tone::Gold, price, [this] { LevelUp(); });
  } else {
    levelUpButton->Sell("Levelup", Tone::Gold, {currency, offer.price.cost, price}, [this] { LevelUp(); });
  }
}

void MenuBuffGridPanel::LevelUp() {
  if (!shop_.levelUp(selectedID_)) return;
  SoundControl::PlayUI(&UISound::enhanceSuccess);
  Refresh();
  for (Object* changed : {&icon->object(), nowText->object().Parent()}) {
    Tween::StopAll(*changed);
    Tween::PunchScale(*changed, {0.2f, 0.2f}, 0.35f, 6).InRealTime();
  }
  if (!house->Data()) return;
  house->state.SetAnimation(0, "spell", false);
  house->state.AddAnimation(0, "idle", true, 0);
}

MenuBuffGridPanel& AddMenuBuffGridPanel(Object& canvas) {
  auto& panel = AddGroup(canvas, "Buff panel").object().Add<MenuBuffGridPanel>();
  panel.isResumeAble = true;
  Image& window = Theme::AddWindowFrame(panel, "", Box::Around({960, 576}, {1480, 830}));
  window.object().name = "Buff grid";
  panel.headText = &Theme::AddRibbon(window, "", Tone::Coral, {500, -34, 480, 76}).text;
  panel.headText->style.size = 44;
  panel.clearBTN = &Theme::AddButton(window, "Remove", Tone::Blue, {60, -40, 200, 62});

  panel.house = &AddWidget<SkeletonGraphic>(window, "House", {});
  panel.wordsText = &AddText(window, "", {}, Theme::kBody.Sized(28));
  panel.shelf = &Theme::AddWell(window, "Shelf", {44, 260, 820, 530});
  panel.contentList = &Theme::AddList(*panel.shelf, "Cards", {10, 0, -1, 0, Anchor::Stretch}, Flow::Grid, {20, 22});

  Image& purse = Theme::AddPlate(window, "Balance", {1060, 58, 220, 52});
  panel.currencyIcon = &Theme::AddIcon(purse, {}, {6, 26}, 72);
  panel.currencyLeftText = &AddText(purse, "", {44, 0, -12, 52}, Theme::kLabel.Sized(30));
  AddDetail(panel, window);
  return panel;
}
