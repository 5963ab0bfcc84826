#pragma once

#include <string>

// Anything that is looked up by id.
class IIdentity {
 public:
  virtual ~IIdentity() = default;
  virtual const std::string& uniqueID() const = 0;
  virtual const std::string& nameObject() const = 0;
};

// Something that can be bought only after the player has earned its key. An empty key means that it was never locked.
class IUnitLock : public virtual IIdentity {
 public:
  virtual const std::string& LockKey() const = 0;
};

// Something a designer can switch off without deleting it.
class IDataDisable {
 public:
  virtual ~IDataDisable() = default;
  virtual bool IsDisableData() const = 0;
};

// An entry of a weighted draw. Plain records need not derive from it: a member Weight() is enough for Extension::WeightSelect.
class IWeighted {
 public:
  virtual ~IWeighted() = default;
  virtual int Weight() const = 0;
};
