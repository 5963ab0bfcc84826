#pragma once

#include "engine/data/Enum.h"

// The game's shared vocabulary. The numbers are stored in players' documents and the names in definition files and texts, so neither may
// change; new values go at the end.

// Units

// The side a fighter belongs to.
ENUM(UnitTag, None, Player, Enemy);

// Enemies and summoned units are both Summon.
ENUM(UnitType, TownArcher, Hero, Summon, Tower, Castle, Leader, Other);

// What targeting filters on. Towers and town archers count as Castle, heroes as Normal.
ENUM(UnitGenre, Castle, Normal, Elite, Leader, Boss, WorldBoss);

// A unit's grade; S is the best.
ENUM(UnitValue, S = 1, A, B, C, D, E, F);

ENUM(UnitStand, Ground, Sky, OnCastle);

ENUM(UnitTier, None, I, II, III);

ENUM(UnitClass, None, C1, C2, C3);

ENUM(Division, All, Warrior, Archer, Wizard);

ENUM(Elements, Physical, Fire, Water, Poison, Light, Thunder);

ENUM(RoleInTeam, DamageDealer, Summoner, Supporter);

ENUM(AttackType, None, Melee, Range);

ENUM(SpecialMove, Normal, Blink, StopMove);

// The groups that waves are mixed from; Normal stands for all of them.
ENUM(EnemyType, Normal, Flying, Overwhelm, Carry, Warrior, Tank);

ENUM(UnitState, None, InPool, Init, Move, Idle, AttackUnit, AttackCastle, Die);

// How a figure spells the skins of its tiers: "tier 2 class 1", "t2 c01" and so on.
ENUM(FormatSkin, Tier1Class1, Tier1Class01, Tier01Class1, Tier01Class01, T1C1, T1C01, T01C1, T01C01);

// Battles

ENUM(BattleMode, Wave, WorldBoss, Map, Other, UnitBattle, PVPMode);

// The phases a battle goes through.
ENUM(StateGame, None = 1, PreparePhase, WaveGeneratePhase, PlayingPhase, LosePhase, VictoryPhase, EndPhase);

// The status effects a hit can carry.
ENUM(ProcAttack, None, Slow, Stun, Blind, Charm, Burn, Poison, MeltArmor, Infect, ManaDrain, HealthDrain, KnockBack, Freeze, ChainLightning,
     Dispel, Striker, Disarm, Exhaustive, Lifting, Bleeding);

ENUM(TargetDamage, SingleTarget, AreaTarget);

ENUM(BulletType, Normal, Penetrating, OverTimeOnTarget, OverTimeOnGround);

// Where a bullet or an effect appears.
ENUM(DirectionAndPosition, OverHead, OnHero, OnGroundTarget, OnTarget, OnDragonMouth, OnHero2);

// What a random draw is for.
ENUM(SeedType, Normal, ItemDrop, ItemGenerate, ItemEnhance, TargetSelect, WeightSelect, WaveSystem, Position, Proc, Critical, RandomUnit,
     TimeDelaySpawn, ModTownArcherArrow, SkillSystem, WaveSkill);

// Stats

// Everything a buff, an item or a building can change. There is no 17.
ENUM(ModifyStatsType, None, Damage, CriRate, CriDMG, HP, AttackRang, MoveSpeed, Defense, SkillDMG, Cooldown, AttackSpeed, SkillCost, EXP,
     GoldKill, BonusGold, ManaRegen, GameSpeed, Physical = 18, Fire, Water, Poison, Light, Thunder, MaxMP, ModToPhysical, ModToFire,
     ModToWater, ModToPoison, ModToLight, ModToThunder, MaxCrystal, CrystalDropChance);

// Whether a change acts on a unit's stats, on the economy, or turns attacks into an element.
ENUM(BuffType, Stats, System, ModElementDamage);

ENUM(BuffTargetGroup, Self, World, MyTeam, Castle, TownArcher, Hero, Tower, Summoned, Leader, FireElement, WaterElement, PoisonElement,
     LightElement, PhysicalElement, ThunderElement);

// Where a stat change comes from.
ENUM(ModifyBy, Level, Treasure, PermanentBuff, SkillPassive, SkillCast, Proc, Item, Homecoming, Banner, GlobalPower, Stony, Racecourse,
     Century, Guild);

ENUM(StatRatio, Damage = 1, Health);

// Skills

ENUM(SkillType, Damage, Summon, Debuff, Buff, Other);

ENUM(AbilityType, PassiveAbility, ActiveAbility, NormalAttack);

ENUM(Animation, Idle, Attack, Move, Die, Victory, Casting, None);

// When an owned unit casts by itself.
ENUM(AutoSkill, Default, HP, MP, Elite, Boss, Near);

// What starts a step of a boss pattern.
ENUM(EventOnUnit, Normal, HpTrigger, TimeTrigger, HitTrigger, TargetHpTrigger, MyDieTrigger);

// What the player owns

ENUM(CostType, None, Mana, Crystal, Coin, SkillPoint, Exp, BlackCrystal, MinerTicket, AutoBattle);

ENUM(ItemType, Equipment, Material, Consumable, Currency);

// Counts upward, unlike UnitValue. Currencies have no tier.
ENUM(ItemTier, None, D, C, B, A, S);

// The special items that a reward can name without knowing their ids.
ENUM(ItemShortcut, Custom = -1, None, Crystal = 2, AutoBattle, BattleSpeed, MinerTicket, Exp, CoinValue = 20, CoinWave = 30, ChestS = 110,
     ChestA = 120, ChestB = 130, ChestC = 140, ChestD = 150, ShardS = 510, ShardA = 520, ShardB = 530, ShardC = 540, ShardD = 550);

ENUM(EquipmentType, None, Weapon, Accessory);

ENUM(ItemAbilityName, None, Cooldown, Proc, DoubleAttack, MaxSummoned, DoubleCast, SummonedPerRound);

ENUM(BuildingType, Banner, Flag, Mine, TownBuilding);

ENUM(BuildingItemType, Gem, Treasure);

ENUM(MapSpotStatus, None, Conquer, Invade, NoneConquer);

// The steps of the tutorial.
ENUM(PhaseNavigator, Welcome, Battle, WaveEnd, LevelUp, UnlockSlotHero, SelectSlotHero, UnlockSlotTower, SelectSlotTower,
     UnlockSlotBuilding, SelectSlotBuilding, InfoHeroPanel, BattleResult, Quest, Leaderboard, BannerUnlock, LeaderUnlock, FlagUnlock,
     WaveSkill, PurchaseUnit, DailyReward, WorldBoss_Ready, WorldBoss_Guide, WorldBoss_FLose, WorldBoss_FWin);
