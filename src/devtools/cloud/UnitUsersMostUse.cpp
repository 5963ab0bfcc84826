#include "devtools/cloud/UnitUsersMostUse.h"

#include <algorithm>
#include <array>

#include "community/SharedRecords.h"
#include "definitions/stores/ReadDataAllBanner.h"
#include "definitions/stores/ReadDataAllFlag.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "devtools/cloud/CloudRequests.h"
#include "player/document/CloudRecords.h"
#include "player/units/ContainerTeamFormat.h"

namespace {

constexpr int kPlayers = 100;

// Other players' documents may name units that this build does not have.
template <class Store>
std::string NameIn(const std::string& id) {
  const auto* definition = Store::Instance().Find(id);
  return definition ? definition->nameObject() : "";
}

struct Kind {
  std::string_view nameGroup;
  std::string_view heading;
  std::string (*nameOf)(const std::string& id);
};

// A group of any other name counts as the last.
constexpr Kind kKinds[] = {{"HERO", "Hero", NameIn<ReadDataAllHeroStore>},
                           {"LEADER", "Leader", NameIn<ReadDataAllLeaderStore>},
                           {"TOWER", "Tower", NameIn<ReadDataAllTowerStore>},
                           {"BANNER", "Banner", NameIn<ReadDataAllBannerStore>},
                           {"FLAG", "Flag", NameIn<ReadDataAllFlagStore>}};

struct Use {
  std::string id;
  int count = 0;
};

// For each kind, in the order in which the ids were first seen.
using Uses = std::array<std::vector<Use>, std::size(kKinds)>;

Uses Count(const std::vector<cloud::Snapshot>& players) {
  Uses uses;
  for (const cloud::Snapshot& player : players) {
    const Json formations = player.Field("TeamFormats");
    for (const FB_TeamFormat& formation : SharedRecords::ReadList<FB_TeamFormat>(formations, formations.size())) {
      if (formation.keyGroup != "current") continue;
      std::vector<Use>& ofKind = uses[std::ranges::find(kKinds, std::end(kKinds) - 1, formation.nameGroup, &Kind::nameGroup) - kKinds];
      for (const FB_TeamFormatUnit& unit : formation.units) {
        const auto known = std::ranges::find(ofKind, unit.id, &Use::id);
        ++(known == ofKind.end() ? ofKind.emplace_back(Use{unit.id}) : *known).count;
      }
    }
  }
  return uses;
}

std::string Ranking(const Kind& kind, std::vector<Use> uses) {
  std::ranges::stable_sort(uses, std::greater(), &Use::count);
  std::string text = fmt::format("*** {} ***\n", kind.heading);
  for (const Use& use : uses)
    if (use.id != ContainerTeamFormat::kNobody) text += fmt::format("{} , [ {} ] , [ {} ],\n", use.count, use.id, kind.nameOf(use.id));
  return text;
}

}  // namespace

Routine UnitUsersMostUse::Report() const {
  co_await RealSeconds(1);
  const auto players = CloudRequests::Find({.collection = "user_production", .orderBy = field, .descending = true, .limit = kPlayers});
  co_await players.Arrival();
  if (!players->Ok()) co_return;
  Log::Info("FindDocument IsCompleted");
  const Uses uses = Count(players->value);
  co_await RealSeconds(1);
  for (size_t kind = 0; kind < uses.size(); ++kind) Log::Info("{}", Ranking(kKinds[kind], uses[kind]));
}
