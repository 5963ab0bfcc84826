#include "devtools/cloud/PVPCreateBotOnCloud.h"

#include "app/helpers/JDebug.h"
#include "cloud/Cloud.h"
#include "community/Bots.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/math/Random.h"
#include "pvp/records/PVPUtility.h"

namespace {

// The most writes that the cloud takes at once.
constexpr int kBatchSize = 100;

}  // namespace

Routine PVPCreateBotOnCloud::CreateBotAsync() {
  JDebug::SetMessage("CreateBotRoutine - processing");
  const int wanted = numBot;
  int made = 0;
  for (int first = 0; first < wanted; first += kBatchSize) co_await CreateBatch(first, std::min(kBatchSize, wanted - first), made);
  JDebug::SetMessage(fmt::format("CreateBotRoutine - complete: {} of {} bots", made, wanted));
}

Routine PVPCreateBotOnCloud::CreateBatch(int first, int count, int& made) const {
  const auto sources = std::make_shared<std::vector<cloud::Snapshot>>();
  for (int index = first; index < first + count; ++index)
    cloud::Get().documents.Read({Bots::kCollection, Bots::BotIDDocument(index)},
                                [sources](const cloud::Snapshot& bot) { sources->push_back(bot); });
  while (std::ssize(*sources) < count) co_await NextFrame();

  const std::vector<std::string> heroes = PVPUtility::HeroesForRandomTeams();
  Random random(Random::NextSeed());
  cloud::Batch batch;
  for (const cloud::Snapshot& bot : *sources) {
    if (bot.HasFailed()) Log::Error("The bot {} cannot be read: {}", bot.Id(), bot.Error());
    if (!bot.Exists()) continue;
    const FB_PVPData record = PVPUtility::CreateDataBot(bot.Text("PlayerName"), heroes, random, DateTime::UtcNow());
    batch.push_back(cloud::Write::Set({PVPUtility::PathCollection(_version), bot.Id()}, ToJson(record)));
  }
  if (batch.empty()) co_return;

  const auto outcome = std::make_shared<std::optional<cloud::Outcome>>();
  cloud::Get().documents.Commit(batch, [outcome](const cloud::Outcome& answer) { *outcome = answer; });
  while (!*outcome) co_await NextFrame();
  if ((*outcome)->Ok()) {
    made += static_cast<int>(batch.size());
  } else {
    Log::Error("The bots were not stored: {}", (*outcome)->error);
  }
}
