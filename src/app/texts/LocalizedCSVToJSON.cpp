#include "app/texts/LocalizedCSVToJSON.h"

#include "engine/data/Json.h"

namespace {

using Row = std::vector<std::string>;
constexpr std::array kColumns{Language::Thai, Language::English, Language::Portuguese};

// Inside quotes a comma belongs to the cell, a doubled quote is one quote, and line breaks are dropped.
std::vector<Row> ReadRows(std::string_view sheet) {
  std::vector<Row> rows{{""}};
  bool quoted = false;
  char previous = 0;
  for (const char c : sheet) {
    std::string& cell = rows.back().back();
    if (c == '"') {
      if (!quoted && previous == '"') cell += c;
      quoted = !quoted;
    } else if (c == '\n' || c == '\r') {
      if (!quoted) rows.push_back({""});
    } else if (c == ',' && !quoted) {
      rows.back().emplace_back();
    } else {
      cell += c;
      if (c == '.' || c == '!') cell += "  ";
    }
    previous = c;
  }
  return rows;
}

}  // namespace

std::vector<DataLocalized> LocalizedCSVToJSON::CreateData(std::string_view sheet) {
  std::vector<DataLocalized> table;
  for (const Language language : kColumns) table.push_back({language});
  const std::vector<Row> rows = ReadRows(sheet);
  for (const Row& row : rows | std::views::drop(1)) {
    if (row.front().empty()) continue;
    if (row.size() != kColumns.size() + 1) {
      Log::Warning("[csv to json] CreateRawJsonDataLanguage {} - Error", row.front());
      continue;
    }
    const std::string key = ExtensionLocalized::WithoutWhiteSpace(row.front());
    for (size_t column = 0; column < table.size(); ++column) table[column].words.emplace(key, row[column + 1]);
  }
  return table;
}

std::string LocalizedCSVToJSON::JsonExport(const std::vector<DataLocalized>& table) { return ToText(ToJson(table), 2) + "\n"; }
