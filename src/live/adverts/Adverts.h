#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Event.h"

// What the game asks of an advertising network: one rewarded video at a time.
class Adverts {
 public:
  enum class State { Empty, Loading, Loaded };

  struct Revenue {
    int64_t valueMicros = 0;
    std::string currency;
    std::string precision;
  };

  virtual ~Adverts() = default;

  virtual State VideoState() const = 0;
  // Answered in a later frame by Loaded or FailedToLoad.
  virtual void Load() = 0;
  // Uses the loaded video up.
  virtual void Show() = 0;

  Event<> Loaded;
  Event<const std::string&> FailedToLoad;
  Event<> Opening;
  // Before or after Closed; never for a video that was left early.
  Event<double, const std::string&> RewardEarned;
  Event<> Closed;
  Event<const Revenue&> Paid;
};
