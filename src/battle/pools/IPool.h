#pragma once

// Something that is made before the battle and used again and again.
class IPool {
 public:
  virtual ~IPool() = default;

  // Makes it free at once.
  virtual void InitForPool() = 0;
  // Its work is done; it may take a moment to become free.
  virtual void ReturnToPool() = 0;
};
