#pragma once

#include "cloud/Auth.h"

// The screen of a server's account provider: a window over whatever scene is showing, for the address and password of a new account or
// an existing one. It stays until the server accepts them or the player closes it.
void ShowAccountForm(cloud::AccountProvider::Submit submit, std::function<void()> cancel);
