#pragma once

#include <string>
#include <vector>

#include "cloud/Rooms.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

class Text;

class CardMember : public Component {
 public:
  std::string namePlayer_str;
  Ref<Text> namePlayer;

  void CloneCard(const cloud::RoomMember& player);
};

// A card for each nickname in the room.
class CreateRoomMemberCard : public Component {
 public:
  Template<CardMember> cardMemberPrefab;
  Ref<Object> contentParent;
  std::vector<Ref<CardMember>> cardMembers;

  // Whether the player still needs a card. In a room of two, only the first card can be in the way.
  bool CheckMemberCard(const cloud::RoomMember& player) const;
  void CreatCard(const cloud::RoomMember& player);
  void RemoveCard(const cloud::RoomMember& player);
  void ClearCard();
};

// The page on which the members wait until the master starts the battle.
class RoomController : public Component {
 public:
  std::string battleScene;
  Ref<Text> roomname_text;
  Ref<Object> playButton;
  Ref<CreateRoomMemberCard> createRoomMemberCard;
  int currentMember = 0;
  FIELDS(currentMember);
  ACTIONS(ClickPlay);

  void OnStart() override;
  void OnLateUpdate() override;
  void OnJoinedRoom();
  void ClickPlay();
};
