/*
 * Shows what the won lands earn and pays it out on a tap. A clock routine, the Changed signal of
 * PlayerMapProgress and a finished collection all lead to Refresh, which reads rates and sums anew
 * from CurrencyTime, so nothing is kept here. AddLandIncome has to fill the three references,
 * because Refresh uses them unchecked.
 */
#include "bosses/worldmap/UICollectCurrencyTime.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/sound/SoundControl.h"
#include "app/widgets/ButtonDynamic.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "engine/core/Routine.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyTime.h"

using ExtensionNumberFormat::FormatValue;

void UICollectCurrencyTime::OnStart() {
  btn->SetBTNAction([this] { Collect(); });
  PlayerMapProgress::Instance->Changed.Add(this, &UICollectCurrencyTime::Refresh);
  StartRoutine(FollowTheClock());
}

Routine UICollectCurrencyTime::FollowTheClock() {
  for (;;) {
    // Refreshing before the wait spares the panel a second of stale numbers at the start.
    Refresh();
    co_await RealSeconds(1);
  }
}

void UICollectCurrencyTime::Refresh() {
  CurrencyTime& income = *CurrencyTime::Instance;
  const FB_LandIncome due = income.Due();
  myPanel->SetActive(income.coinPerMinute > 0 || income.crystalPerMinute > 0);
  rateText->text = FormatValue(income.coinPerMinute) + " / min";
  btn->subText->text = FormatValue(due.Coin);
  // The label counts coins alone, but crystals alone are enough to make the button work.
  btn->SetButtonActive(due.Coin > 0 || due.Crystal > 0);
}

void UICollectCurrencyTime::Collect() {
  JDebug::SetMessage("Collect Currency Time");
  CurrencyTime::Instance->OnClickCollectCurrency();
  IfPresent(&SaveDataManager::SaveSoon);
  IfPresent(&SoundControl::PlayUISound, Sound("coins"));
  // Empties the label at once instead of leaving the old sum there until the next tick.
  Refresh();
}

void AddLandIncome(Object& parent) {
  Widget& corner = AddGroup(parent, "Land income", {1340, 960, 556, 96, Anchor::BottomRight});
  auto& income = corner.object().Add<UICollectCurrencyTime>();
  // Refresh switches this inner group, not the corner that carries the component.
  Widget& shown = AddGroup(corner, "Income");
  income.myPanel = &shown.object();
  income.rateText = &Theme::AddPill(shown, "Rate", "icons/coin", {10, 22, 270, 58});
  income.btn = &Theme::AddPriceButton(shown, "Collect", Tone::Green, {304, 0, 252, 96});
}
