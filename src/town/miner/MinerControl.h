#pragma once

#include <vector>

#include "definitions/types/Cost.h"
#include "engine/data/StoredDate.h"
#include "live/TrustedClock.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"
#include "town/miner/MineYield.h"

class MinerUnitControl;

// The town's mine, which earns between battles and while the game is away: closed, or on a computer that sleeps. Its level, its workers'
// types and its store are read from the player's document at each use, so only the figures on the road have to follow a load.
class MinerControl : public FetchDataBase {
 public:
  static inline Ref<MinerControl> Instance;
  static constexpr int limitMiner = 10;
  static constexpr int kPriceOfFirstLevel = 1000;
  // A shorter absence pays nothing.
  static constexpr std::chrono::minutes kShortAbsence{10};

  // The workers' parent, which a battle switches off.
  Ref<Object> minerUnitCollector;
  Vec2 homePosition, minePosition;
  std::vector<Ref<MinerUnitControl>> minerUnitList;
  // The level, a worker or the store.
  Event<> Changed;

  void OnCreate() override;
  void OnStart() override;
  void OnClodDataLoaded() override;

  int Level() const;
  bool IsMaxLevel() const { return Level() >= MineYield::maxMinerLevel; }
  // Whether the player still lacks a miner ticket for one of the levels to come.
  bool NeedsTickets() const;
  int WorkerCount() const { return std::min(Level(), limitMiner); }
  MineYield Yield() const;
  // Of the next level, which also takes a miner ticket.
  Cost CostUpgrade() const;
  // Tells the player what is missing.
  bool Buy();

  // New workers are of the first, and so are those whose type is unknown.
  static const std::vector<const DataMinerUnit*>& WorkerTypes();
  const DataMinerUnit& TypeOf(int index) const;
  void WorkerTypeSet(int index, const DataMinerUnit& type);

  MineStore Store() const;
  // A worker has come home.
  void CollectMine(int index);
  void OfflineCollectResource(double minutes);
  // Empties the store into the wallet.
  void ClaimResource();

  // After a battle they all set out from home again.
  void ResumeWorker() { minerUnitCollector->SetActive(true); }

 private:
  void AddWorker();
  void SaveWorkerID(int index, const std::string& id);
  void SaveMinerResourceContainers(const MineStore& store);
  Routine PayAbsences();

  TrustedClock clock_;
  // Up to when the workers have been at it, by the server's clock.
  PaidTime worked_;
  RoutineHandle paying_;
  DocumentLink document_;
};
