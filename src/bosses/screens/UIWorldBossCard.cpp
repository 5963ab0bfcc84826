/*
 * Builds the cards for the world bosses and fills them in. AddWorldBossCard comes first, since
 * Init writes to the pieces it creates. Init shows one boss, or a coming one when given null. An
 * open card gets the caller's action, while a locked one is darkened and answers a click with the
 * reason.
 */
#include "bosses/screens/UIWorldBossCard.h"

#include <utility>

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/ExtensionSkeleton.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/unlocks/LockDetailPanel.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "engine/figures/SkeletonGraphic.h"

namespace {

constexpr Color kInTheDark = Color::Hex(0x6A6088);

}  // namespace

// The boss needs its summoned unit, which gives both the skeleton and the name of the icon.
void ShowBossFigure(SkeletonGraphic& graphic, const DataWorldBoss& boss) {
  const DataSummonedUnit& unit = *boss.dataSummonedUnit;
  ExtensionSkeleton::SetSkeletonGraphicUI(graphic, ExtensionSkeleton::GetSkeletonIcon(unit, false), unit.GetDataSkeleton()->icon_name);
}

void UIWorldBossCard::Init(const DataWorldBoss* boss, std::function<void()> action) {
  bossUnit = boss;
  // Null counts as locked, and the growth data is not asked then.
  const bool isOpen = boss && boss->worldBossGrowth.IsUnlock(T_WaveControl::CurrentWave());
  lockGameObj->SetActive(!isOpen);
  nameBoss->text = boss ? boss->Name() : "Coming soon";
  object().name = nameBoss->text + " card";
  // Without a boss the picture, figure and power stay as they were, on a fresh card the unknown
  // cave and an empty line. The power shown is that of the present round, which is the number of
  // wins.
  if (boss) {
    myButton->SetImg(boss->cave.card);
    ShowBossFigure(*skeletonGraphic, *boss);
    power->text =
        "Power " + ExtensionNumberFormat::FormatValue(boss->worldBossGrowth.GetPowerWorldBoss(FormulaUnitStats::GetRoundWorldBoss(*boss)));
  }
  // An open card is finished here; what follows is for locked ones.
  if (isOpen) return myButton->SetBTNAction(std::move(action));

  myButton->SetImgColor(kInTheDark);
  skeletonGraphic->color = kInTheDark;
  // Holds the bare pointer, so the definition must live as long as the button's action. It may be
  // null, and the text then says that the boss is still to come.
  myButton->SetBTNAction([boss] {
    UIPanelController::Instance->lockDetailPanel->OpenPanelUnitLock("World Boss Locked",
                                                                    boss ? boss->worldBossGrowth._description : "World boss coming soon");
  });
}

void UIWorldBossCard::SetChosen(bool isChosen) { myButton->edge->SetVisible(isChosen); }

UIWorldBossCard& AddWorldBossCard(Object& list) {
  ButtonDynamic& button = Theme::AddPictureButton(list, "Boss card", "caves/unknown-card", {0, 0, 564, 232});
  Object& face = button.object();
  auto& card = face.Add<UIWorldBossCard>();
  card.myButton = &button;
  button.edge = &AddImage(face, "caves/card-chosen");
  // The frame lies over the button, and clicks have to reach what is below it.
  button.edge->blocksPointer = false;
  // Needs the edge, so it can only come after the lines that create it.
  card.SetChosen(false);
  card.skeletonGraphic = &AddWidget<SkeletonGraphic>(face, "Figure", {310, 16, 236, 196});
  card.nameBoss = &AddText(face, "", {28, 56, 300, 60}, Theme::kLabel.Sized(44).Aligned(Align::Left));
  card.power = &AddText(face, "", {28, 118, 300, 44}, Theme::kLabel.Sized(30).Aligned(Align::Left).Colored(Theme::kPaleGold));
  card.lockGameObj = &Theme::AddIcon(face, "icons/lock", {428, 116}, 110).object();
  return card;
}
