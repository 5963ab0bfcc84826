#include "player/saving/SimulateCustomSave.h"

#include "battle/hud/UIFlowManager.h"
#include "devtools/simulate/DocumentSlots.h"
#include "player/document/FB_SaveData.h"
#include "player/document/SaveData.h"

namespace {

// What ties the document to the account, and to what the server knows of it, is not progress.
void TakeProgress(FB_SaveData& running, FB_SaveData stored) {
  const auto keep = [&](auto... field) { ((stored.*field = std::move(running.*field)), ...); };
  using Save = FB_SaveData;
  keep(&Save::Timestamp, &Save::_SessionID, &Save::GoogleSignIn, &Save::PlayerName, &Save::PlayerQuote, &Save::TimeCreateAccount,
       &Save::userPlayTime, &Save::MailReceipt, &Save::GuildPlayerSave, &Save::WaveProgression, &Save::WP_LastReset, &Save::OtherWaveWeek);
  running = std::move(stored);
}

}  // namespace

void SimulateCustomSave::SaveToSlot() const {
  if (DocumentSlots::Store(EnumName(saveSlot))) Log::Info("Saved the player to {}", saveSlot);
}

void SimulateCustomSave::LoadFromSlot() const {
  const auto backUpAndTake = [](FB_SaveData& running, FB_SaveData stored) {
    if (!DocumentSlots::Store(EnumName(SaveSlot::Backup))) throw std::runtime_error("nothing is loaded without a backup");
    TakeProgress(running, std::move(stored));
  };
  if (!DocumentSlots::Restore(EnumName(saveSlot), backUpAndTake)) return;
  // Neither ever goes back by itself. The document is handed out from the end of this frame on, and brings what it has earned.
  UIFlowManager::instance->ResetUI();
  SaveData::WorldMapLandUpgrades.Set({});
  Log::Info("Loaded the player from {}", saveSlot);
}
