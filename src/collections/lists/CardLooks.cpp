/*
 * Gives cards their common looks: element colours, price, tier stars, and the locked or new state.
 * The functions keep no state of their own and change just the card they are given. SetColours and
 * the locked look set the same button image, so whichever is called last wins.
 */
#include "collections/lists/CardLooks.h"

#include <array>

#include "app/Theme.h"
#include "app/texts/ExtensionDescription.h"
#include "app/widgets/UICardUnitMenuList.h"
#include "app/widgets/UISkeletonIcon.h"
#include "collections/unlocks/UIFilterLock.h"
#include "definitions/types/Identity.h"
#include "engine/figures/SkeletonGraphic.h"

namespace CardLooks {
namespace {

// In the order of the elements.
constexpr std::array kElementTones{Tone::Green, Tone::Coral, Tone::Blue, Tone::Teal, Tone::Gold, Tone::Violet};
constexpr Color kSilhouette = Color::Hex(0x6450A0);

// Figure and picture are both tinted, so it does not matter which of them the card shows.
void ShowAsLocked(UICardUnitMenuList& card) {
  card.myBtn()->SetImg(Theme::UnitCard(Tone::Grey));
  card.uiSkeletonIcon->skeletonGraphic->color = kSilhouette;
  card.uiSkeletonIcon->sprite->color = kSilhouette;
}

void AddNewTag(UICardUnitMenuList& card) {
  Image& tag = Theme::AddSlab(card.object(), "New", Tone::Coral, {98, -6, 84, 40});
  AddText(tag, "NEW", {0, 0, 84, 36}, Theme::kLabel.Sized(24));
}

}  // namespace

// The element's number is the index, and at() throws for one beyond the six tones.
void SetColours(UICardUnitMenuList& card, Elements element) {
  card.myBtn()->SetImg(Theme::UnitCard(kElementTones.at(static_cast<size_t>(element))));
}

// Any currency other than Crystal lands in the coin text.
void SetPrice(UICardUnitMenuList& card, CostType currency, int amount) {
  const std::string text = "Price : " + ExtensionDescription::GetUnitToken(currency, amount);
  currency == CostType::Crystal ? card.SetPriceCrystalText(text) : card.SetPriceCoinText(text);
}

// The stars advance by 25: a tier of value 3 puts them at x 28, 53 and 78.
void AddTierStars(UICardUnitMenuList& card, UnitTier tier) {
  for (int star = 0; star < static_cast<int>(tier); ++star)
    Theme::AddIcon(card.object(), "icons/star", {28, 28 + 25 * static_cast<float>(star)}, 38);
}

// InitSet has to come before IsLocked is asked. Something without a key that is not locked gets
// neither the grey look nor the tag.
bool SetFilterLock(UICardUnitMenuList& card, const IUnitLock& unitLock) {
  card.filterLocker->InitSet(card, unitLock, unitLock.nameObject());
  if (card.filterLocker->IsLocked()) {
    ShowAsLocked(card);
  } else if (!unitLock.LockKey().empty()) {
    AddNewTag(card);
  }
  return card.filterLocker->IsLocked();
}

void SetLock(UICardUnitMenuList& card, std::string_view hint) {
  card.filterLocker->object().SetActive(true);
  card.filterLocker->hint->text = hint;
  ShowAsLocked(card);
}

}  // namespace CardLooks
