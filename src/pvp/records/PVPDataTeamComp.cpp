/*
 * Carries a team between its JSON text and the heroes that can be shown. Parse refuses the text as
 * a whole, while KnownHeroes drops single entries.
 */
#include "pvp/records/PVPDataTeamComp.h"

#include "definitions/stores/ReadDataAllHero.h"
#include "engine/data/Json.h"
#include "skills/hud/UISkillBTNController.h"

std::optional<PVPDataTeamComp> PVPDataTeamComp::Parse(std::string_view text) {
  const Json json = Json::parse(text, nullptr, /*allow_exceptions=*/false);
  PVPDataTeamComp team;
  if (!json.is_object() || !FromJson(json, team).empty()) return std::nullopt;
  return team;
}

// The stored form has room for leaders, towers and banners, who stay at home.
std::string PVPDataTeamComp::ToText() const {
  // The layout has to stay fixed: FindTeam and PVPDataController compare these texts, and equal
  // teams would otherwise look changed.
  return R"({"heroes":{},"leader":{},"towers":{},"banners":{},"heroesId":)" + ::ToText(ToJson(heroesId)) +
         R"(,"leaderId":null,"towersId":null,"bannersId":null})";
}

PVPDataTeamComp::Heroes PVPDataTeamComp::KnownHeroes() const {
  Heroes heroes;
  if (!heroesId) return heroes;
  for (const auto& [slot, id] : *heroesId) {
    const DataPlayerHero* hero = ReadDataAllHeroStore::Instance().Find(id);
    if (hero && slot >= 0 && slot <= UISkillBTNController::SPECIAL_SLOT_INDEX) heroes.emplace(slot, hero);
  }
  return heroes;
}
