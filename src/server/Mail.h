#pragma once

#include "cloud/host/ServerSide.h"

// The operators' functions that send mail, and the letter that every new player finds.
void AddMailService(cloud::ServerSide& side);
