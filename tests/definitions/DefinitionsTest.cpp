/*
 * Tests the definitions as the rest of the game reads them: records built from loaded assets,
 * stores that filter and order entries, unlock rules, and the import of tables over existing
 * definitions. Some tests read the loaded content, others build small definitions on the stack and
 * pass pointers to them, so those objects must outlive the store or collector under test. Lists
 * come out last entry first in several places, and the expected orders below depend on it. Errors
 * and warnings that a test provokes are taken and compared along with the results.
 */
#include "definitions/AllDefinitions.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/stores/ReadDataEnemy.h"
#include "definitions/stores/ReadItemData.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "devtools/import/UnitCSVReader.h"
#include "support/EngineTest.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using DefinitionsTest = EngineTest;

// Sets nothing but the id, so the other fields keep their defaults and a test changes just what it
// is about.
DataSummonedUnit EnemyCalled(std::string id) {
  DataSummonedUnit enemy;
  enemy.unitID = std::move(id);
  return enemy;
}

TEST_F(DefinitionsTest, APromotedHerosCriticalValuesAreFactorsOnItsParents) {
  const DatatypeUnit record = Assets::Load<DataPlayerHero>("h001t3c1")->GetData();
  EXPECT_FLOAT_EQ(record.unitCriChance, 5 * 1.5f * 1.5f);
  EXPECT_FLOAT_EQ(record.unitCriDamage, 50 * 1.2f * 1.2f);
  EXPECT_EQ(Assets::Load<DataPlayerTower>("w001t3c1")->GetData().unitCriChance, 12);
}

TEST_F(DefinitionsTest, SkinsAreNamedAfterTierAndClass) {
  const struct {
    FormatSkin format;
    UnitTier tier;
    UnitClass unitClass;
    const char* skin;
  } cases[] = {{FormatSkin::T1C1, UnitTier::I, UnitClass::C1, "t1"},
               {FormatSkin::T1C1, UnitTier::III, UnitClass::C2, "t3 c2"},
               {FormatSkin::T1C1, UnitTier::None, UnitClass::None, "t0 c1"},
               {FormatSkin::Tier01Class01, UnitTier::II, UnitClass::C3, "tier 02 class 03"}};
  for (const auto& [format, tier, unitClass, skin] : cases) {
    DataSkeletonAnimation looks{.formatSkin = format};
    looks.SetSkinPattern(tier, unitClass);
    EXPECT_EQ(looks.skin, skin);
  }

  // The first hero's looks are fetched before the second's and compared after them, so the test
  // fails if naming one hero's skin also changes the other's.
  const DataSkeletonAnimation* first = Assets::Load<DataPlayerHero>("h001t1c1")->GetDataSkeleton();
  EXPECT_EQ(Assets::Load<DataPlayerHero>("h001t2c1")->GetDataSkeleton()->skin, "t2 c1");
  EXPECT_EQ(first->skin, "t1");
}

TEST_F(DefinitionsTest, AnAbilityTargetsEverythingUnlessToldOtherwise) {
  using enum UnitGenre;
  DataAbilityAttack attack;
  // The three lists are the targets on the ground, the targets in the sky and the attack types.
  // The ground list, Castle, has no effect until overwriteOnGround is set.
  attack.targetSkill = {{Castle}, {Boss}, {}};
  EXPECT_THAT(attack.GetData().targetSkill.isAttackOnGround, ElementsAre(WorldBoss, Boss, Elite, Normal, Leader, Castle));

  attack.overwriteOnGround = attack.overwriteOnSky = true;
  // Being unable to attack the sky outweighs the list: Boss is given for it with overwriteOnSky
  // set, and the result is still empty. The empty list of attack types stands for both of them.
  attack.canAttackOnSky = false;
  EXPECT_THAT(attack.GetData().targetSkill, FieldsAre(ElementsAre(Castle), IsEmpty(), ElementsAre(AttackType::Melee, AttackType::Range)));
}

TEST_F(DefinitionsTest, EachKindOfAbilityFillsItsPartOfTheRecord) {
  const auto* volley = Assets::Load<DataAbility>("sk_volley");
  EXPECT_FALSE(volley->GetData().isPassiveSkill);
  EXPECT_EQ(volley->GetData().listDataProc.at(0).proc, ProcAttack::Slow);
  // The speed is compared with the bullet's own definition instead of a number, so tuning the
  // arrow does not break the test.
  EXPECT_EQ(volley->TryGetDataTypeBullet().value().bulletSpeed, Assets::Load<DataBullet>("b_arrow")->bulletSpeed);
  EXPECT_EQ(Assets::Load<DataAbility>("sk_foxes")->GetData().dataTypeSummonSkill.dataSummoned, Assets::Load<DataSummonedUnit>("s001"));

  auto* cry = Assets::Load<DataAbilityBuff>("sk_cry");
  // This writes to the loaded asset itself, so both later calls of GetData see it. A duration of 0
  // means a buff without an end, which the record expresses as 9999.
  cry->duration = 0;
  const DataTypeBuff buff = cry->GetData().dataTypeBuffAndDebuff;
  EXPECT_EQ(buff.buff(), "Damage MyTeam Player");
  EXPECT_EQ(buff.duration, 9999);
  // The record is built anew by each call, yet the UID must stay the same so that one buff can be
  // recognised again.
  EXPECT_EQ(buff.UID, cry->GetData().dataTypeBuffAndDebuff.UID);
  EXPECT_FALSE(cry->TryGetDataTypeBullet());
}

TEST_F(DefinitionsTest, AKindWithoutAModuleSaysSo) {
  EXPECT_EQ(Assets::Load<DataAbility>("atk_bow")->GetISkillBuilding(), nullptr);
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("atk_bow")));
}

TEST_F(DefinitionsTest, AStoreKeepsTheUsableEntriesLastFirstAndEachIdOnce) {
  // The disabled, null and nameless entries vanish without a report. Two entries share the id "d",
  // which gives one error, and the one given last is kept.
  DataSummonedUnit a = EnemyCalled("a"), off = EnemyCalled("b"), nameless = EnemyCalled(""), twin = EnemyCalled("d"), d = EnemyCalled("d");
  off.isDisableData = true;
  const DefinitionList<DataSummonedUnit> store(DisableDataClean<DataSummonedUnit>({&a, &off, nullptr, &nameless, &twin, &d}));
  EXPECT_THAT(store.ArrayData(), ElementsAre(&d, &a));
  EXPECT_EQ(store.Find("d"), &d);
  EXPECT_EQ(store.Find("b"), nullptr);
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("\"d\"")));
}

TEST_F(DefinitionsTest, EnemiesAppearFromTheirWaveOn) {
  const ReadDataAllSummonedStore& store = ReadDataAllSummonedStore::Instance();
  EXPECT_THAT(store.ListUnlock(UnitGenre::Normal, 1), ElementsAre(store.Find("e001")));
  EXPECT_THAT(store.GetSummonedBossEnemyByWave(4), IsEmpty());
  // The content's first boss appears in wave 5, so wave 4 has to come back empty.
  EXPECT_THAT(store.GetSummonedBossEnemyByWave(5), ElementsAre(store.Find("e201")));
  EXPECT_THAT(DataUnitUtility::PairSummonedUnitWithType(UnitType::Hero)["h005t1c1"], ElementsAre("s001"));

  DataSummonedUnit a = EnemyCalled("a"), b = EnemyCalled("b"), c = EnemyCalled("c");
  DataSpecialEnemies special;
  // Null entries are skipped in both lists. Only b is held back for boss waves, and the rest comes
  // out in reverse.
  special.onlyBossWave = {nullptr, &b};
  EXPECT_THAT(special.FilterOutForNormalWave({&a, &b, nullptr, &c}), ElementsAre(&c, &a));
}

TEST_F(DefinitionsTest, TheFirstMixThatMatchesTheWaveCounts) {
  DataEnemyType table;
  // The fields are an exact wave, an interval and the flying share. Wave 10 fits the first two
  // rows and takes the first, wave 20 is a multiple of 5, and the interval -1 takes whatever is
  // left, such as wave 7.
  table.customMixedNormal = {{10, 0, 1}, {0, 5, 2}, {0, -1, 3}};
  const ReadDataEnemy enemies(&table);
  for (const auto& [wave, flying] : {std::pair{10, 1}, {20, 2}, {7, 3}}) {
    EXPECT_EQ(enemies.GetPercentMixed(wave, UnitGenre::Normal).flyingPercentMix, flying) << wave;
  }
  // The custom rows are for normal enemies, so a boss in the same wave gets 50.
  EXPECT_EQ(enemies.GetPercentMixed(10, UnitGenre::Boss).flyingPercentMix, 50);
}

TEST_F(DefinitionsTest, TheFirstEnabledHandMadeWaveCounts) {
  std::array<ManualWavePlayListData, 3> waves;
  waves[0].waveIndexOfOverwrite = waves[1].waveIndexOfOverwrite = 4;
  waves[0].isDisable = true;
  // A set for every wave also fits wave 4, but it stands behind the one made for that wave. The
  // order in the collector therefore decides, and a general set placed first would hide the
  // others.
  waves[2].waveIndexOfOverwrite = ManualWavePlayListData::kEveryWave;
  ManualWaveCollector collector;
  collector.manualWavePlayListData = {&waves[0], &waves[1], &waves[2]};
  EXPECT_EQ(collector.GetManualWave(4), &waves[1]);
  EXPECT_EQ(collector.GetManualWave(5), &waves[2]);
}

TEST_F(DefinitionsTest, ASecondBossComesOnlyInBossWaves) {
  DataTypeWaveSkillExtraBoss skill;
  skill.isActive = true;
  skill._waveUnlock = 20;
  // Both conditions must hold: 15 is a boss wave before the unlock, 21 is past the unlock but no
  // multiple of five, and 20 shows that the unlock wave itself counts.
  for (const auto& [wave, isOpen] : {std::pair{15, false}, {20, true}, {21, false}, {25, true}})
    EXPECT_EQ(skill.IsUnlockSkill(wave), isOpen);
}

TEST_F(DefinitionsTest, SpecialItemsTranslateBothWays) {
  for (const ReadItemData::SpecialItem& item : ReadItemData::SpecialItems()) {
    const ItemShortcut shortcut = ReadItemData::GetEnumShortcutByIdItem(item.id);
    // Two of the items can be looked up by id but have no way back, so an empty id is expected for
    // them.
    EXPECT_EQ(ReadItemData::GetIdItemByEnumShortcut(shortcut), item.id == "iSP" || item.id == "il006" ? "" : item.id);
  }
  // Several ids can stand for one currency, and the way back gives just one: the coins of a wave
  // count as Coin, while Coin gives "iCOIN".
  EXPECT_EQ(ReadItemData::IsCurrency("iCOIN_WAVE"), CostType::Coin);
  EXPECT_EQ(ReadItemData::GetIDCostType(CostType::Coin), "iCOIN");
  EXPECT_EQ(ReadItemData::GetIDCostType(CostType::AutoBattle), std::nullopt);
  // An id that is not known counts as equipment, without an error.
  EXPECT_EQ(ReadItemData::GetItemType("a sword"), ItemType::Equipment);

  const ReadItemData& items = ReadItemData::Instance();
  EXPECT_EQ(items.GetShard(ItemTier::A).value().itemID, "i004");
  EXPECT_EQ(items.GetConsumeLootBox(ItemTier::S), items.Find("il005"));
  EXPECT_FALSE(items.GetLootBox(ItemTier::None));
}

TEST_F(DefinitionsTest, PlacesAndKeysOpen) {
  // The number of open places changes in steps: nothing is gained between levels 7 and 11, and
  // level 12 brings two more.
  for (const auto& [level, places] : {std::pair{1, 3}, {7, 6}, {11, 6}, {12, 8}}) {
    EXPECT_EQ(DataUnitUnlock::OpenAt(DataUnitUnlock::UNLOCK_SLOT_HERO, level), places);
  }

  DataUnlockUnit rules;
  // The key "both" stands in two lists and must appear once among the keys. Its written
  // description wins over the generated one, which names the wave before the unlock: 21 becomes
  // 20.
  rules.unlockUnitDetails = {{"both", "Ask nicely"}};
  rules.unlockUnitWaves = {{"both", 3}, {"wave", 21}};
  DataUnlockUnitCollect::ResetInstance(&rules);
  EXPECT_THAT(DataUnlockUnitCollect::Instance().Keys, ElementsAre("both", "wave"));
  EXPECT_TRUE(UnlockUnitExtension::IsWaveUnlock("both"));
  EXPECT_FALSE(UnlockUnitExtension::IsWaveUnlock("neither"));
  EXPECT_EQ(UnlockUnitExtension::GetDescription("both"), "Ask nicely");
  EXPECT_EQ(UnlockUnitExtension::GetDescription("wave"), "Unlocked on Wave 20 is Passed");
}

TEST_F(DefinitionsTest, ATableLaysItsFirstRowForEachIdOverTheDefinitions) {
  using enum UnitCSVReader::UnitType;
  // The second row for e001 and the row with an unknown id are passed over, and the import still
  // succeeds. This table ends its lines with CRLF, the next ones with LF and no line break at the
  // end.
  EXPECT_TRUE(UnitCSVReader::Import(Enemy, "header\r\ne001,x,2,3,150,1,9\r\ne001,x,7,7,7,7,7\r\nunknown,x,1,1,1,1,1\r\n"));
  const auto* enemy = Assets::Load<DataSummonedUnit>("e001");
  EXPECT_THAT(enemy->ratioStats, FieldsAre(2, 3, 150));
  EXPECT_EQ(enemy->unitUnlockWave, 9);

  // Names of effects are read without regard to case, so "burn" works. "Sunburn" is unknown, which
  // gives a warning and an empty list but does not fail the import. The cost column is used for
  // the volley, 35, while the bow stays at 0 although its row says 30.
  EXPECT_TRUE(UnitCSVReader::Import(SkillDamage, "header\natk_bow,Bow,1,90,0,2,30,1,burn,10,3\nsk_volley,Rain,1,300,9,0,35,5,Sunburn,0,0"));
  EXPECT_TRUE(UnitCSVReader::Import(SkillDamage, "header\natk_hit,Hit,1,5000,0,1,0,1,None,0,0"));
  EXPECT_EQ(Assets::Load<DataAbilityAttack>("atk_hit")->percentSkillDamage, 5000) << "the enemies' attacks too";
  const auto *bow = Assets::Load<DataAbilityAttack>("atk_bow"), *volley = Assets::Load<DataAbilityAttack>("sk_volley");
  EXPECT_THAT(bow->listDataProc, ElementsAre(FieldsAre(ProcAttack::Burn, 10, 3)));
  EXPECT_EQ(bow->cost, 0);
  EXPECT_THAT(volley->listDataProc, IsEmpty());
  EXPECT_EQ(volley->cost, 35);
  EXPECT_THAT(TakeWarnings(), Contains(HasSubstr("Sunburn")).Times(1));
}

TEST_F(DefinitionsTest, AnEnemyIsFoundByItsNewNumber) {
  // The pointer is taken under the old id, so the comparison shows that the same object was
  // renumbered and the store's lookup followed.
  const DataSummonedUnit* enemy = ReadDataAllSummonedStore::Instance().Find("e001");
  auto& numbering = Root().Add<ConvertNewSummonedData>();
  numbering.converted = {"e001"};
  numbering.index = 900;
  numbering.GiveIDs();
  EXPECT_EQ(ReadDataAllSummonedStore::Instance().Find("e900"), enemy);
  EXPECT_EQ(ReadDataAllSummonedStore::Instance().Find("e001"), nullptr);
}

TEST_F(DefinitionsTest, ATableWithABadRowChangesNothing) {
  const auto* hero = Assets::Load<DataPlayerHero>("h001t1c1");
  const float before = hero->ratioStats.ratioDamage;
  // One bad row has a word where a number belongs, the other is too short. Both follow a good row
  // for h001t1c1, whose value must stay as it was, so all rows have to be checked before the first
  // is applied.
  for (const std::string bad : {"h002t1c1,x,lots,1,100,1", "h002t1c1,x,1"}) {
    EXPECT_FALSE(UnitCSVReader::Import(UnitCSVReader::UnitType::Hero, "header\nh001t1c1,x,99,1,100,1\n" + bad));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("line 3")));
    EXPECT_EQ(hero->ratioStats.ratioDamage, before);
  }
}

}  // namespace
