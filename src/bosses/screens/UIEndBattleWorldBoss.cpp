/*
 * Keeps a battle's reward in the player's document, reveals it piece by piece and pays it out when
 * the panel closes. DisplayBossReward stores it and starts Reveal; after a load, RemindOfReward
 * finds one still waiting and ends in the same Reveal. ClosePanel then calls Grant, which empties
 * the stored reward as it takes it, so it is paid once. `isOffering_` is true from the opening
 * until the close, and a close without an offer pays nothing.
 */
#include "bosses/screens/UIEndBattleWorldBoss.h"

#include <fmt/format.h>

#include <utility>

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/hud/Onlookers.h"
#include "battle/phases/GameState.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "engine/tween/Tween.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/LoadOrder.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/ExtensionCloudData.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/UIItemSlot.h"

namespace {

void Pop(Object& thing, float seconds) {
  // An earlier tween would go on writing the same scale.
  Tween::StopAll(thing);
  thing.localScale = {0.1f, 0.1f};
  thing.SetActive(true);
  Tween::Sequence(thing).Append(Tween::Scale(thing, {1.1f, 1.1f}, seconds)).Append(Tween::Scale(thing, {1, 1}, 0.1f)).InRealTime();
}

// The ribbon on the window's edge, and the garden folk who look over it.
Object& AddVerdict(Object& window, const std::string& name, const std::string& word, Tone tone, const char* pose) {
  Widget& verdict = AddGroup(window, name, {0, -120, 900, 240});
  verdict.interactive = false;
  AddOnlookers(verdict, {450, 112}, 0.9f, pose);
  Theme::AddRibbon(verdict, word, tone, {160, 80, 580, 92}).text.style = Theme::kHeroWord;
  return verdict;
}

}  // namespace

void UIEndBattleWorldBoss::OnCreate() { SaveDataController::RegisterFetchData(this, LoadOrder::kWorldBoss); }

// What the panel showed belonged to the document before.
void UIEndBattleWorldBoss::OnClodDataLoaded() {
  StopAllRoutines();
  // The flag falls before the close, so ClosePanel returns early and does not pay out the old
  // offer into the new document.
  if (std::exchange(isOffering_, false)) ClosePanel();
  const FB_SaveData* document = document_.Attach();
  // An empty list of items means that no reward is waiting.
  if (document && !document->WorldBossReward.Items.empty()) StartRoutine(RemindOfReward());
}

Routine UIEndBattleWorldBoss::RemindOfReward() {
  co_await Until(SaveDataController::IsRebuilt);
  co_await RealSeconds(1);
  while (!GameState::Is(StateGame::PreparePhase)) co_await NextFrame();
  co_await Reveal();
}

void UIEndBattleWorldBoss::DisplayBossReward(const DataWorldBoss& boss, bool isWin, const std::vector<ItemContainer>& items) {
  // A reward that is still unclaimed is paid first, because the new one takes its place in the
  // document.
  Grant();
  FB_SaveData* document = document_.Get();
  if (!document) return;
  document->WorldBossReward = {boss.ID(), isWin, ExtensionCloudData::ConvertToFbInventoryList(items)};
  // Ends a reminder or an earlier reveal, which would otherwise run beside the new one.
  StopAllRoutines();
  StartRoutine(Reveal());
}

Routine UIEndBattleWorldBoss::Reveal() {
  if (!document_.Get()) co_return;
  // A copy, because the steps after the waits still read it, whatever happens to the document
  // meanwhile.
  const FB_WorldBossReward reward = document_.Get()->WorldBossReward;
  // The stored ID may match no boss; the reward is still shown, with a general icon and name.
  const DataWorldBoss* boss = ReadDataWorldBoss::Instance().Find(reward.BossID);
  headIcon->sprite = boss ? boss->headIcon : Sprite("icons/boss");
  const std::string name = boss ? boss->Name() : "The boss";
  statusTxt->text = reward.IsWin ? name + " is beaten, and will be back stronger." : name + " got away, but badly hurt.";

  const std::vector<Ref<UIItemSlot>> icons = rewards.CreateItemIcon(ExtensionCloudData::LoadItemInventory(reward.Items));
  // The slots keep their places in the row while they cannot be seen.
  for (const UIItemSlot* icon : icons) icon->object().localScale = {};
  // Both verdicts are hidden, since the panel is used again and may still show the last one.
  for (Object* later : {victorySet.Get(), loseSet.Get(), &rewards.expText->object(), &claimBtn->object()}) later->SetActive(false);
  // Raised as the panel opens, so closing it in the middle of the reveal pays as well.
  isOffering_ = true;
  OpenPanel();

  co_await RealSeconds(0.5f);
  IfPresent(&SoundControl::PlayJingle, Sound(reward.IsWin ? "victory" : "wave-lost"));
  Pop(reward.IsWin ? *victorySet : *loseSet, 0.3f);
  co_await RealSeconds(0.4f);
  for (const UIItemSlot* icon : icons) {
    Pop(icon->object(), 0.2f);
    SoundControl::PlayUI(&UISound::useOther);
    co_await RealSeconds(0.3f);
  }
  Pop(*rewards.expText, 0.3f);
  co_await RealSeconds(0.4f);
  // With three slots the button comes after 0.5 + 0.4 + 3 × 0.3 + 0.4 = 2.2 seconds.
  Pop(claimBtn->object(), 0.3f);
}

void UIEndBattleWorldBoss::ClosePanel() {
  UIPanelBase::ClosePanel();
  if (!std::exchange(isOffering_, false)) return;
  // Otherwise a reveal cut short would go on popping up pieces and playing sounds after the close.
  StopAllRoutines();
  Grant();
  IfPresent(&SoundControl::PlayUISound, Sound("coins"));
  if (GameState::Is(StateGame::PreparePhase)) GameState::Instance->GameStateCheckNavOnPrepare();
}

void UIEndBattleWorldBoss::Grant() {
  FB_SaveData* document = document_.Get();
  if (!document || document->WorldBossReward.Items.empty()) return;
  const FB_WorldBossReward reward = std::exchange(document->WorldBossReward, {});
  InventoryItemSystem::Instance->AddItems(ExtensionCloudData::LoadItemInventory(reward.Items));
  // Saved last, so that the emptied reward and the added items go into the same save.
  IfPresent(&SaveDataManager::SaveAtOnce);
}

UIEndBattleWorldBoss& AddWorldBossResult(Object& canvas) {
  auto& panel = AddGroup(canvas, "Boss result panel").object().Add<UIEndBattleWorldBoss>();
  Image& window = Theme::AddWindowFrame(panel, "", Box::Around({960, 630}, {900, 640}), false);
  window.object().name = "Boss result";
  panel.victorySet = &AddVerdict(window, "Won", "VICTORY!", Tone::Gold, "victory pose");
  // Lies in the same place as the other verdict; Reveal shows one of the two.
  panel.loseSet = &AddVerdict(window, "Lost", "So close!", Tone::Violet, "idle");

  panel.headIcon = &Theme::AddIcon(window, {}, {170, 150}, 170);
  panel.statusTxt = &AddText(window, "", {276, 84, -60, 130}, Theme::kBody.Sized(32));
  Theme::AddWell(window, "Rewards", {50, 240, 800, 180});
  panel.rewards = {&AddRow(window, "Items", {50, 260, 800, 140}, 28, 0.5f).object(),
                   &AddText(window, "", {50, 428, 800, 56}, Theme::kTitle.Colored(Theme::kGain)), 140};
  panel.claimBtn = &Theme::AddButton(window, "Claim", Tone::Gold, {260, 496, 380, 96});
  panel.claimBtn->SetBTNAction([&panel] { panel.ClaimItem(); });
  return panel;
}
