#pragma once

#include <filesystem>
#include <string>

namespace cloud {

// The bytes behind an address such as "Avatar/avatar%2001.jpg". Players write such addresses, so one that leads anywhere but to a small
// file below `folder` throws Refusal.
std::string ReadStoredFile(const std::filesystem::path& folder, std::string_view address);

}  // namespace cloud
