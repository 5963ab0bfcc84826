#include "devtools/arena/DuelHud.h"

#include <string>
#include <utility>

#include "app/Theme.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "devtools/arena/DuelSkills.h"
#include "devtools/inspector/Inspector.h"

namespace {

constexpr float kScreenWidth = 1920, kMargin = 30;
constexpr float kBarWidth = 500, kRowWidth = 850;
constexpr float kOfferStep = 176, kSkillStep = 110;

struct Offer {
  const char* name;
  const char* unitID;
};
constexpr Offer kOffers[]{{"Knight", "s002"}, {"Archer", "e002"}, {"Mage", "e008"}};

DuelBar AddDuelBar(Object& parent, const char* name, BarTone tone, Sprite icon, float y) {
  const Theme::Bar bar = Theme::AddBar(parent, name, tone, {40, y, kBarWidth - 40, 42});
  Theme::AddIcon(parent, icon, {30, y + 21}, 64);
  return {&bar.fill, &bar.text};
}

UnitButtons& AddOffer(Object& row, float x, const Offer& offer, Spawner& spawner, bool isEnemy) {
  ButtonDynamic& button = Theme::AddPriceButton(row, offer.name, isEnemy ? Tone::Coral : Tone::Blue, {x, 40, 160, 100}, "icons/mana");
  auto& unitButtons = button.object().Add<UnitButtons>();
  unitButtons.unitPrefab = ReadDataAllSummonedStore::Instance().Find(offer.unitID);
  unitButtons.isEnemy = isEnemy;
  unitButtons.txtCost = button.subText;
  unitButtons.txtElement = &AddText(row, "", {x, 0, 160, 34}, Theme::kLabel);
  button.SetBTNAction(&spawner, [&spawner, &unitButtons] { spawner.SelectHeroPvP(unitButtons); });
  return unitButtons;
}

template <class Skill>
Skill& AddSkill(Object& row, float index, const char* name, Sprite icon, void (Skill::*cast)()) {
  ButtonDynamic& button = Theme::AddTile(row, name, icon, Tone::Cream, {3 * kOfferStep + 8 + index * kSkillStep, 32, 84, 84}, true);
  auto& skill = button.object().Add<Skill>();
  button.SetBTNAction(&skill, [&skill, cast] { (skill.*cast)(); });
  skill.ReadinessChanged.Add(&button, [&button](bool isReady) { Theme::SetTone(button, isReady ? Tone::Cream : Tone::Grey); });
  return skill;
}

}  // namespace

void AddSideHud(Object& canvas, Spawner& spawner, bool isEnemy, Inspector& inspector) {
  PlayerDataPVP& side = isEnemy ? *spawner.playerDataPvpB : *spawner.playerDataPvpA;
  const std::string letter = isEnemy ? "B" : "A";
  const auto left = [isEnemy](float width) { return isEnemy ? kScreenWidth - kMargin - width : kMargin; };
  Widget& hud = AddGroup(canvas, letter);
  inspector.Show(side, "Side" + letter);

  Widget& bars = AddGroup(hud, "Bars", {left(kBarWidth), 24, kBarWidth, 110, isEnemy ? Anchor::TopRight : Anchor::TopLeft});
  side.hpBar = AddDuelBar(bars, "Health", BarTone::Health, "icons/heart", 0);
  side.manaBar = AddDuelBar(bars, "Mana", BarTone::Mana, "icons/mana", 60);

  Widget& row = AddGroup(hud, "Buttons", {left(kRowWidth), 912, kRowWidth, 150, isEnemy ? Anchor::BottomRight : Anchor::BottomLeft});
  for (const Offer& offer : kOffers) {
    UnitButtons& button = AddOffer(row, kOfferStep * static_cast<float>(side.unitButtonsList.size()), offer, spawner, isEnemy);
    side.unitButtonsList.emplace_back(&inspector.Show(button, offer.name + letter));
  }

  inspector.Show(AddSkill(row, 0, "Repair", "icons/castle", &SkillHealCastle::HealCastle), "Repair" + letter).castleUnit = side.castleUnit;
  auto& heal = inspector.Show(AddSkill(row, 1, "Heal", "icons/heart", &SkillHealAllHero::HealAllUnit), "Heal" + letter);
  auto& destroy = inspector.Show(AddSkill(row, 2, "Destroy", "icons/swords", &SkillDestroyAllEnemy::DestroyAllEnemy), "Destroy" + letter);
  heal.spawner = destroy.spawner = &spawner;
  heal.isEnemy = destroy.isEnemy = isEnemy;
}

void AddDuelHud(Object& canvas, Controller& controller) {
  controller.txtTimer = &Theme::AddPill(canvas, "Timer", "icons/replay", {850, 28, 220, 54, Anchor::Top});
  controller.txtTimer->text = "0";
  Theme::AddButton(canvas, "x2", Tone::Violet, {910, 104, 100, 60, Anchor::Top}).SetBTNAction(&controller, [&controller] {
    controller.ChangeGametime();
  });
  ButtonDynamic& battle = Theme::AddButton(canvas, "Battle", Tone::Gold, {810, 330, 300, 110}, "icons/swords");
  battle.SetBTNAction(&controller, [&controller] { controller.BattleButton(); });
  controller.battleButton = &battle.object();

  Image& result = Theme::AddFrame(canvas, "Result", {640, 260, 640, 320});
  Theme::AddRibbon(result, "Game Over", Tone::Violet, {140, -30, 360, 64});
  controller.txtKnightSummon = &AddText(result, "", {30, 70, 580, 60}, Theme::kTitle);
  controller.txtArcherSummon = &AddText(result, "", {30, 135, 580, 60}, Theme::kTitle);
  controller.txtMageSummon = &AddText(result, "", {30, 200, 580, 60}, Theme::kTitle);
  Theme::PopWhenShown(result);
  result.SetVisible(false);
  controller.statDisplay = &result.object();
}
