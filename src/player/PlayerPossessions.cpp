#include "player/PlayerPossessions.h"

#include "engine/core/Scenes.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerPromoteSave.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/units/WaveUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"
#include "player/wallet/CurrencyTime.h"

void AddPlayerPossessions(Object& parent) {
  const BuildScope building;
  // The wallet outlives the scene: other battle scenes pay into it too.
  if (!CurrencyStorages::Instance) Scenes::Survivors().AddChild<CurrencyStorages>("Wallet");
  Object& possessions = parent.AddChild("Possessions");
  possessions.Add<CurrencyTime>();
  possessions.Add<PlayerContainer>();
  possessions.Add<PlayerPromoteSave>();
  possessions.Add<PlayerUnlockUnit>();
  possessions.Add<WaveUnlockUnit>();
  possessions.Add<MyPurchasedController>();
}
