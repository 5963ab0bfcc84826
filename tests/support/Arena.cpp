#include "support/Arena.h"

#include "battle/castle/CastleCollecterController.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/field/Battlefield.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/units/UnitTemplates.h"
#include "battle/waves/SummonSpawnController.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/stores/ReadDataTownArcher.h"
#include "definitions/waves/EnemySet.h"
#include "game/order/MainGameState.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/SkillScenes.h"
#include "skills/effects/AuraVFXControl.h"

namespace {

struct Variants : Component {
  std::deque<DataSummonedUnit> list;
};

template <class Store>
auto* Definition(std::string_view id) {
  auto* found = Store::Instance().Find(id);
  if (!found) throw std::invalid_argument(fmt::format("there is no unit \"{}\"", id));
  return found;
}

CloneDataSummonedUnit& FreeBodyAt(Vec2 place) {
  CloneDataSummonedUnit& body = *PoolingObjectController::Instance->GetPoolSummonedUnit();
  body.object().SetPosition(place);
  return body;
}

}  // namespace

Arena::Arena() : root_(&Scenes::Survivors().AddChild("Arena")) {
  {
    const BuildScope building;
    variants_ = &root_->Add<Variants>().list;
    root_->Add<MainGameState>();
    root_->Add<BattleResultController>();
    root_->Add<CurrencyStorages>();
    root_->Add<SummonSpawnController>();
    root_->Add<AuraControlMaster>();
    AddBattlefield(*root_);
    AddCastles(*root_);
    AddSkillServices(*root_);
  }
  GameState::Instance->EndPhase.Add(root_.Get(), [this] { ReadyFighters(); });
  Engine::Tick();
  ManaPlayer::Instance->UpgradeLevelMana(1);
  CastleCollecterController::Instance->castlePlayer->Init(1);
  placed_.emplace_back(CastleCollecterController::Instance->castlePlayer);
}

template <class Fighter, class Definition>
Fighter& Arena::Place(Fighter& (*prefab)(Object&), const Definition* Fighter::* field, const Definition* definition, Vec2 place,
                      float level) {
  Fighter& fighter = Instantiate(prefab, *root_);
  fighter.object().SetPosition(place);
  fighter.*field = definition;
  fighter.Init(level);
  placed_.emplace_back(&fighter);
  return fighter;
}

CloneDataHeroUnit& Arena::AddHero(std::string_view id, Vec2 place, float level) {
  return Place(HeroTemplate, &CloneDataHeroUnit::dataPlayerHero, Definition<ReadDataAllHeroStore>(id), place, level);
}

CloneDataTowerUnit& Arena::AddTower(std::string_view id, Vec2 place, float level) {
  return Place(TowerTemplate, &CloneDataTowerUnit::dataPlayerTower, Definition<ReadDataAllTowerStore>(id), place, level);
}

CloneDataTownArcherUnit& Arena::AddArcher(Vec2 place, float level) {
  return Place(TownArcherTemplate, &CloneDataTownArcherUnit::dataPlayerTownArcher, Definition<ReadDataTownArcher>("a001"), place, level);
}

CloneDataLeaderUnit& Arena::AddLeader(std::string_view id, Vec2 place, float level) {
  return Place(LeaderTemplate, &CloneDataLeaderUnit::dataPlayerLeader, Definition<ReadDataAllLeaderStore>(id), place, level);
}

DataSummonedUnit& Arena::Variant(std::string_view id) { return variants_->emplace_back(*Definition<ReadDataAllSummonedStore>(id)); }

DataSummonedUnit& Arena::Dummy() {
  DataSummonedUnit& dummy = Variant();
  dummy.SpecialMove = SpecialMove::StopMove;
  dummy.isSpecialMove = true;
  dummy.unitCriChance = dummy.unitDefend = 0;
  dummy.ratioStats = {.ratioDamage = 1, .ratioHP = 1 / BalanceStatsUnit::ENEMY_NORMAL_HP_MULT, .powerOnUnit = 100};
  return dummy;
}

SummonUnitBase& Arena::AddEnemy(const DataSummonedUnit& kind, Vec2 place, float power, int coins, float experience) {
  EnemySet entry(&kind, 1, 1);
  entry.power = power;
  entry.coinValue = coins;
  entry.expValue = experience;
  CloneDataSummonedUnit& body = FreeBodyAt(place);
  body.InitEnemy(entry);
  return body.summonUnitBase();
}

SummonUnitBase& Arena::AddSummon(const DataSummonedUnit& kind, Vec2 place, float damage, int health, UnitTag side) {
  DataTypeSummonUnit record = kind.GetData();
  record.dynamicStats = {damage, health};
  CloneDataSummonedUnit& body = FreeBodyAt(place);
  body.InitSummonedPlayer(kind, record, side);
  return body.summonUnitBase();
}

void Arena::ReadyFighters() {
  for (CloneBase* fighter : placed_) {
    if (fighter) fighter->OnPlayingPhase();
  }
}

void Arena::StartBattle() {
  GameState::Instance->WhenPlayingPhase();
  ReadyFighters();
  BattleControllerBase::instance->ResetCounting();
}

void Arena::EndBattle() {
  GameState::Instance->WhenWaveClear();
  for (const double end = Time::RealNow() + 10; !GameState::Is(StateGame::PreparePhase); Engine::Tick())
    if (Time::RealNow() > end) throw std::runtime_error("the prepare phase did not come back");
}

CastleUnit& Arena::Castle() { return CastleCollecterController::Instance->castlePlayer->castleUnit(); }

DamageData Arena::Hit(float damage, UnitTag attacker, std::vector<DataTypeProc> effects) {
  return {.damage_value = damage, .owner_tag = attacker, .listDataProc = std::move(effects), .attackerTag = attacker};
}
