#include "collections/rows/PlaceHints.h"

#include "battle/phases/GameState.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "collections/rows/TierUnitCollector.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/units/DataUnitTier.h"
#include "engine/draw/Painter.h"
#include "player/units/MyPurchasedController.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

// In units, from the feet.
constexpr Vec2 kBesideHead{0.58f, 0.82f};
constexpr float kBob = 0.09f;
constexpr float kPixelsPerUnit = 100;

bool CanPay(int coins) { return CurrencyStorages::Instance && CurrencyStorages::Instance->Coin() >= coins; }

}  // namespace

PlaceHints::PlaceHints(TierUnitCollector& row) : row_(&row) { sorting.layer = SortingLayer::Label; }

PlaceHints::Hint PlaceHints::HintFor(const UIUnitSlot& slot) const {
  if (!GameState::Is(StateGame::PreparePhase) || !slot.button->IsUnlocked() || slot.isChampion || slot.holdsCopies) return Hint::None;
  if (!slot.IsUse()) return HasRecruit() ? Hint::Fill : Hint::None;
  const int level = static_cast<int>(slot.Level());
  const bool canGrow = row_->CappedLevel(*slot.data, level + 1) > level;
  return canGrow && CanPay(FormulaCurrency::GetCostUpgradeUnit(row_->Kind(), level)) ? Hint::Raise : Hint::None;
}

bool PlaceHints::HasRecruit() const {
  const DataUnitTier* unit = MenuUnitPopupPanel::Suggest(*row_);
  return unit && !row_->CheckFamilyDeployed(*unit) && (unit->CurrentLevel() > 0 || CanPay(MyPurchasedController::UnitPricePurchase(*unit)));
}

void PlaceHints::Draw(Painter& painter) {
  const Vec2 bob{0, kBob * static_cast<float>(std::abs(std::sin(Time::RealNow() * 3.5)))};
  for (const UIUnitSlot* slot : row_->slots) {
    const Hint hint = HintFor(*slot);
    if (hint == Hint::None) continue;
    const Vec2 place = object().ToLocal(slot->object().Position()) + kBesideHead + bob;
    painter.Draw(hint == Hint::Raise ? raise_ : fill_, Transform::Of(place, 0, Vec2{1, 1} / kPixelsPerUnit));
  }
}
