#include "server/ServerSide.h"

#include "definitions/DefinitionTypes.h"
#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "server/AccessRules.h"
#include "server/LoginWeeks.h"
#include "server/Mail.h"
#include "server/Quests.h"

namespace {

void AddClock(cloud::ServerSide& side) {
  side.functions.push_back({"getCurrentDateUTCTime", cloud::Who::Anyone,
                            [](const cloud::ServerContext& server, const Json&) { return server.now.ToIsoText(); }});
}

void AddWeek(cloud::ServerSide& side) {
  side.jobs.push_back({"week", cloud::OnMonday, [](const cloud::ServerContext& server, DateTime monday, DateTime) {
                         server.store.Put({"Date", "waveProgressLastReset"}, {{"CurrentDate", ToJson(monday)}});
                       }});
}

}  // namespace

cloud::ServerSide MakeServerSide([[maybe_unused]] const ServerOptions& options) {
  RegisterDefinitionTypes();
  cloud::ServerSide side{.rules = AccessRules(), .storage = Engine::Options().contentFolder / "storage"};
  AddClock(side);
  AddWeek(side);
  AddQuestLists(side);
  AddLoginWeeks(side);
  AddMailService(side);
  return side;
}
