/*
 * Builds the castle's collection objects from the loaded CastleLayout. Each kind of place gets a
 * row object, and AddSlot gives that row one child per place, with a slot component and a button
 * that carries the marks and the touch area. Once all five rows stand, they get their hints and
 * are handed to the castle's level control and to the formation panel. The layout is local, so
 * whatever is needed later has to be passed on while building.
 */
#include "collections/CollectionScenes.h"

#include "collections/archers/TownArcherSkinController.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/castle/CastleSprite.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/formations/UIFormationCard.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/leaders/UILeaderSlot.h"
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
// A banner hangs down from its place, between two heroes whose areas reach over it.
constexpr Rect kBannerTouchArea{-0.32f, -0.85f, 0.64f, 0.95f};
// The draw order of the free marks, whatever the order of their own place; the base and the
// shutter use the place's order instead.
constexpr int kBeforeAllParts = 299;

// Any slot word other than "extra" and "special" counts as a normal slot.
SlotType SlotTypeOf(const CastlePlace& place) {
  return place.slot == "extra" ? SlotType::Extra : place.slot == "special" ? SlotType::Spacial : SlotType::Normal;
}

// Puts the button on the spot itself and the touch area on a child, because the area has its own
// shape and is handed to the button as a separate object. The floor and the shutter are made only
// if the place has them, while the plus sign is always made.
UISlotbuttonUnitBase& AddSlotButton(Object& spot, const CastlePlace& place) {
  const auto addMark = [&](const std::string& name, int order) {
    return &AddSprite(spot, "castle/" + name, {}, {SortingLayer::Unit, order}).object();
  };
  auto& button = spot.Add<UISlotbuttonUnitBase>();
  button.buttonIndex = place.index;
  button.slotType = SlotTypeOf(place);
  // A place without a shutter gets level 0 and, two lines on, no shutter mark.
  button.shutterLevel = place.shutter.value_or(0);
  if (!place.base.empty()) button.floor = addMark(place.base, place.order);
  if (place.shutter) button.shutter = addMark("shutter-" + place.kind, place.order);
  // A throne has a free mark of its own; every other place takes the one named after its kind,
  // such as "free-tower".
  button.plusSign = addMark("free-" + (place.base == "throne" ? place.base : place.kind), kBeforeAllParts);

  const bool isBanner = place.kind == "banner";
  auto& touch = spot.AddChild<Collider>(fmt::format("{} slot {}", place.kind, place.index), isBanner ? kBannerTouchArea : kTouchArea);
  // Banners get 11 and the rest 10, because the areas of the heroes beside a banner reach over it
  // and would otherwise compete for its tap on equal terms.
  touch.priority = kTouchPriority + (isBanner ? 1 : 0);
  touch.onTap.Add(&button, &UISlotbuttonUnitBase::Tap);
  button.touchArea = &touch.object();
  return button;
}

// Makes one place of a row: a child at the place's feet, the slot, and its button. The slot and
// the button are appended together, so the same position in slots and castleSlotButtons means the
// same place. The slot is returned so that a row can set what is special to its kind.
template <class Slot>
Slot& AddSlot(auto& row, const CastlePlace& place) {
  Object& spot = row.object().AddChild(fmt::format("Place {}", place.index), place.Feet());
  Slot& slot = spot.Add<Slot>();
  slot.sort = place.index;
  // Leader slots keep the drawOrder they were made with; all others are sorted by their place.
  if (place.kind != "leader") slot.drawOrder = place.order;
  slot.button = &AddSlotButton(spot, place);
  row.slots.push_back(&slot);
  row.castleSlotButtons.push_back(slot.button);
  return slot;
}

// Each slot also learns its column and row in the layout, which the other kinds of row do not
// store.
HeroCollectorControl& AddHeroRow(Object& castle, const CastleLayout& layout) {
  auto& row = castle.AddChild<HeroCollectorControl>("Heroes");
  for (const CastlePlace& place : layout.PlacesOf("hero")) AddSlot<UIHeroSlot>(row, place).maxtPos = {place.column, place.row};
  return row;
}

// Only the places marked "special" hold copies.
TowerCollectorControl& AddTowerRow(Object& castle, const CastleLayout& layout) {
  auto& row = castle.AddChild<TowerCollectorControl>("Towers");
  for (const CastlePlace& place : layout.PlacesOf("tower"))
    AddSlot<UITowerSlot>(row, place).holdsCopies = SlotTypeOf(place) == SlotType::Spacial;
  return row;
}

LeaderCollectorControl& AddLeaderRow(Object& castle, const CastleLayout& layout) {
  auto& row = castle.AddChild<LeaderCollectorControl>("Leaders");
  for (const CastlePlace& place : layout.PlacesOf("leader")) AddSlot<UILeaderSlot>(row, place);
  return row;
}

// Banners and flags differ only in the collector type, so both rows are built here with the same
// slot type.
template <class Row>
Row& AddOrnamentRow(Object& castle, std::string name, const std::vector<CastlePlace>& places) {
  auto& row = castle.AddChild<Row>(std::move(name));
  for (const CastlePlace& place : places) AddSlot<UIOrnamentSlot>(row, place);
  return row;
}

// Archers get no slots or buttons, only the list of positions that the collector fills as their
// level grows.
void AddTownArchers(Object& castle, const CastleLayout& layout) {
  auto& archers = castle.AddChild<TownArchersCollectorControl>("Town archers");
  archers.archerPositions = layout.PlacesOf("archer");
  const auto& definitions = ReadDataTownArcher::Instance().ArrayData();
  // Without a definition the collector stays, but has neither data nor a skin controller; its
  // ApplyLevel checks for both.
  if (definitions.empty()) return;
  archers.dataPlayerTownArcher = definitions.front();
  // Must follow the line above, since AddSkinController reads the skins from dataPlayerTownArcher.
  archers.skinController = &AddSkinController(archers);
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
  auto& leaders = AddLeaderRow(castle, layout);
  auto& banners = AddOrnamentRow<BannerCollectorControl>(castle, "Banners", layout.PlacesOf("banner"));
  auto& flags = AddOrnamentRow<FlagCollectorControl>(castle, "Flags", layout.PlacesOf("flag"));
  AddTownArchers(castle, layout);
  // Each mark lies on its own unit, clear of the face and of the neighbours.
  heroes.object().Add<PlaceHints>(heroes, Vec2{-0.3f, 0.27f});
  // The offset is counted from each place, so a row whose pictures change size or shape may need a
  // new one.
  towers.object().Add<PlaceHints>(towers, Vec2{-0.42f, 0.3f});
  leaders.object().Add<PlaceHints>(leaders, Vec2{-0.3f, 0.27f});
  banners.object().Add<PlaceHints>(banners, Vec2{0, -0.8f});
  flags.object().Add<PlaceHints>(flags, Vec2{0.25f, 0.55f});

  level.rows = {&heroes, &towers, &leaders, &banners, &flags};
  // The panel takes leaders before towers, the castle's level control towers before leaders. Keep
  // the two orders apart when a row is added.
  AddFormationPanel(canvas).rows = {&heroes, &leaders, &towers, &banners, &flags};
}
