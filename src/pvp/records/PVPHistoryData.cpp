/*
 * Writes a battle through a format string, which fixes the order, while strings pass through the
 * JSON library so that quotes inside them are escaped.
 */
#include "pvp/records/PVPHistoryData.h"

#include "engine/data/Json.h"

std::string PVPHistoryData::GetToText() const {
  const auto quoted = [](const std::string& text) { return ToText(Json(text)); };
  return fmt::format(R"({{"pvpStats":{},"pvpResult":{},"currentMMR":{},"idVersus":{},"currentVersusMMR":{},)"
                     R"("offendTeam":{},"defendTeam":{},"timestamp":{}}})",
                     static_cast<int>(pvpStats), static_cast<int>(pvpResult), currentMMR, quoted(idVersus), currentVersusMMR,
                     quoted(offendTeam), quoted(defendTeam), quoted(timestamp.ToIsoText()));
}
