/*
 * Holds the arena's rules for ratings and team numbers, and makes up random teams and bots.
 * CreateDataBot draws a rating first and gives it to CreateCompOfRating, so a bot's team follows
 * from its rating. Both team builders take their hero list by value, because they remove from it
 * whom they have drawn.
 */
#include "pvp/records/PVPUtility.h"

#include "collections/formations/UITeamFormat.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/units/UnitId.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"

namespace PVPUtility {
namespace {

constexpr int kRandomTeamSize = 12;
// Of the made-up rivals.
constexpr int kLowestBot = 1500, kHighestBot = 4500, kSmallestTeam = 7;
// Families whose abilities are of no use against another player.
constexpr std::string_view EXCEPT_UNITS_RANDOM[] = {"h009", "h027", "h043"};

}  // namespace

const char* PathCollection(BuildFlavour flavour) { return kCollections[flavour == BuildFlavour::producion ? 0 : 1]; }

int MMRCal(int offend, int defend, bool isWin) {
  // Equal ratings count as the harder fight: 2500 against 2500 wins 10, while 2600 against 2500
  // wins 5 or loses 15.
  const int change = offend > defend ? (isWin ? 5 : -15) : (isWin ? 10 : -10);
  // Added in 64 bits, so that a rating near the limit of int saturates and does not overflow.
  return Saturate<int>(int64_t{offend} + change);
}

std::string_view GetSlot(int team) {
  // Team 1 is the first key, and 0 or a number out of range means the current formation.
  return team >= 1 && team <= std::ssize(UITeamFormat::keys) ? UITeamFormat::keys[team - 1] : UITeamFormat::CurrentFormatKey;
}

std::vector<std::string> HeroesForRandomTeams() {
  std::vector<std::string> ids;
  for (const DataPlayerHero* hero : ReadDataAllHeroStore::Instance().ArrayData())
    if (std::ranges::count(EXCEPT_UNITS_RANDOM, MainIDUnit(hero->unitID)) == 0) ids.push_back(hero->unitID);
  return ids;
}

PVPDataTeamComp CreateRandomComp(std::vector<std::string> heroes, const std::function<int(int count)>& draw) {
  PVPDataTeamComp::Ids drawn;
  for (int slot = 0; slot < kRandomTeamSize && !heroes.empty(); ++slot) {
    // The draw has to return from 0 to count - 1, or the iterator leaves the list.
    const auto hero = heroes.begin() + draw(static_cast<int>(heroes.size()));
    drawn.emplace(slot, std::move(*hero));
    heroes.erase(hero);
  }
  return {std::move(drawn)};
}

PVPDataTeamComp CreateRandomComp() {
  return CreateRandomComp(HeroesForRandomTeams(), [](int count) { return RandomSystemSeed::RandomRange(SeedType::Normal, 0, count); });
}

PVPDataTeamComp CreateCompOfRating(std::vector<std::string> heroes, int mmr, Random& random) {
  // Measured, so that who has just come to the arena wins every other duel among the gold, and a castle full of third forms at the top.
  const float strength = std::sqrt(InverseLerp(float{kLowestBot}, float{kHighestBot}, static_cast<float>(mmr)));
  // A rating of 1620 gives a strength of 0.2 and 9 heroes; 2250 gives 0.5, where 13 is cut to 12.
  const int size = std::min(kSmallestTeam + static_cast<int>(strength * 12), kRandomTeamSize);
  PVPDataTeamComp::Ids team;
  for (int slot = 0; slot < size && !heroes.empty(); ++slot) {
    // The random part blends neighbouring forms: a strength of 0.2 gives mostly t1c and otherwise
    // t2c, and the cap keeps the highest at t3c.
    const std::string form = fmt::format("t{}c", 1 + std::min(static_cast<int>(2 * strength + random.Value()), 2));
    std::vector<std::string> fitting;
    std::ranges::copy_if(heroes, std::back_inserter(fitting),
                         [&form](const std::string& id) { return id.find(form) != std::string::npos; });
    // With no hero of the drawn form left, the team stays shorter than its size.
    if (fitting.empty()) break;
    const std::string hero = fitting[random.Range(0, static_cast<int>(fitting.size()))];
    // The whole family goes, so a team never has two forms of one hero.
    std::erase_if(heroes, [&hero](const std::string& id) { return MainIDUnit(id) == MainIDUnit(hero); });
    team.emplace(slot, hero);
  }
  return {std::move(team)};
}

FB_PVPData CreateDataBot(std::string userName, const std::vector<std::string>& heroes, Random& random, DateTime now) {
  FB_PVPData bot = FB_PVPData::OfNewcomer(std::move(userName), now);
  bot.MMR = random.Range(kLowestBot, kHighestBot);
  bot.WinRate = random.Range(0.3f, 1.f);
  bot.OffendComp = bot.DefendComp = CreateCompOfRating(heroes, bot.MMR, random).ToText();
  return bot;
}

}  // namespace PVPUtility
