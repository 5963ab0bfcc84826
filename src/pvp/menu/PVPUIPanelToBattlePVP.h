#pragma once

#include <array>

#include "app/panels/UIPanelBase.h"
#include "player/saving/IFetchData.h"
#include "pvp/records/FB_PVPData.h"
#include "pvp/rivals/RefreshTickets.h"

class ButtonDynamic;
class Image;
class PVPStanding;
class PVPUICardDefender;
class PVPUISetTeamBattle;
class Text;

// The arena's window: where the player stands, the two teams, and three rivals to choose from. Its tile shows once there are rivals.
class PVPUIPanelToBattlePVP : public UIPanelBase, public IFetchData {
 public:
  Ref<ButtonDynamic> pvpBtn, refreshBtn;
  Ref<PVPStanding> standing;
  Ref<Text> playerNameText, winRateText, ticketText, refillText;
  std::array<Ref<Image>, RefreshTickets::MAX_TICKET> tickets;
  std::array<Ref<PVPUICardDefender>, 3> cardDefenders;
  Ref<Object> searching;
  Ref<PVPUISetTeamBattle> setTeamBattle;

  void OnCreate() override;
  void OnStart() override;
  void OnClodDataLoaded() override;
  void OpenPanel() override;
  void StepBack() override;

  void OnClickBattlePvP(PVPRival defender);
  void RefreshListDefenders();

 private:
  void OnListReady();
  void DisplayPanel();
  void DisplayTickets();
  void DisPlayCards();
};

PVPUIPanelToBattlePVP& AddArenaPanel(Object& canvas);
