#include "collections/CollectionScenes.h"

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleSprite.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/formations/UIFormationCard.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/rows/PlaceHints.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/stores/ReadDataTownArcher.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/input/Collider.h"

namespace {

// Round the feet. Neighbours overlap a little, and the nearer one takes the tap.
constexpr Rect kTouchArea{-0.7f, -0.15f, 1.4f, 1.3f};
// Between battles a tap means the place, not the fighter who stands on it.
constexpr int kTouchPriority = 10;
constexpr int kBeforeAllParts = 299;

SlotType SlotTypeOf(const CastlePlace& place) {
  return place.slot == "extra" ? SlotType::Extra : place.slot == "special" ? SlotType::Spacial : SlotType::Normal;
}

UISlotbuttonUnitBase& AddSlotButton(Object& spot, const CastlePlace& place) {
  const auto addMark = [&](const std::string& name, int order) {
    return &AddSprite(spot, "castle/" + name, {}, {SortingLayer::Unit, order}).object();
  };
  auto& button = spot.Add<UISlotbuttonUnitBase>();
  button.buttonIndex = place.index;
  button.slotType = SlotTypeOf(place);
  button.shutterLevel = place.shutter.value_or(0);
  if (!place.base.empty()) button.floor = addMark(place.base, place.order);
  if (place.shutter) button.shutter = addMark("shutter-" + place.kind, place.order);
  button.plusSign = addMark("free-" + (place.base == "throne" ? place.base : place.kind), kBeforeAllParts);

  auto& touch = spot.AddChild<Collider>(fmt::format("{} slot {}", place.kind, place.index), kTouchArea);
  touch.priority = kTouchPriority;
  touch.onTap.Add(&button, &UISlotbuttonUnitBase::Tap);
  button.touchArea = &touch.object();
  return button;
}

template <class Slot>
Slot& AddSlot(TierUnitCollector& row, const CastlePlace& place) {
  Object& spot = row.object().AddChild(fmt::format("Place {}", place.index), place.Feet());
  Slot& slot = spot.Add<Slot>();
  slot.sort = place.index;
  slot.drawOrder = place.order;
  slot.button = &AddSlotButton(spot, place);
  row.slots.push_back(&slot);
  row.castleSlotButtons.push_back(slot.button);
  return slot;
}

HeroCollectorControl& AddHeroRow(Object& castle, const CastleLayout& layout) {
  auto& row = castle.AddChild<HeroCollectorControl>("Heroes");
  for (const CastlePlace& place : layout.PlacesOf("hero")) AddSlot<UIHeroSlot>(row, place).maxtPos = {place.column, place.row};
  return row;
}

TowerCollectorControl& AddTowerRow(Object& castle, const CastleLayout& layout) {
  auto& row = castle.AddChild<TowerCollectorControl>("Towers");
  for (const CastlePlace& place : layout.PlacesOf("tower"))
    AddSlot<UITowerSlot>(row, place).holdsCopies = SlotTypeOf(place) == SlotType::Spacial;
  return row;
}

void AddTownArchers(Object& castle, const CastleLayout& layout) {
  auto& archers = castle.AddChild<TownArchersCollectorControl>("Town archers");
  archers.archerPositions = layout.PlacesOf("archer");
  const auto& definitions = ReadDataTownArcher::Instance().ArrayData();
  if (definitions.empty()) return Log::Error("{}: there is no town archer", ReadDataTownArcher::path);
  archers.dataPlayerTownArcher = definitions.front();
}

}  // namespace

void AddCastleCollections(Object& world, Object& canvas) {
  const BuildScope building;
  const CastleLayout layout = CastleLayout::Load();
  Object& castle = world.AddChild("Castle collections");

  auto& level = castle.Add<CastleUpgradeControl>();
  level.castleSprite = &castle.AddChild<CastleSprite>("Castle picture", layout.parts);
  auto& heroes = AddHeroRow(castle, layout);
  auto& towers = AddTowerRow(castle, layout);
  AddTownArchers(castle, layout);
  heroes.object().Add<PlaceHints>(heroes);
  towers.object().Add<PlaceHints>(towers);

  level.rows = {&heroes, &towers};
  AddFormationPanel(canvas).rows = {&heroes, &towers};
}
