#pragma once

#include "cloud/Functions.h"

namespace cloud {

// Blocks until GET <address>?text=<text> has been answered. Only http and https; throws on a network error.
WebReply WebGet(const std::string& address, const std::string& text);

}  // namespace cloud
