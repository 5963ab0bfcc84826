#include "pvp/menu/PVPUIPanelToBattlePVP.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelControllerBase.h"
#include "app/scenes/DataSceneName.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "pvp/SceneCurtain.h"
#include "pvp/menu/PVPStanding.h"
#include "pvp/menu/PVPUICardDefender.h"
#include "pvp/menu/PVPUISetTeamBattle.h"
#include "pvp/records/PVPConvertData.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/rivals/PVPDataDefenders.h"
#include "pvp/rivals/PVPMatchMaking.h"

void PVPUIPanelToBattlePVP::OnCreate() { SaveDataController::RegisterFetchData(this, LoadOrder::kShortcuts); }

void PVPUIPanelToBattlePVP::OnStart() {
  PVPDataController::instance->LoadRecord();
  PVPDataController::instance->Loaded.Add(this, &PVPUIPanelToBattlePVP::DisplayPanel);
  PVPDataDefenders::Instance->UpdatePanel.Add(this, &PVPUIPanelToBattlePVP::OnListReady);
}

// Another document may have a lower castle.
void PVPUIPanelToBattlePVP::OnClodDataLoaded() {
  if (PVPMatchMaking::IsArenaOpen() || !pvpBtn->object().IsActive()) return;
  pvpBtn->Visible(false);
  PVPMatchMaking::instance->AwaitArena();
}

void PVPUIPanelToBattlePVP::OnListReady() {
  pvpBtn->Visible(PVPMatchMaking::IsArenaOpen());
  if (!IsActivePanel()) return;
  DisplayPanel();
  DisPlayCards();
}

void PVPUIPanelToBattlePVP::OpenPanel() {
  // It would start a wave behind the menu, and going to the arena would drop that wave.
  IfPresent(&AutoBattleTimeSystem::SetAutoPlayOff);
  UIPanelBase::OpenPanel();
  setTeamBattle->SetInitPanel();
  setTeamBattle->ShowTeams();
  PVPDataDefenders::Instance->OnOpenPanelPVP();
}

void PVPUIPanelToBattlePVP::StepBack() { setTeamBattle->IsChoosing() ? setTeamBattle->SetInitPanel() : ClosePanel(); }

void PVPUIPanelToBattlePVP::DisplayPanel() {
  DisplayTickets();
  const FB_PVPData* mine = PVPDataController::instance->myPvPData();
  if (!mine) return;
  standing->Show(mine->MMR);
  playerNameText->text = mine->PlayerName;
  winRateText->text = ExtensionNumberFormat::FormatGrouped(mine->WinRate, 2);
}

void PVPUIPanelToBattlePVP::DisplayTickets() {
  const int left = RefreshTickets::Current();
  for (int i = 0; i < std::ssize(tickets); ++i) tickets[i]->alpha = i < left ? 1 : 0.28f;
  ticketText->text = fmt::format("{}/{}", left, RefreshTickets::MAX_TICKET);
  const auto hours = std::chrono::ceil<std::chrono::hours>(RefreshTickets::UntilRefill()).count();
  refillText->text = left < RefreshTickets::MAX_TICKET ? fmt::format("for new rivals, full in {}h", hours) : "for new rivals";
}

void PVPUIPanelToBattlePVP::DisPlayCards() {
  const PVPDataDefenders& offer = *PVPDataDefenders::Instance;
  const std::vector<PVPRival>& rivals = offer.Defenders();
  searching->SetActive(rivals.empty());
  refreshBtn->Interactable(!rivals.empty());
  for (size_t i = 0; i < cardDefenders.size(); ++i) {
    PVPUICardDefender& card = *cardDefenders[i];
    if (i >= rivals.size()) {
      card.object().SetActive(false);
      continue;
    }
    card.Init(rivals[i], [this, rival = rivals[i]] { OnClickBattlePvP(rival); });
    card.SetBlind(offer.ResultAgainst(rivals[i].id));
  }
}

void PVPUIPanelToBattlePVP::OnClickBattlePvP(PVPRival defender) {
  if (!PVPDataController::instance->myPvPData()) return JDebug::SetMessageColor("OnClickBattlePvP - data null ", JDebug::kRed);
  PVPDataTeamComp attack = PVPConvertData::Convert(PVPConvertData::TeamInUse(PVPStats::Offender));
  if (attack.KnownHeroes().empty()) {
    Refuse("Nobody is in your team");
    return;
  }

  // The game may be closed or killed in the arena. The wait behind the curtain lets this save go out.
  constexpr float kSecondsBeforeLeaving = 0.5f;
  SaveDataManager::Instance->SaveAtOnce();
  IfPresent(&CloudAnalyticsLogController::SentLogPVPBattle);
  PVPDataController::instance->SetBattle(std::move(defender), std::move(attack));
  SceneCurtain::ChangeScene(DataSceneName::SCENE_PVP, kSecondsBeforeLeaving);
}

void PVPUIPanelToBattlePVP::RefreshListDefenders() {
  UIPanelControllerBase::Current->confirmPanel->SetConfirmPanel(this, "Refresh Defenders", "Are you sure to refresh defender list", [this] {
    if (!RefreshTickets::Spend()) {
      Refuse("Refresh Ticket not enough");
      return;
    }
    PVPDataDefenders::Instance->ClearDefenders();
    PVPMatchMaking::instance->GetDefendersList(true);
    DisplayTickets();
    DisPlayCards();
  });
}

PVPUIPanelToBattlePVP& AddArenaPanel(Object& canvas) {
  const BuildScope building;
  const auto framed = Theme::AddWindow<PVPUIPanelToBattlePVP>(canvas, "Arena", {1480, 830});
  PVPUIPanelToBattlePVP& panel = framed.panel;
  Image& window = framed.window;

  Image& own = AddImage(window, "pvp/gold-card", {46, 68, 348, 420});
  panel.playerNameText = &AddText(own, "", {20, 20, -20, 50}, Theme::kTitle);
  panel.standing = &AddStanding(own, {24, 74, 300, 250});
  AddText(own, "Win rate", {34, 346, 160, 48}, Theme::kCaption.Sized(28));
  panel.winRateText = &AddText(own, "", {190, 346, 124, 48}, Theme::kTitle.Sized(34).Aligned(Align::Right));

  for (size_t i = 0; i < panel.cardDefenders.size(); ++i)
    panel.cardDefenders[i] = &AddDefenderCard(window, fmt::format("Rival {}", i + 1), {426 + 344 * static_cast<float>(i), 74, 312, 540});
  Widget& searching = AddGroup(window, "Searching", {426, 74, 1000, 540});
  Theme::AddSpinner(searching, {500, 230}, 200);
  AddText(searching, "Looking for rivals", {0, 350, 0, 50}, Theme::kCaption.Sized(32).Aligned(Align::Center));
  panel.searching = &searching.object();

  Image& counter = Theme::AddWell(window, "Tickets", {420, 646, 1012, 134});
  for (size_t i = 0; i < panel.tickets.size(); ++i)
    panel.tickets[i] = &Theme::AddIcon(counter, "items/ticket", {76 + 96 * static_cast<float>(i), 66}, 104);
  panel.ticketText = &AddText(counter, "", {346, 22, 66, 48}, Theme::kHeading.Sized(34));
  AddText(counter, "tickets", {416, 22, 200, 48}, Theme::kHeading.Sized(34));
  panel.refillText = &AddText(counter, "", {346, 70, 370, 38}, Theme::kCaption.Sized(26));
  panel.refreshBtn = &Theme::AddButton(counter, "New rivals", Tone::Blue, {730, 20, 258, 88});
  panel.refreshBtn->SetBTNAction([&panel] { panel.RefreshListDefenders(); });

  panel.setTeamBattle = &AddTeamSetUp(window, {52, 516, 336, 254}, {412, 510, 1028, 272});
  return panel;
}
