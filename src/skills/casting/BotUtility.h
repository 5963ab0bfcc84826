#pragma once

#include <span>

#include "definitions/types/Enums.h"

// Whatever the computer casts: it knows three ways, from careless to cunning, of telling whether the moment has come.
class IBotAble {
 public:
  virtual ~IBotAble() = default;

  virtual bool SimpleBot() = 0;
  virtual bool NormalBot() = 0;
  virtual bool ExpertBot() = 0;
};

namespace BotUtility {

// A bot without a level always casts.
bool IsExecute(IBotAble& bot, Bot levelBot);
// Every condition must hold, unless `percentExecute` rounds to 100 or more: then none need.
bool CompareExecute(std::span<const bool> conditions, float percentExecute);

}  // namespace BotUtility
