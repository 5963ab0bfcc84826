#pragma once

#include <string>

// The signed-in player, as other players get to see them. All are empty while nobody is signed in.
namespace OwnPlayer {

std::string Id();
// Also empty for a player whose document has no profile yet.
std::string DisplayName();
std::string PictureUrl();

}  // namespace OwnPlayer
