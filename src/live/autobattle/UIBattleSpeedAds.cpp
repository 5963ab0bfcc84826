#include "live/autobattle/UIBattleSpeedAds.h"

#include "app/Theme.h"
#include "battle/phases/SpeedTime.h"
#include "live/LivePieces.h"
#include "live/adverts/NRewardAds.h"
#include "live/autobattle/BattleSpeedTime.h"
#include "player/saving/SaveDataManager.h"

void UIBattleSpeedAds::OnStart() {
  bank->Changed.Add(this, &UIBattleSpeedAds::ShowTime);
  speedTime->btn->onClick.Add(this, &UIBattleSpeedAds::ShowTime);
  ShowTime();
}

void UIBattleSpeedAds::WatchAds() {
  NRewardAds::Instance().ShowOrRefuse([self = Ref<UIBattleSpeedAds>(this)] {
    if (self) self->AddTimeAds(TimeAdd);
  });
}

void UIBattleSpeedAds::AddTimeAds(int addMin) {
  bank->TopUp(std::chrono::minutes(addMin));
  SaveDataManager::Instance->SaveSoon();
}

void UIBattleSpeedAds::ShowTime() {
  const bool isTopSpeed = speedTime->NextSpeedIndex() == 0;
  timeLeftOnPanel->text = MinutesAndSeconds(bank->TotalTimeSec());
  timeLeftOnIcon->text = isTopSpeed ? timeLeftOnPanel->text : "";
  watchAdsBtn->Visible(bank->TotalTimeSec() == 0);
}

UIBattleSpeedAds& AddBattleSpeedPanel(Object& canvas) {
  const BuildScope building;
  auto [panel, window] = Theme::AddWindow<UIBattleSpeedAds>(canvas, "Battle Speed", kAdvertOfferSize);
  panel.watchAdsBtn =
      &AddAdvertOffer(window, "live/speed", UIBattleSpeedAds::TimeAdd, "Double speed is free, so the time you bank here is kept.");
  panel.watchAdsBtn->SetBTNAction([self = &panel] { self->WatchAds(); });
  panel.timeLeftOnPanel = &AddText(window, "", kAdvertOfferButton, Theme::kTitle.Sized(48));
  return panel;
}
