#include "community/guild/screens/GuildPages.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/panels/UIPanelController.h"
#include "app/texts/ExtensionDescription.h"
#include "collections/details/UnitStage.h"
#include "community/guild/Guild.h"
#include "community/guild/GuildChampion.h"
#include "community/guild/GuildPower.h"
#include "community/guild/Guilds.h"
#include "community/guild/screens/ChampionCards.h"
#include "community/guild/screens/GuildHub.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/units/DataUnitTier.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/ItemButton.h"
#include "town/items/screens/UIItemDetailPanel.h"

namespace GuildPages {
namespace {

constexpr float kTop = 64;
constexpr Vec2 kPowerCard{490, 212};
constexpr Vec2 kChampionCard{320, kSize.y - kTop};

void AddPowerCard(Object& grid, const DataBuildingPermanentBuff& buff, const FB_Guild& guild, bool isJoined) {
  const int level = Guilds::BuffLevel(guild, buff.unitID);
  // At level 0 the card tells what the first level would bring.
  const std::string gain = ExtensionDescription::General(buff.addValue * static_cast<float>(std::max(level, 1)));
  const TextStyle effect = Theme::kBody.Sized(25).Aligned(Align::Left, VerticalAlign::Top);

  Image& card = Theme::AddCard(grid, buff.unitName, {0, 0, kPowerCard.x, kPowerCard.y});
  Theme::AddIcon(card, buff.GetIconAbility(), {72, 68}, 108);
  AddText(card, buff.unitName, {140, 12, -16, 46}, Theme::kHeading.Sized(34));
  AddText(card, fmt::format("+{}% {}", gain, buff.detail), {140, 56, -16, 70}, level > 0 ? effect.Colored(Theme::kGain) : effect);
  const Theme::Bar bar = Theme::AddBar(card, "Level", BarTone::Gold, {22, 146, isJoined ? 270.f : 446.f, 40});
  bar.fill.fill = static_cast<float>(level) / Guilds::CAP_LEVEL_BUFF;
  bar.text.text = fmt::format("Lv. {}", level);
  if (!isJoined) return;

  const bool isMax = level >= Guilds::CAP_LEVEL_BUFF;
  const bool canRaise = Guild::Instance->CheckIsGuildMaster() && guild.SkillPoint >= Guilds::kBuffCost;
  ButtonDynamic& raise = Theme::AddButton(card, "Level up", canRaise ? Tone::Green : Tone::Grey, {312, 134, 158, 62});
  raise.SetTextBTN(isMax ? "Max" : fmt::format("{} GP", Guilds::kBuffCost));
  raise.Interactable(!isMax);
  raise.SetBTNAction([&buff] { GuildPower::Instance->LevelUp(buff); });
}

void AddChampionSlotButton(Object& card, int slot, bool isMaster) {
  ButtonDynamic& button = Theme::AddPictureButton(card, "Set champion", {}, Box::Fill());
  Theme::AddIcon(button.object(), isMaster ? "icons/plus" : "icons/guild", {kChampionCard.x / 2, 270}, 130).alpha = isMaster ? 1 : 0.4f;
  AddText(button.object(), isMaster ? "Lend a hero" : "No champion", {0, 350, 0, 48}, Theme::kCaption.Sized(30).Aligned(Align::Center));
  button.SetBTNAction([slot] { GuildHub::Instance->championPick->ChampionSlotClick(slot); });
}

void AddChampionCard(Object& card, const PlayerUnitContainer& champion, bool isMaster) {
  constexpr Vec2 kStage{398, 664};
  constexpr float kScale = 0.78f;
  const DataUnitTier& hero = *DataUnitQuery::FindUnit(champion.ID, UnitType::Hero);
  Widget& frame = AddGroup(card, "Champion", Box::Around({kChampionCard.x / 2, kStage.y * kScale / 2 + 4}, kStage));
  frame.object().localScale = {kScale, kScale};
  AddUnitStage(frame, {}).Show(hero, champion.sharedLevel);
  AddText(card, hero.unitName, {10, 528, -10, isMaster ? 52.f : 130.f}, Theme::kTitle.Sized(34));

  Layout& gear = AddColumn(card, "Equipment", {14, 216, 108, 228}, 12, 1);
  for (const ItemContainer& item : GuildChampion::GearOf(champion)) {
    const std::optional<DataTypeEquipment> piece = EquipmentGenerate::GetEquipment(item);
    if (!piece) continue;
    ItemButton& button = AddItemButton(gear, {0, 0, 108, 108});
    button.AddEquipmentData(*piece, false);
    button.button->SetBTNAction([piece] { UIPanelController::Instance->uiItemDetailPanel->ShowNewDetailEquipment(*piece); });
  }
  if (!isMaster) return;
  Theme::AddButton(card, "Remove", Tone::Coral, {60, 586, 200, 62}).SetBTNAction([slot = champion.slot] {
    GuildChampion::RemoveChampion(slot);
  });
}

}  // namespace

void ShowPowers(Object& page, const FB_Guild& guild, bool isJoined) {
  const BuildScope building;
  Extension::ClearCards(page);
  AddText(page, "Each level of the guild brings one point.", {8, 0, 700, 50}, Theme::kCaption.Sized(28));
  Theme::AddPill(page, "Guild points", "icons/guild", {750, 4, 190, 44}).text = fmt::format("{} GP", guild.SkillPoint);
  Layout& grid = AddGrid(page, "Buffs", {0, kTop, kSize.x, kSize.y - kTop}, {14, 14});
  for (const DataBuildingPermanentBuff* buff : GuildPower::Buffs()) AddPowerCard(grid, *buff, guild, isJoined);
}

void ShowChampions(Object& page) {
  const BuildScope building;
  Extension::ClearCards(page);
  const bool isMaster = Guild::Instance->CheckIsGuildMaster();
  AddText(page,
          isMaster ? "A hero that you lend leaves your castle and fights on your members'."
                   : "Tap a hero's place on your castle to let a champion stand there.",
          {8, 0, 930, 50}, Theme::kCaption.Sized(28));
  Layout& row = AddRow(page, "Slots", {0, kTop, kSize.x, kChampionCard.y}, 18);
  const std::vector<PlayerUnitContainer> champions = GuildChampion::Champions();
  for (int slot = 0; slot < Guilds::MaxChampion; ++slot) {
    Image& card = Theme::AddWell(row, fmt::format("Champion {}", slot + 1), {0, 0, kChampionCard.x, kChampionCard.y});
    const PlayerUnitContainer* champion = GuildChampion::FindContainer(champions, slot);
    champion ? AddChampionCard(card, *champion, isMaster) : AddChampionSlotButton(card, slot, isMaster);
  }
}

}  // namespace GuildPages
