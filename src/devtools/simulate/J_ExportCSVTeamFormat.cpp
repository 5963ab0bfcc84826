/*
 * Builds the player's team table as columns of strings, each starting with a heading, and joins
 * them row by row into CSV lines. Each column helper reads its own source, such as a collector
 * row, a shop, the running save or the battle history, and none of them changes what it reads.
 * SideBySide pads the columns to equal length, AddBestUnits then appends its rows below, and Write
 * checks the file name before handing everything to CSVWriter. The history export skips the
 * columns and sends its messages straight to Write.
 */
#include "devtools/simulate/J_ExportCSVTeamFormat.h"

#include <algorithm>

#include "collections/banners/BannerCollectorControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/lists/Exhibit.h"
#include "collections/towers/TowerCollectorControl.h"
#include "community/logs/HistoryPlayer.h"
#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "definitions/units/DataUnitTier.h"
#include "devtools/plots/CSVWriter.h"
#include "player/saving/SaveDataController.h"
#include "player/units/PlayerContainer.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buffs/PermanentStatsCollect.h"
#include "town/gems/SumonningGemStorePanelControl.h"
#include "town/treasures/TreasureBuilding.h"

namespace {

using CSVWriter::Cell;
using LogFile::Lines;

// Empty slots, and units for which the container of this row's kind has no record, are left out.
// The entries below them move up, so a line's position says nothing about the slot number.
Lines Fighters(const char* heading, const TierUnitCollector& row) {
  Lines column{heading};
  for (const UIUnitSlot* slot : row.slots) {
    const DataUnitTier* unit = slot->data;
    // The null test on the unit comes first, since an empty slot has no ID to look up. The level
    // comes from the player's container, the other figures from the unit's definition.
    if (const PlayerUnitContainer* owned = unit ? PlayerContainer::Instance->LoadPlayerContainer(unit->unitID, row.Kind()) : nullptr)
      column.push_back(fmt::format("{} {} {} [{}]", Cell(unit->unitName), unit->unitTier, unit->unitClass, owned->sharedLevel));
  }
  return column;
}

// Unlike Fighters, an unused slot keeps an empty cell here, so the position in the column still
// matches the slot.
Lines Ornaments(const char* heading, const OrnamentCollector& row) {
  Lines column{heading};
  for (const UIOrnamentSlot* slot : row.slots) column.push_back(slot->IsUse() ? Cell(slot->data->unitName) : "");
  return column;
}

// The first cell is blank because this column has no heading of its own. The coin and crystal sums
// come from currencyStack, not from the balance that can still be spent.
Lines Progress(const FB_SaveData& save) {
  const StarterCurrency& received = CurrencyStorages::Instance->currencyStack;
  return {"",
          fmt::format("Wave {}", save.Wave),
          fmt::format("Player Level {}", save.Currency.Level),
          fmt::format("Castle Level {}", save.CastleLevel),
          fmt::format("TownArcher Level {}", save.ArcherLevel),
          fmt::format("Sum Coin {}", received.Coin),
          fmt::format("Sum Crystal {}", received.Crystal),
          "",
          fmt::format("Win Rate {:.2f} %", save.User_WinRate),
          fmt::format("Lose Wave Count {}", save.User_LoseCount),
          fmt::format("Replay Count {}", save.User_ReplayCount),
          fmt::format("Replay Lose Count {}", save.User_ReplayLoseCount)};
}

Lines Replays() {
  Lines column{"Replay"};
  // A wave played once is the normal case and gets no line; a wave with 3 rounds gives "Wave 7 : 3
  // Round".
  for (const HistoryWavePlay& play : HistoryPlayer::Instance->historyWaveCounting())
    if (play.round > 1) column.push_back(fmt::format("Wave {} : {} Round", play.wave, play.round));
  return column;
}

// Without a record for the building only the heading remains, so the column keeps its place in the
// table. Buffs still at level 0 are left out.
Lines BuffLevels(const char* heading, std::string_view buildingID) {
  Lines column{heading};
  if (const PlayerBuildingBuffAttribute* record = PlayerContainer::Instance->LoadTownBuildingBuff(buildingID))
    for (const auto& [name, level] : record->levelProgressionBuff)
      if (level > 0) column.push_back(fmt::format("{} [{}]", Cell(name), level));
  return column;
}

// fromLevel decides whether level 0 counts: GetData passes 1 for treasures, which hides those at
// 0, and 0 for gems, which shows them. An item without a level is skipped either way, and a
// missing shop leaves the heading alone.
Lines Equipped(const char* heading, const BuildingItemShop* shop, int fromLevel) {
  Lines column{heading};
  if (!shop) return column;
  for (const std::string& id : shop->Slots())
    if (const std::optional<int> level = shop->LevelOf(id); level && *level >= fromLevel)
      column.push_back(fmt::format("{} [{}]", Cell(shop->ExhibitOf(id).name), *level));
  return column;
}

// Three cells wide, so it stands last.
Lines LastingBuffs() {
  // The commas inside these strings are meant to split cells, so they are not passed through Cell.
  // In any column but the last they would push the cells to their right out of line.
  Lines column{"Buff", "BuffType,flat(+),percent(%)"};
  const std::vector<DataTypeBuff> buffs = PermanentStatsCollect::Instance->GetAllPermanentBuffs();
  // One pass for each kind groups the lines in this order, while buffs of one kind keep the order
  // of the list. A buff of another kind is not written.
  for (const BuffType kind : {BuffType::System, BuffType::Stats, BuffType::ModElementDamage})
    for (const DataTypeBuff& buff : buffs)
      if (buff.buffType() == kind)
        column.push_back(fmt::format("{}, {}, {}", buff.ValueOperate.modifyStatsType, buff.ValueOperate.flat, buff.ValueOperate.mult));
  return column;
}

// Turns columns into CSV rows. Columns {A, B, C} and {D} become "A,D", "B," and "C,": the short
// one is filled up with empty cells, so that later columns stay under their headings.
Lines SideBySide(const std::vector<Lines>& columns) {
  // The longest column sets the number of rows. There must be at least one column, as the maximum
  // of an empty range is undefined.
  Lines rows(std::ranges::max(columns, {}, &Lines::size).size());
  for (size_t row = 0; row < rows.size(); ++row) {
    Lines cells;
    for (const Lines& column : columns) cells.push_back(row < column.size() ? column[row] : "");
    rows[row] = fmt::format("{}", fmt::join(cells, ","));
  }
  return rows;
}

void AddBestUnits(Lines& rows) {
  // The empty first line separates this block from the table above. The heading names five places,
  // but the rows below list however many units the wave recorded.
  rows.insert(rows.end(), {"", "MVP", "Wave,First,dmg,Second,dmg,Third,dmg,forth,dmg,fifth,dmg"});
  for (const HistoryPlayer::BestUnits& best : HistoryPlayer::Instance->mvpdmgs()) {
    std::vector<std::pair<std::string, float>> units(best.units.begin(), best.units.end());
    // Highest share first; the stable sort leaves units with equal shares in the order in which
    // they were recorded.
    std::ranges::stable_sort(units, std::greater(), &std::pair<std::string, float>::second);
    Lines cells;
    // The share is a fraction, so 0.253 is written as "25.3 %". Name and share take a cell each,
    // in step with the heading.
    for (const auto& [name, share] : units) cells.push_back(fmt::format("{},{:.1f} %", Cell(name), share * 100));
    rows.push_back(fmt::format("{},{}", best.wave, fmt::join(cells, ",")));
  }
}

}  // namespace

// The order of this list is the order of the columns. Collectors are dereferenced and so must
// exist by now, while the two shops are passed as pointers and may be null.
void J_ExportCSVTeamFormat::GetData() const {
  Lines rows = SideBySide({
      Fighters("Hero", *HeroCollectorControl::Instance),
      Fighters("Tower", *TowerCollectorControl::Instance),
      Fighters("Leader", *LeaderCollectorControl::Instance),
      Ornaments("Banner", *BannerCollectorControl::Instance),
      Ornaments("Flag", *FlagCollectorControl::Instance),
      Progress(*SaveDataController::TemporarySave()),
      Replays(),
      BuffLevels("GlobalPower", "GP001"),
      Equipped("Treasure", TreasureBuilding::Instance, 1),
      BuffLevels("Cen", "B004a"),
      BuffLevels("Stony", "B003"),
      BuffLevels("Rec", "B002"),
      Equipped("SummoningGem", SumonningGemStorePanelControl::Instance, 0),
      LastingBuffs(),
  });
  AddBestUnits(rows);
  Write("Format-", rows);
}

void J_ExportCSVTeamFormat::GetHistory() const {
  Lines rows{"", "History"};
  // The messages go through Cell one by one, as names do in the table, and follow the blank line
  // and the heading.
  std::ranges::transform(HistoryPlayer::Instance->historyMessages(), std::back_inserter(rows), Cell);
  Write("History-", rows);
}

void J_ExportCSVTeamFormat::Write(const std::string& prefix, const Lines& rows) const {
  // The name is checked before anything is written, so a refused export leaves no file. With the
  // default name the two exports use "Format-Team" and "History-Team", which keeps them apart.
  if (formatName.find_first_of("/\\") != std::string::npos) return Log::Error("formatName is part of a file's name, and no path");
  CSVWriter::WriteLog("TeamFormat", prefix + formatName, rows);
}
