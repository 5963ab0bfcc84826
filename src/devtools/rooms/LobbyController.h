#pragma once

#include "cloud/Outcome.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"

class Text;

class PageController : public Component {
 public:
  Ref<Object> lobbyPage;
  Ref<Object> roomPage;

  void SetCanvas(const Object* activeCanvas) const {
    for (const Ref<Object>& page : {lobbyPage, roomPage}) page->SetActive(page == activeCanvas);
  }
};

// Connects, names the player, and takes a free place in a room or opens a new one.
class LobbyController : public Component {
 public:
  Ref<Text> networkStatusTxT;
  Ref<PageController> pageController;
  Event<> JoinedRoom;
  ACTIONS(OnclickFind);

  void OnStart() override;
  void OnUpdate() override;
  void OnclickFind();

 private:
  void OnJoinedLobby(bool hasRooms);
  void OnJoinedRoom() const;
};
