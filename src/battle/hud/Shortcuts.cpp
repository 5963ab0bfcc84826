#include "battle/hud/Shortcuts.h"

#include "app/Theme.h"
#include "app/scenes/CanvasOrder.h"
#include "app/scenes/MainScene.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/hud/T_MainGamePanel.h"
#include "battle/hud/UIFlowManager.h"
#include "battle/phases/GameState.h"
#include "player/document/SaveData.h"
#include "player/saving/SaveDataController.h"

namespace {

enum class Place { Row, Town, Corner, Edge, OverBattle, OverBattleAtCastle };

struct Tile {
  Shortcut shortcut;
  const char* name;
  const char* icon;
  Place place;
  std::optional<int> fromWave;
};

// From left to right, and from top to bottom.
constexpr Tile kTiles[] = {
    {Shortcut::Quests, "Quests", "icons/quests", Place::Row, 8},
    {Shortcut::Bag, "Bag", "icons/bag", Place::Row, std::nullopt},
    {Shortcut::Teams, "Teams", "icons/teams", Place::Row, 1},
    {Shortcut::Market, "Market", "icons/market", Place::Row, 6},
    {Shortcut::Ranks, "Ranks", "icons/cup", Place::Row, 10},
    {Shortcut::Guild, "Guild", "icons/guild", Place::Row, 15},
    {Shortcut::WorldBoss, "Boss", "icons/boss", Place::Row, 20},
    {Shortcut::WorldMap, "Map", "icons/map", Place::Row, std::nullopt},
    {Shortcut::Pvp, "PVP", "icons/pvp", Place::Row, std::nullopt},
    {Shortcut::Mail, "Mail", "icons/mail", Place::Corner, 3},
    {Shortcut::Settings, "Settings", "icons/gear", Place::Corner, 1},
    {Shortcut::Gifts, "Gifts", "icons/gift", Place::Edge, 2},
    {Shortcut::Homecoming, "Homecoming", "icons/town-inn", Place::Town, std::nullopt},
    {Shortcut::Gems, "Summon Gem", "icons/town-gems", Place::Town, std::nullopt},
    {Shortcut::Treasure, "Treasure", "icons/town-treasure", Place::Town, std::nullopt},
    {Shortcut::Power, "Power", "icons/town-power", Place::Town, std::nullopt},
    {Shortcut::Miner, "Miner", "icons/town-mine", Place::Town, 1},
    {Shortcut::Cheats, "Cheats", "icons/anvil", Place::Edge, 1},
    {Shortcut::Result, "Result", "collection/chart", Place::OverBattleAtCastle, 2},
    {Shortcut::AutoBattle, "Auto battle", "items/auto", Place::OverBattle, 1},
};
static_assert(std::size(kTiles) == static_cast<size_t>(Shortcut::Count), "a tile has no line here");

Object& AddNewTag(ButtonDynamic& tile) {
  Image& tag = Theme::AddSlab(tile.object(), "New tile", Tone::Coral, {-14, -12, 78, 34});
  AddText(tag, "NEW", {0, -2, 0, 34}, Theme::kLabel.Sized(24));
  tag.object().localRotation = -8;
  tag.sortingOrder = CanvasOrder::kHud + 1;
  tag.SetVisible(false);
  Theme::PopWhenShown(tag);
  return tag;
}

}  // namespace

void Shortcuts::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kShortcuts);
}

void Shortcuts::OnStart() {
  GameState::Instance->PreparePhase.Add(this, &Shortcuts::ShowNewTags);
  for (const auto& [shortcut, tag] : newTags) {
    const Ref<ButtonDynamic> tile = tiles.at(shortcut);
    tile->myBTN->onClick.Add(this, [this, tile, tag = tag] {
      if (!tag->IsActive()) return;
      tag->SetActive(false);
      Remember(*tile);
    });
  }
}

void Shortcuts::OnClodDataLoaded() {
  known_ = SaveData::KnownShortcuts.Get();
  if (!known_.empty()) return ShowNewTags();
  // Whoever is new to this device knows from another one what is out already. The last tiles come out a moment after the document.
  After(1, [this] {
    for (const auto& [shortcut, tag] : newTags)
      if (tiles.at(shortcut)->object().IsActive()) Remember(*tiles.at(shortcut));
    ShowNewTags();
  });
}

void Shortcuts::Remember(const ButtonDynamic& tile) {
  known_.push_back(tile.object().name);
  SaveData::KnownShortcuts.Set(known_);
}

void Shortcuts::ShowNewTags() {
  const FB_SaveData* document = SaveDataController::TemporarySave();
  if (known_.empty() || !document) return;
  for (const auto& [shortcut, tag] : newTags) {
    const auto opening = opensAtWave.find(shortcut);
    const bool isOpen = opening == opensAtWave.end() || document->Wave >= opening->second;
    tag->SetActive(isOpen && std::ranges::count(known_, tiles.at(shortcut)->object().name) == 0);
  }
}

void AddShortcutPlaces(const MainScene& scene) {
  Object& hud = *scene.hudParts.prepare;
  const std::map<Place, Layout*> rows = {
      {Place::Row, &AddRow(hud, "Shortcuts", {24, 948, 1100, 100, Anchor::BottomLeft}, 24)},
      {Place::Town, &AddRow(hud, "Town shortcuts", {800, 9, 440, 74, Anchor::TopRight}, 8, 1)},
      {Place::Corner, &AddRow(hud, "Corner shortcuts", {1503, 9, 400, 74, Anchor::TopRight}, 20, 1)},
      {Place::Edge, &AddColumn(hud, "Edge shortcuts", {1829, 105, 74, 300, Anchor::TopRight}, 22)},
      {Place::OverBattle, &AddRow(hud, "Battle shortcuts", {1596, 836, 300, 74, Anchor::BottomRight}, 20, 1)},
      {Place::OverBattleAtCastle, &AddRow(hud, "Castle shortcuts", {1502, 836, 300, 74, Anchor::BottomRight}, 20, 1)},
  };
  auto& shortcuts = scene.services.AddChild<Shortcuts>("Shortcuts");
  for (const Tile& tile : kTiles) {
    const bool isLarge = tile.place == Place::Row;
    const float side = isLarge ? 100 : 74;
    ButtonDynamic& button = Theme::AddTile(*rows.at(tile.place), tile.name, tile.icon, Tone::Cream, {0, 0, side, side}, isLarge);
    button.Visible(false);
    shortcuts.tiles[tile.shortcut] = &button;
    if (isLarge) shortcuts.newTags[tile.shortcut] = &AddNewTag(button);
  }
  // In the town a building stands there.
  scene.Get<T_MainGamePanel>().closeOnToTown.emplace_back(&rows.at(Place::OverBattleAtCastle)->object());
}

ButtonDynamic& AddShortcut(const MainScene& scene, Shortcut shortcut) {
  ButtonDynamic& button = *scene.Get<Shortcuts>().tiles.at(shortcut);
  const std::optional<int> fromWave = std::ranges::find(kTiles, shortcut, &Tile::shortcut)->fromWave;
  if (fromWave) scene.Get<UIFlowManager>().uiFlowEnables.push_back({&button.object(), *fromWave});
  return button;
}

UINotificationPoint& AddShortcutBadge(ButtonDynamic& tile) {
  UINotificationPoint& badge = Theme::AddBadge(tile.object(), {tile.myBTN->Size().x - 6, 8});
  // Over the next tile too.
  badge.myPanel->sortingOrder = CanvasOrder::kHud + 1;
  return badge;
}
