#include "server/ServerSide.h"

#include "definitions/DefinitionTypes.h"
#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "server/AccessRules.h"
#include "server/Arena.h"
#include "server/BotCompany.h"
#include "server/GuildServices.h"
#include "server/Leaderboards.h"
#include "server/LoginWeeks.h"
#include "server/Mail.h"
#include "server/Quests.h"

namespace {

void AddClock(cloud::ServerSide& side) {
  side.functions.push_back({"getCurrentDateUTCTime", cloud::Who::Anyone,
                            [](const cloud::ServerContext& server, const Json&) { return server.now.ToIsoText(); }});
}

}  // namespace

cloud::ServerSide MakeServerSide(const ServerOptions& options) {
  RegisterDefinitionTypes();
  cloud::ServerSide side{.rules = AccessRules(), .storage = Engine::Options().contentFolder / "storage"};
  AddClock(side);
  if (options.withBots) AddBotCompany(side);
  AddLeaderboards(side);
  AddGuildServices(side);
  AddArena(side);
  if (options.withBots) AddArenaBots(side);
  AddQuestLists(side);
  AddLoginWeeks(side);
  AddMailService(side);
  return side;
}
