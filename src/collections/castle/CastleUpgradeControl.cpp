#include "collections/castle/CastleUpgradeControl.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/castle/CastleCollecterController.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "collections/castle/CastleSprite.h"
#include "live/QuestControl.h"

void CastleUpgradeControl::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kCastleLevel);
}

void CastleUpgradeControl::ApplyLevel(bool isInit) {
  const int level = Level();
  castleSprite->UpdateCastleSprite(level, !isInit);
  for (IUnitCollectorSlots* row : rows) row->UpdateSlot(level, isInit);
  IfPresent(&ManaPlayer::UpgradeLevelMana, static_cast<float>(level));
  // The castle as a fighter reads a loaded document by itself.
  if (!isInit && CastleCollecterController::Instance) {
    CastleCollecterController::Instance->castlePlayer->UpgradeStatUnit()->SetLevel(static_cast<float>(level));
  }
}

void CastleUpgradeControl::ReportLevelUp(int amount) {
  PlayerHistory::Note(fmt::format("LevelUp Castle  +{} [{}]", amount, Level()));
  SoundControl::PlayUI(&UISound::castleUpgrade);
  IfPresent(&QuestControl::CheckUpgradeCastle, amount);
}
