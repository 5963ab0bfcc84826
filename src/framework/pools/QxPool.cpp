/*
 * Lends out copies of templates by name and takes them back. QxPool maps each name to a
 * QxPoolList, which moves its copies between a free and an active queue. The QxPoolObject on each
 * copy runs the activation delegates and leads back to its list. AddPoolList must come before
 * GetNew for a name, and a loader it returns has to be started by the caller.
 */
#include "framework/pools/QxPool.h"

#include "engine/core/Scenes.h"
#include "framework/pools/QxObject.h"

QxPoolObject::QxPoolObject(QxPoolList& list) : activeList_(&list) {}

void QxPoolObject::AddDelegates(Qx::VoidDelegate onActivate, Qx::VoidDelegate onDeactivate) {
  onActivate_ = std::move(onActivate);
  onDeactivate_ = std::move(onDeactivate);
}

void QxPoolObject::Activate() {
  isActive_ = true;
  object().SetActive(true);
  onActivate_();
}

void QxPoolObject::Recycle() {
  onDeactivate_();
  object().SetActive(false);
}

void QxPoolObject::Deactivate() {
  // The flag is cleared first, so a repeated call, even one from within onDeactivate_, cannot put
  // the copy among the free ones twice.
  if (!std::exchange(isActive_, false)) return;
  Recycle();
  if (activeList_) activeList_->SwitchToFree(*this);
}

Object* QxPool::GetNew(const std::string& prefabName) {
  const auto& lists = Singleton().activeListDictionary_;
  const auto found = lists.find(prefabName);
  return found == lists.end() ? nullptr : found->second->GetNew();
}

void QxPool::Clear() {
  // The loaders' callbacks hold a plain pointer to their list, so they must be ended before the
  // holder and its lists are destroyed.
  for (const auto& [name, list] : activeListDictionary_) list->EndLoading();
  DeactivateAll();
  activeListDictionary_.clear();
  if (poolHolder_) poolHolder_->Destroy();
  poolHolder_ = &Scenes::Survivors().AddChild("Pool Holder");
}

std::shared_ptr<QxLoader> QxPool::AddPoolList(const PoolEntry& poolEntry) {
  // A new name gets an empty reference here, which is how a free name is told from a taken one.
  Ref<QxPoolList>& list = activeListDictionary_[poolEntry.name];
  if (list) {
    Log::Error("there is a pool named {} already", poolEntry.name);
    return nullptr;
  }
  list = &poolHolder_->AddChild<QxPoolList>(poolEntry.name + " Pool", poolEntry);
  return list->Initialize();
}

void QxPool::DeactivateAll() {
  for (const auto& [name, list] : activeListDictionary_) list->DeactivateAll();
}

void QxPool::Deactivate(const std::string& prefabName) {
  if (const auto found = activeListDictionary_.find(prefabName); found != activeListDictionary_.end()) found->second->DeactivateAll();
}

std::shared_ptr<QxLoader> QxPoolList::Initialize() {
  if (entry_.loadPerFrame == 0) {
    for (int made = 0; made < entry_.maxAmount; ++made) CreateNewActiveObject();
    return nullptr;
  }
  loader_ = std::make_shared<QxLoader>();
  loader_->Set(0, entry_.loadPerFrame, entry_.maxAmount, [this](int) { CreateNewActiveObject(); });
  return loader_;
}

void QxPoolList::CreateNewActiveObject() {
  const BuildScope building;
  Object& copy = entry_.modelPrefab(object());
  copy.name = fmt::format("{} {}", entry_.name, objectCount_++);
  copy.SetActive(false);
  // Must precede the loop below, since InitializeDelegates looks for this component on the object.
  freeObjects_.emplace_back(&copy.Add<QxPoolObject>(*this));
  for (const auto& component : copy.Components())
    if (auto* logic = dynamic_cast<QxObject*>(component.get())) logic->InitializeDelegates();
}

Object* QxPoolList::GetNew() {
  // A copy that was put below something else has gone with that.
  std::erase(activeObjects_, nullptr);
  if (freeObjects_.empty() && !entry_.isHardCapped) CreateNewActiveObject();
  // Only a capped pool can still lack a free copy here. With A, B and C out, it hands out A again
  // and the active queue becomes B, C, A.
  const bool recycles = freeObjects_.empty();
  auto& source = recycles ? activeObjects_ : freeObjects_;
  if (source.empty()) return nullptr;

  QxPoolObject& copy = *source.front();
  source.pop_front();
  if (recycles) copy.Recycle();
  // Queued before Activate, so that a copy which deactivates itself in OnActivate is found and
  // moved to the free ones.
  activeObjects_.emplace_back(&copy);
  copy.Activate();
  return &copy.object();
}

void QxPoolList::SwitchToFree(QxPoolObject& copy) {
  std::erase(activeObjects_, &copy);
  freeObjects_.emplace_back(&copy);
  // Back under the list's object, so that it no longer depends on the life of a borrowed parent.
  if (copy.object().Parent() != &object()) copy.object().SetParent(object());
}

void QxPoolList::DeactivateAll() {
  // Walks a duplicate of the queue, because Deactivate erases from activeObjects_ on the way.
  for (const auto active = activeObjects_; QxPoolObject* copy : active | std::views::reverse)
    if (copy) copy->Deactivate();
}

void QxPoolList::EndLoading() {
  if (loader_) loader_->End();
}
