// convert_texts <asset folder>: writes the table of translations anew from the translators' sheet.
#include "app/texts/LocalizedCSVToJSON.h"
#include "engine/data/Files.h"

int main(int argc, char** argv) {
  using namespace LocalizedCSVToJSON;
  const std::filesystem::path assets = argc > 1 ? argv[1] : "assets";
  const std::optional<std::string> sheet = ReadFile(assets / Path);
  if (!sheet) Log::Error("{} cannot be read", (assets / Path).string());
  return sheet && ReplaceFile(assets / PathJSON, JsonExport(CreateData(*sheet))) ? 0 : 1;
}
