#pragma once

#include <string>
#include <vector>

#include "engine/data/Assets.h"
#include "engine/data/Fields.h"

// The developers' own accounts, whose play time is kept out of the analytics.
class DataDevPass : public Asset {
 public:
  bool isDisableData = false;
  std::vector<std::string> uid;
  std::vector<std::string> email;

  FIELDS(isDisableData, uid, email);
};
