#pragma once

#include "definitions/types/Enums.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

// A level in the player's document that is bought step by step with coins: the castle's and the town archers'.
class CoinUpgradeControl : public FetchDataBase {
 public:
  Event<> LevelChanged;  // also by a loaded document

  void OnClodDataLoaded() override;

  virtual UnitType Kind() const = 0;

  // At least 1 and at most the cap, whatever the document says.
  int Level() const;
  bool IsLevelCap() const;
  int NextLevelCost() const;

  // Pays for the levels and raises them; a refused payment changes nothing.
  bool LevelUp(int levels);
  // For rewards and cheats: raises them for nothing.
  void JustLevelUp(int levels);
  // Buys one level. A few in quick succession bring the offer of several at once.
  void UpgradeClick();
  // Buys as many as leave at least one coin. The castle's come without history line, sound or quest progress.
  void UpgradeUntilNoCoin();

 protected:
  virtual int& StoredLevel(FB_SaveData& document) const = 0;
  // Makes the castle show the level. With `isInit` it comes from a loaded document, and may be lower than before.
  virtual void ApplyLevel(bool isInit) = 0;
  virtual void ReportLevelUp(int amount) = 0;

 private:
  int Capped(int64_t level) const;
  bool Pay(int levels);
  void Raise(int levels);
  void BuyLevels(int amount);

  DocumentLink document_;
};
