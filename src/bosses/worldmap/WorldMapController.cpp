/*
 * Draws the map and makes it answer taps. AddWorldMapLands sorts the lands, gives each an island,
 * a sign and stepping stones to the next, and lays one large button over each zone. Signs of lands
 * and of zones are two separate layers, and ZoneCheck shows one of them according to the zoom. A
 * tap on a zone glides closer; a tap on a land glides there and then opens its details. When the
 * player's progress changes, each spot dresses itself anew as won or not won.
 */
#include "bosses/worldmap/WorldMapController.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <string>
#include <utility>

#include "app/Theme.h"
#include "app/sound/SoundControl.h"
#include "bosses/worldmap/CameraWorldMap.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "bosses/worldmap/UIDetailLand.h"
#include "bosses/worldmap/UIWorlMapController.h"
#include "definitions/lands/WorldMapLandData.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "engine/core/Time.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/WorldText.h"
#include "engine/input/Collider.h"
#include "engine/math/Numbers.h"
#include "engine/tween/Tween.h"

namespace {

using Lands = std::vector<const WorldMapLandData*>;

constexpr float kGlideSeconds = 0.3f;
// The smaller the percentage, the nearer the camera; WorldMapSystem uses 60 to show the whole map.
constexpr float kLandZoomPercent = 1, kZoneZoomPercent = 20;
// The islands are drawn small, and shown large.
constexpr float kIslandPixelsPerUnit = 46;
// Measured from the island's centre: 3 to either side, 2.4 up and 2.8 down. It reaches further
// down to take in the name plate, which hangs at -2.3 or -2.6.
constexpr Rect kIsland{-3, -2.8f, 6, 5.2f};
// Above everything of the castle, which lies under the sea while the map is open.
constexpr int kOverTheCastle = 1000;

// Reaches the edges of any view, with little waves that come and go.
class Sea : public Drawable {
 public:
  void Draw(Painter& painter) override {
    constexpr float kCell = 2.6f;
    const Rect view = Camera::Main->View();
    // One cell more on each side, because a wave can lie up to 0.46 of a cell away from its grid
    // point and would otherwise pop in at the edge.
    const Vec2 low = view.Min() - Vec2{kCell, kCell}, high = view.Max() + Vec2{kCell, kCell};
    painter.DrawQuad(water_, {{{low.x, high.y}, high, {high.x, low.y}, low}}, {});
    // Starting over each hour keeps the number small enough for a float to hold fine fractions of
    // a second.
    const auto now = static_cast<float>(std::fmod(Time::RealNow(), 3600));
    // Rows and columns count from the world's origin, not from the view, so the waves stay in
    // place while the camera moves. With low.y at -7, the first row is floor(-2.69) = -3, which
    // lies at -7.8.
    for (float row = std::floor(low.y / kCell); row * kCell < high.y; ++row) {
      for (float column = std::floor(low.x / kCell); column * kCell < high.x; ++column) {
        // A number that is fixed for each cell, such as 12.9 + 14.6 + 3.4 = 30.9 for row 1 and
        // column 2. It scatters the waves and shifts their rhythm without anything being stored.
        const float own = row * 12.9f + column * 7.3f + row * column * 1.7f, swell = now * 0.9f + own;
        const Vec2 place = Vec2{column + 0.4f * std::sin(own * 3) + 0.06f * std::cos(swell), row + 0.4f * std::cos(own * 5)} * kCell;
        // The opacity swings between 0.04 and 0.40, so a wave fades but never vanishes wholly.
        painter.Draw(wave_, Transform::Of(place, 0, {0.01f, 0.01f}), {1, 1, 1, 0.22f + 0.18f * std::sin(swell)});
      }
    }
  }

 private:
  Sprite water_{"map/sea"}, wave_{"map/wave"};
};

void Sway(Object& thing, Vec2 by, float seconds) {
  // Sets out from where the thing is now, so it must already be in its place.
  Tween::LocalMove(thing, thing.localPosition + by, seconds).SetEase(Ease::InOutSine).Repeat(Tween::kForever, true).InRealTime();
}

Collider& AddTapArea(Object& sign, Rect area) {
  auto& collider = sign.Add<Collider>(area);
  // One above the sea's collider, which spans the whole map and would otherwise compete for the
  // same taps.
  collider.priority = kOverTheCastle + 1;
  return collider;
}

SpriteRenderer& AddNamePlate(Object& sign, std::string name, Vec2 position, float scale) {
  SpriteRenderer& plate = AddSprite(sign, "map/plate", position);
  plate.object().localScale = {scale, scale};
  auto& label = plate.object().AddChild<WorldText>("Name");
  label.text = std::move(name);
  label.style = Theme::kLabel.Sized(46);
  label.pixelsPerUnit = 100;
  return plate;
}

UIBTNLandWorldMap& AddSpot(Object& islands, Object& signs, const WorldMapLandData& land) {
  Object& island = islands.AddChild(land.idPoint, land.mapPosition);
  auto& spot = island.Add<UIBTNLandWorldMap>(land);
  if (land.monster.worldBoss) AddSprite(island, "map/gloom", {}, {SortingLayer::Background, 1}).pixelsPerUnit = 10;
  AddSprite(island, land.picture).pixelsPerUnit = kIslandPixelsPerUnit;
  spot.flag = &AddSprite(island, "map/flag", {1.9f, 0.3f}).object();
  spot.swords = &AddSprite(island, "map/swords", {-2.2f, 1.9f}).object();
  Sway(*spot.swords, {0, 0.22f}, 0.9f);

  // The sign lies at the island's position but in another branch, so that ZoneCheck can hide names
  // and tap areas while the islands stay.
  Object& sign = signs.AddChild(land.namePoint, land.mapPosition);
  spot.plate = &AddNamePlate(sign, land.namePoint, {0, land.monster.worldBoss ? -2.6f : -2.3f}, 1);
  AddTapArea(sign, kIsland).onTap.Add(&spot, &UIBTNLandWorldMap::Visit);
  return spot;
}

void AddSteppingStones(Object& sea, UIBTNLandWorldMap& from, Vec2 to) {
  constexpr float kStride = 0.6f, kBend = 0.5f, kLongestWay = 300;
  const Vec2 start = from.mapLandData.mapPosition;
  // A way of 6.3 gives 10 steps and therefore 9 stones, as both ends stay free. Below 1.2 there is
  // none, and lands at the same place never reach the division below. Beyond 300 the count stops
  // growing and the stones lie further apart.
  const int stones = static_cast<int>(std::min(Distance(start, to), kLongestWay) / kStride);
  for (int stone = 1; stone < stones; ++stone) {
    const float share = static_cast<float>(stone) / static_cast<float>(stones);
    // One full turn of the sine bends the way to the right in its first half and to the left in
    // its second, by at most 0.5, and meets the straight line again at both ends.
    const Vec2 place = Lerp(start, to, share) + Vec2{kBend * std::sin(share * 6.28f), 0};
    from.steppingStones.emplace_back(&AddSprite(sea, "map/stone", place, {SortingLayer::Background, 2}));
  }
}

void AddZoneButton(Object& signs, MapZone zone, const Lands& lands) {
  // Needs at least one land, which holds because a zone's list is only created when a land is put
  // into it.
  Vec2 low = lands.front()->mapPosition, high = low;
  for (const WorldMapLandData* land : lands) {
    low = {std::min(low.x, land->mapPosition.x), std::min(low.y, land->mapPosition.y)};
    high = {std::max(high.x, land->mapPosition.x), std::max(high.y, land->mapPosition.y)};
  }
  // The names hang below the islands.
  low.y -= 1.2f;
  const Vec2 middle = (low + high) / 2;
  const std::string name = fmt::format("{}", zone);
  Object& sign = signs.AddChild(name + " zone", middle);
  // Positions here count from the middle of the zone, so subtracting it puts the plate right below
  // the zone's first land.
  AddNamePlate(sign, name, lands.front()->mapPosition - middle + Vec2{0, -2.4f}, 1.3f);
  // Adding an island's size leaves half an island around the outermost centres. A zone with a
  // single land still gets 6 by 6.4, the extra 1.2 being the room for names.
  AddTapArea(sign, Rect::Around({}, high - low + kIsland.Size())).onTap.Add([middle] {
    SoundControl::PlayUI(&UISound::useOther);
    CameraWorldMap::Instance->CameraSnapPos(middle, kGlideSeconds, kZoneZoomPercent);
  });
}

}  // namespace

void UIBTNLandWorldMap::Init() {
  const bool isConquered = PlayerMapProgress::Instance->IsLandConquered(mapLandData);
  plate->sprite = isConquered ? "map/plate-won" : "map/plate";
  flag->SetActive(isConquered);
  swords->SetActive(!isConquered);
  for (SpriteRenderer* stone : steppingStones) stone->sprite = isConquered ? "map/stone-won" : "map/stone";
}

void UIBTNLandWorldMap::Visit() const {
  UIDetailLand& details = *UIWorlMapController::Instance->uiDetailLand;
  // A second tap on the land already shown would only repeat the glide.
  if (details.IsOpening(mapLandData)) return;
  // The details open once the glide has ended. The callback refers to the land's data itself, not
  // to this spot.
  CameraWorldMap::Instance->CameraSnapPos(mapLandData.mapPosition, kGlideSeconds, kLandZoomPercent,
                                          [&details, &land = mapLandData] { details.OpenDetail(land); });
}

void WorldMapController::OnCreate() {
  Instance = this;
  PlayerMapProgress::Instance->Changed.Add(this, &WorldMapController::InitLand);
  InitLand();
}

void WorldMapController::InitLand() {
  for (UIBTNLandWorldMap* spot : spotsOnMap) spot->Init();
}

void WorldMapController::ZoneCheck(float zoom) {
  // At the cap itself the zones are already shown. The next line takes the opposite of this one,
  // so exactly one layer is active.
  land->SetActive(zoom < CameraWorldMap::overZoomCap);
  zone->SetActive(!land->IsActive());
}

bool WorldMapController::ShortcutSnapPoint(const WorldMapLandData& wanted) const {
  // Compares ids, not addresses. When nothing is found, the caller learns it from the result and
  // can show something else.
  const auto spot = std::ranges::find(spotsOnMap, wanted.idPoint, [](const UIBTNLandWorldMap* each) { return each->mapLandData.idPoint; });
  if (spot == spotsOnMap.end()) return false;
  (*spot)->Visit();
  return true;
}

WorldMapController& AddWorldMapLands(Object& root) {
  auto& map = root.AddChild<WorldMapController>("Map");
  Object& whole = map.object();
  whole.Add<SortingGroup>(Sorting{SortingLayer::Label, kOverTheCastle});
  Object& sea = whole.AddChild("Sea");
  sea.Add<Sea>().sorting.layer = SortingLayer::Background;
  // Catches taps that fall between the islands, so that they do not reach the castle beneath.
  sea.Add<Collider>(Rect::Around({}, {1000, 1000})).priority = kOverTheCastle;
  Object& islands = whole.AddChild("Islands");
  map.land = &whole.AddChild("Lands");
  map.zone = &whole.AddChild("Zones");

  Lands lands = DataWorldMapPoints::Instance().ArrayData();
  // The order of indexPoint is the order of the way: each land is joined to the one before it.
  std::ranges::sort(lands, {}, &WorldMapLandData::indexPoint);
  std::map<MapZone, Lands> zones;
  for (const WorldMapLandData* land : lands) {
    // Must come before the new spot is added, while back() is still the previous land. The stones
    // belong to that land and change with its conquest; the last land has none.
    if (!map.spotsOnMap.empty()) AddSteppingStones(sea, *map.spotsOnMap.back(), land->mapPosition);
    map.spotsOnMap.emplace_back(&AddSpot(islands, *map.land, *land));
    zones[land->zone].push_back(land);
  }
  for (const auto& [zone, members] : zones) AddZoneButton(*map.zone, zone, members);
  return map;
}
