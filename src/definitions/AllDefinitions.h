#pragma once

#include <type_traits>

#include "definitions/abilities/DataAbilityAttack.h"
#include "definitions/abilities/DataAbilityBuff.h"
#include "definitions/abilities/DataAbilitySummoned.h"
#include "definitions/abilities/DataBossAbility.h"
#include "definitions/abilities/DataBullet.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "definitions/bosses/BossAbilities.h"
#include "definitions/bosses/DataFireDemon.h"
#include "definitions/bosses/DataMistWalker.h"
#include "definitions/buildings/ArrowData.h"
#include "definitions/buildings/BuffOnBuildingBase.h"
#include "definitions/buildings/DataBannerScriptable.h"
#include "definitions/buildings/DataBuilding.h"
#include "definitions/buildings/DataHomecoming.h"
#include "definitions/buildings/DataMinerUnit.h"
#include "definitions/buildings/DataPlayerFlag.h"
#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "definitions/buildings/MarketData.h"
#include "definitions/buildings/SpawnGemData.h"
#include "definitions/buildings/TreasureItemData.h"
#include "definitions/community/GuildLogoData.h"
#include "definitions/community/PresetRewardLeaderboard.h"
#include "definitions/formulas/FormulaRange.h"
#include "definitions/icons/DataIconSprite.h"
#include "definitions/items/DataEquipmentFixStats.h"
#include "definitions/items/DataItemGenerate.h"
#include "definitions/items/ItemScriptable.h"
#include "definitions/lands/WorldMapLandData.h"
#include "definitions/quests/DataQuest.h"
#include "definitions/remote/DataDevPass.h"
#include "definitions/units/DataPlayerHero.h"
#include "definitions/units/DataPlayerLeader.h"
#include "definitions/units/DataPlayerTower.h"
#include "definitions/units/DataPlayerTownArcher.h"
#include "definitions/units/DataSummonedUnit.h"
#include "definitions/unlocks/DataUnlockUnit.h"
#include "definitions/waves/DataEnemyType.h"
#include "definitions/waves/DataSpecialEnemies.h"
#include "definitions/waves/DataTypeWaveSkill.h"
#include "definitions/waves/DataUnlockWaveUnit.h"
#include "definitions/waves/ManualWaveCollector.h"
#include "definitions/waves/WavePlayListData.h"
#include "definitions/waves/WaveSkillPools.h"
#include "engine/data/Json.h"

template <class... Types>
void ForEachOf(auto& action) {
  (action(std::type_identity<Types>{}), ...);
}

// Calls `action` with a std::type_identity of every class that a definition file may name as its "type". Loading and checking both go by
// this list, so a new kind needs an entry here and nowhere else.
void ForEachDefinitionType(auto action) {
  ForEachOf<DataPlayerHero, DataPlayerLeader, DataPlayerTower, DataPlayerTownArcher, DataSummonedUnit>(action);
  ForEachOf<DataAbilityAttack, DataAbilityAttackAndBuff, DataDriveBombAbility, DataBloodLordAbility, DataAbilityBuff, DataMaxCrystalAbility,
            DataQuickPlayCriRateBuff, DataChronoAbility, DataAbilitySummoned, DataAbilitySummonAndBuff, DataBullet, DataRepairCastleAbility,
            DataDoppelAbility, DataAddProcAbility, DataAddSlotTowerAbility, DataAuraDamageAbility, DataBonusCoinATKAbility,
            DataBonusCrystalAbility, DataCastleBarrierAbility, DataChainLightningAddAbility, DataDebuffStopSkillAbility,
            DataDuplicateTowerAbility, DataForceDieLeaderAbility, DataFrostbiteAbility, DataFrozenAbility, DataImperfectMirrorAbility,
            DataJumpWaveAbility, DataManaRegenAbility, DataSummonedCommandAbility, DataVirusAbility, DataWarhammerImpactAbility,
            DataBossAbility, DataBossDamageAbility, DataBossSummonAbility>(action);
  ForEachOf<DataBannerScriptable, DataMinerUnit, DataPlayerFlag, DataPlayerPermanentBuff, DataBuildingPermanentBuff>(action);
  ForEachOf<DataBuilding, DataBuffBuilding, GlobalPowerBuff, ArrowData>(action);
  ForEachOf<TreasureItemData, SpawnGemData, DataGemStore, DataHomecoming, MarketData, DataBlackMarket>(action);
  ForEachOf<DataEnemyType, DataSpecialEnemies, DataTypeWaveSkillArrowProjectile, DataTypeWaveSkillBombCurse, DataTypeWaveSkillDevastating,
            DataTypeWaveSkillColdFeet, DataTypeWaveSkillFieldOverTime, DataTypeWaveSkillMeteor, DataTypeWaveSkillSummon,
            DataTypeWaveSkillTrap, DataTypeWaveSkillBuff, DataTypeWaveSkillMoreMonster, DataTypeWaveSkillExtraBoss, DataUnlockWaveUnit,
            ManualWavePlayListData, ManualWaveCollector, WavePlayListData>(action);
  ForEachOf<DataWorldBoss, DataFireDemon, DataMistWalker, NormalATKAbility, DoubleATKAbility, ChargeImpactAbility, DeathMeteorAbility,
            NormalBuffAbility, ReturnSpellAbility>(action);
  ForEachOf<WaveSkillPools, WorldMapLandData>(action);
  ForEachOf<DataIconSprite, DataIconItemScriptable>(action);
  ForEachOf<ItemScriptable, ConsumeScriptable, DataEquipmentFixStats, DataItemGenerate>(action);
  ForEachOf<DataUnlockUnit>(action);
  ForEachOf<DataQuest, DataQuestReward, DataChapterQuest>(action);
  ForEachOf<DataRangeFormula, DataDevPass>(action);
  ForEachOf<PresetRewardLeaderboard, GuildLogoParts>(action);
}

// Calls `action` with the definition as what it is.
void ForItsType(Asset& definition, auto action) {
  ForEachDefinitionType([&]<class T>(std::type_identity<T>) {
    if (typeid(definition) == typeid(T)) action(static_cast<T&>(definition));
  });
}

// Hands over each field with its place, but for plain values.
void ForEachField(const std::string& place, auto& record, auto visit) {
  const std::string prefix = place.empty() ? "" : place + ".";
  record.VisitFields([&](std::string_view names, auto&... fields) {
    const auto hand = [&]<class T>(T& field) {
      const std::string_view name = json_detail::TakeName(names);
      using Value = std::remove_const_t<T>;
      if constexpr (!std::is_arithmetic_v<Value> && !std::is_enum_v<Value> && !std::same_as<Value, std::string>)
        visit(fmt::format("{}{}", prefix, name), field);
    };
    (hand(fields), ...);
  });
}
