#include "devtools/rooms/RoomController.h"

#include <algorithm>
#include <utility>

#include "devtools/rooms/RoomNetwork.h"
#include "engine/ui/Text.h"

void CardMember::CloneCard(const cloud::RoomMember& player) { namePlayer->text = namePlayer_str = player.profile.nickname; }

bool CreateRoomMemberCard::CheckMemberCard(const cloud::RoomMember& player) const {
  return cardMembers.empty() || cardMembers.front()->namePlayer_str != player.profile.nickname;
}

void CreateRoomMemberCard::CreatCard(const cloud::RoomMember& player) {
  if (CheckMemberCard(player)) cardMembers.emplace_back(&Instantiate(cardMemberPrefab, *contentParent))->CloneCard(player);
}

void CreateRoomMemberCard::RemoveCard(const cloud::RoomMember& player) {
  Log::Info("RemoveTag : {}", player.profile.nickname);
  const auto card = std::ranges::find_if(cardMembers, [&](const auto& shown) { return shown->namePlayer_str == player.profile.nickname; });
  if (card == cardMembers.end()) return;
  (*card)->object().Destroy();
  cardMembers.erase(card);
  Log::Info("Removed Tag");
}

void CreateRoomMemberCard::ClearCard() {
  for (const Ref<CardMember>& card : std::exchange(cardMembers, {})) card->object().Destroy();
}

void RoomController::OnStart() { RoomNetwork::Instance->followedScene = battleScene; }

void RoomController::OnLateUpdate() {
  const std::optional<cloud::Room>& room = RoomNetwork::Instance->rooms.CurrentRoom();
  if (!room) return;
  const int before = std::exchange(currentMember, static_cast<int>(room->members.size()));
  if (currentMember < before) {
    for (const Ref<CardMember>& card : std::vector(createRoomMemberCard->cardMembers)) {
      const auto isShown = [&](const cloud::RoomMember& member) { return member.profile.nickname == card->namePlayer_str; };
      if (std::ranges::none_of(room->members, isShown)) createRoomMemberCard->RemoveCard({.profile = {card->namePlayer_str}});
    }
  } else if (currentMember > before) {
    createRoomMemberCard->ClearCard();
    for (const cloud::RoomMember& member : room->members) createRoomMemberCard->CreatCard(member);
  }
  playButton->SetActive(room->IsMaster());
}

void RoomController::OnJoinedRoom() {
  // Another room may have as many members as the last.
  currentMember = 0;
  if (const std::optional<cloud::Room>& room = RoomNetwork::Instance->rooms.CurrentRoom()) roomname_text->text = room->name;
}

void RoomController::ClickPlay() {
  if (RoomNetwork::Instance->IsMaster()) RoomNetwork::Instance->LoadScene(battleScene);
}
