#include "live/adverts/DoubleCoin.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "app/sound/SoundControl.h"
#include "battle/hud/VictoryBanner.h"
#include "battle/hud/WaveTally.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "engine/data/StoredDate.h"
#include "live/adverts/NRewardAds.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr int kFirstWaveWithOffer = 6;

}  // namespace

void UIDoubleCoin::SetCoin(int amount) { coinText->text = "+" + ExtensionNumberFormat::FormatValue(amount); }

void UIDoubleCoin::WatchAds() {
  JDebug::SetMessage("Watch Ads");
  NRewardAds::Instance().ShowRewardBasedVideo([] { IfPresent(&DoubleCoin::GetCoin); });
}

void DoubleCoin::OnStart() { GameState::Instance->WaveGeneratePhase.Add(uiDoubleCoin.Get(), &UIDoubleCoin::ClosePanel); }

void DoubleCoin::PopupDoubleCoin() {
  if (!IsPopup()) return;
  coinWave_ = GetCoinLastWave();
  // A wave that was skipped pays nothing.
  if (coinWave_ <= 0) return;
  uiDoubleCoin->SetCoin(coinWave_);
  uiDoubleCoin->OpenPanel();
}

bool DoubleCoin::IsPopup() const {
  const FB_SaveData* document = SaveDataController::TemporarySave();
  const DateTime now = DateTime::UtcNow();
  return document && RestLeft(document->LastDoubleCoin, std::chrono::seconds(timeRepeatSec), now) == TimeSpan::zero() &&
         !AutoBattleTimeSystem::IsOn() && Extension::IsCurrentBattleMode(BattleMode::Wave) &&
         T_WaveControl::CurrentWave() >= kFirstWaveWithOffer;
}

int DoubleCoin::GetCoinLastWave() const {
  const VictoryBanner* card = VictoryBanner::Instance;
  return card ? JMath::JRoundToInt(multWaveCoin * static_cast<float>(card->tally->Gained().coins)) : 0;
}

void DoubleCoin::GetCoin() {
  CurrencyStorages::Instance->AddCurrency(CostType::Coin, std::exchange(coinWave_, 0), Gain::Gift);
  SaveDataController::TemporarySave()->LastDoubleCoin = DateTime::UtcNow();
  SaveDataManager::Instance->SaveAtOnce();
  SoundControl::PlayUI(&UISound::useCoin);
  uiDoubleCoin->ClosePanel();
}

void AddDoubleCoin(Object& services, Object& prepareHud) {
  const BuildScope building;
  auto& offer = services.AddChild<DoubleCoin>("Double coin");
  auto& view = offer.object().Add<UIDoubleCoin>();
  offer.uiDoubleCoin = &view;

  Image& card = Theme::AddSlab(prepareHud, "Double coin", Tone::Violet, {1346, 130, 454, 112, Anchor::TopRight});
  card.SetVisible(false);
  Theme::PopWhenShown(card);
  view.myPanel = &card.object();
  Theme::AddIcon(card, "items/iCOIN_WAVE", {58, 50}, 96);
  AddText(card, "Double coins", {108, 10, 160, 34}, Theme::kLabel.Sized(24).Aligned(Align::Left));
  view.coinText = &AddText(card, "", {108, 42, 150, 50}, Theme::kLabel.Sized(38).Colored(Theme::kPaleGold).Aligned(Align::Left));
  Theme::AddButton(card, "Watch", Tone::Green, {288, 18, 150, 66}, "live/advert").SetBTNAction([&view] { view.WatchAds(); });
}
