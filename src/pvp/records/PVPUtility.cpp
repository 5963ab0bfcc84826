#include "pvp/records/PVPUtility.h"

#include "collections/formations/UITeamFormat.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/units/UnitId.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "player/document/FB_SaveData.h"

namespace PVPUtility {
namespace {

constexpr int kRandomTeamSize = 12;
// Families whose abilities are of no use against another player.
constexpr std::string_view EXCEPT_UNITS_RANDOM[] = {"h009", "h027", "h043"};

// As on the castle: who is not owned stays out, and a family that has been promoted since comes in its present form.
const DataPlayerHero* AdmittedForm(const FB_SaveData& save, const std::string& id) {
  const auto findOwned = [&save](const std::string& form) {
    const bool isOwned = std::ranges::count(save.HeroContainers, form, &FB_PlayerUnitContainer::ID) > 0;
    return isOwned ? ReadDataAllHeroStore::Instance().Find(form) : nullptr;
  };
  const DataPlayerHero* hero = findOwned(id);
  const auto promotion = std::ranges::find(save.HeroPromotes, MainIDUnit(id), &FB_PromoteUnitSave::MainID);
  const DataPlayerHero* present = promotion == save.HeroPromotes.end() ? nullptr : findOwned(promotion->UnitID);
  return hero && present && present->unitTier > hero->unitTier ? present : hero;
}

std::optional<PVPDataTeamComp::Ids> GetPVPHeroes(const FB_SaveData& save, const FB_TeamFormat& group) {
  PVPDataTeamComp::Ids heroes;
  for (const FB_TeamFormatUnit& unit : group.units) {
    const DataPlayerHero* hero = AdmittedForm(save, unit.id);
    if (hero && !heroes.emplace(unit.slotIndex, hero->unitID).second) return std::nullopt;
  }
  return heroes;
}

}  // namespace

const char* PathCollection(BuildFlavour flavour) { return kCollections[flavour == BuildFlavour::producion ? 0 : 1]; }

int MMRCal(int offend, int defend, bool isWin) {
  const int change = offend > defend ? (isWin ? 5 : -15) : (isWin ? 10 : -10);
  return Saturate<int>(int64_t{offend} + change);
}

std::string_view GetSlot(int team) {
  return team >= 1 && team <= std::ssize(UITeamFormat::keys) ? UITeamFormat::keys[team - 1] : UITeamFormat::CurrentFormatKey;
}

std::optional<PVPDataTeamComp> ConvertTeamToPVP(const FB_SaveData& save, int team) {
  if (save.TeamFormats.empty()) return std::nullopt;
  PVPDataTeamComp composition;
  for (const FB_TeamFormat& group : save.TeamFormats) {
    if (group.keyGroup != GetSlot(team) || group.nameGroup != "HERO") continue;
    composition.heroesId = GetPVPHeroes(save, group);
    if (!composition.heroesId) return std::nullopt;
  }
  return composition;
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
    const auto hero = heroes.begin() + draw(static_cast<int>(heroes.size()));
    drawn.emplace(slot, std::move(*hero));
    heroes.erase(hero);
  }
  return {std::move(drawn)};
}

PVPDataTeamComp CreateRandomComp() {
  return CreateRandomComp(HeroesForRandomTeams(), [](int count) { return RandomSystemSeed::RandomRange(SeedType::Normal, 0, count); });
}

FB_PVPData CreateDataBot(std::string userName, const std::vector<std::string>& heroes, Random& random, DateTime now) {
  FB_PVPData bot = FB_PVPData::OfNewcomer(std::move(userName), now);
  bot.OffendComp = bot.DefendComp = CreateRandomComp(heroes, [&random](int count) { return random.Range(0, count); }).ToText();
  bot.MMR = random.Range(1500, 4500);
  bot.WinRate = random.Range(0.3f, 1.f);
  return bot;
}

}  // namespace PVPUtility
