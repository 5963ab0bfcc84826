#include "pvp/units/PVPCloneCastle.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "battle/field/Battlefield.h"
#include "collections/castle/CastleSprite.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Text.h"
#include "pvp/battle/PVPField.h"
#include "pvp/battle/PVPGameController.h"
#include "pvp/battle/PVPManaController.h"
#include "pvp/rivals/PVPMatchMaking.h"

namespace {

// The castle that every player in the arena has built at least, with a floor for every hero.
CastleSprite& AddPicture(Object& parent, UnitTag side) {
  const CastleLayout layout = CastleLayout::Load();
  auto& picture = parent.AddChild("Castle picture", PVPField::PlaceOf(side, {})).Add<CastleSprite>(layout.parts);
  if (side == UnitTag::Enemy) picture.object().localScale.x = -1;
  picture.UpdateCastleSprite(PVPMatchMaking::kOpensAtCastleLevel, false);
  for (const CastlePlace& place : layout.PlacesOf("hero"))
    if (!place.base.empty()) AddSprite(picture.object(), "castle/" + place.base, place.Feet(), {SortingLayer::Unit, place.order - 1});
  // The towers have stayed at home.
  for (const CastlePlace& place : layout.PlacesOf("tower"))
    if (place.shutter) AddSprite(picture.object(), "castle/shutter-tower", place.Feet(), {SortingLayer::Unit, place.order});
  return picture;
}

}  // namespace

void PVPCastleUnit::OnCreate() {
  Fell.Add(this, [this] { PVPGameController::instance->EndBattle(unitTag() == UnitTag::Player); });
}

// Every point shows, since a few of them may decide.
void PVPCastleUnit::UpdateUIHealthBar() {
  CastleUnit::UpdateUIHealthBar();
  if (valueText) valueText->text = ExtensionNumberFormat::FormatGrouped(currentHealth);
}

void PVPCastleUnit::OnBlowSurvived(int /*damage*/) { PVPManaController::instance->OnDamaged(unitTag()); }

void AddPVPCastlePicture(Object& parent, CastleUnit& castle) {
  castle.Fell.Add(&AddPicture(parent, castle.unitTag()), &CastleSprite::ShowFall);
}

PVPCloneCastle& AddPVPCastle(Object& parent, UnitTag side) {
  const BuildScope building;
  auto& castle = parent.AddChild<PVPCloneCastle>(EnumName(side) + "Castle");
  auto& stats = castle.object().Add<PVPStatsCastleController>();
  auto& health = castle.object().Add<PVPCastleUnit>();
  AddCastleParts(stats, health, side, PVPField::kMiddle);
  AddPVPCastlePicture(parent, health);
  return castle;
}
