#pragma once

#include <vector>

#include "app/texts/LocalizedCore.h"

// Turns the translators' sheet into the table that the game reads; the build target `texts` runs it.
namespace LocalizedCSVToJSON {

// Below the asset folder.
inline constexpr char Path[] = "Localized/Navigator_CSV.csv";
inline constexpr char PathJSON[] = "Localized/LocalizedJSON.json";

// The sheet has a header line and the columns ID, TH, US, PT. A row with another number of cells is skipped with a warning, and the
// first row of a key wins. Sentences get two more spaces after them, which makes a typed text rest there.
std::vector<DataLocalized> CreateData(std::string_view sheet);
std::string JsonExport(const std::vector<DataLocalized>& table);

}  // namespace LocalizedCSVToJSON
