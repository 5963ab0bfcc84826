#pragma once

#include <deque>
#include <map>
#include <string>

#include "engine/core/Component.h"
#include "framework/core/QxSingleton.h"
#include "framework/pools/QxLoader.h"

class QxPoolList;

// On every copy of a pool: the way back into it.
class QxPoolObject : public Component {
 public:
  explicit QxPoolObject(QxPoolList& list);

  void AddDelegates(Qx::VoidDelegate onActivate, Qx::VoidDelegate onDeactivate);
  void Activate();
  // Switches it off, but leaves it where it is in its pool.
  void Recycle();
  // Gives it back; a second time does nothing.
  void Deactivate();

 private:
  Ref<QxPoolList> activeList_;
  Qx::VoidDelegate onActivate_, onDeactivate_;
  bool isActive_ = false;
};

// Ready-made copies of templates, which are taken and given back rather than made and destroyed.
class QxPool : public QxSingleton<QxPool> {
 public:
  struct PoolEntry {
    std::string name;
    Template<Object> modelPrefab;
    int maxAmount = 0;
    // When all are out, the one that has been out longest is taken back.
    bool isHardCapped = false;
    // 0 makes all copies at once.
    int loadPerFrame = 0;
  };

  // Null for an unknown name, and for a capped pool that has no copy yet.
  static Object* GetNew(const std::string& prefabName);
  template <class T>
  static T* GetNew() {
    Object* copy = GetNew(TypeName(typeid(T)));
    return copy ? copy->Get<T>() : nullptr;
  }

  // Drops all pools.
  void Clear();
  // Gives the loader, not yet started, of an entry that loads over several frames. A name that is taken is an error.
  std::shared_ptr<QxLoader> AddPoolList(const PoolEntry& poolEntry);

  void DeactivateAll();
  void Deactivate(const std::string& prefabName);
  template <class T>
  void Deactivate() {
    Deactivate(TypeName(typeid(T)));
  }

 protected:
  void OnInitialize() override { Clear(); }

 private:
  Ref<Object> poolHolder_;
  std::map<std::string, Ref<QxPoolList>> activeListDictionary_;
};

// The copies of one template. It lies on the object that holds the free ones.
class QxPoolList : public Component {
 public:
  explicit QxPoolList(QxPool::PoolEntry entry) : entry_(std::move(entry)) {}

  std::shared_ptr<QxLoader> Initialize();
  Object* GetNew();
  void SwitchToFree(QxPoolObject& copy);
  // From the newest to the oldest.
  void DeactivateAll();
  void EndLoading();

 private:
  void CreateNewActiveObject();

  QxPool::PoolEntry entry_;
  // The oldest first.
  std::deque<Ref<QxPoolObject>> freeObjects_, activeObjects_;
  int objectCount_ = 0;
  std::shared_ptr<QxLoader> loader_;
};
