#pragma once

#include "app/debug/JDebugManager.h"
#include "app/helpers/JDebug.h"
#include "cloud/Cloud.h"
#include "engine/data/Json.h"

// The base of something that owns one value stored in one document, loads it and saves it back. Failures are only logged, so it is for
// counters and logs, not for progress.
template <class T>
class CloudWriteTable : public Tracked {
 public:
  T ValueStored{};

  virtual std::string Collection() const = 0;
  virtual std::string Document() const = 0;
  virtual bool IsCloseDebug() const = 0;
  // After LoadOnCloud. When the read fails, neither is called.
  virtual void StoredSnapshotExists(const cloud::Snapshot& snapshot) = 0;
  virtual void StoredSnapshotDoseNotExists() = 0;

  cloud::DocumentRef DocRef() const { return {Collection(), Document()}; }

  void LoadOnCloud() {
    cloud::Get().documents.Read(DocRef(), [self = Ref<CloudWriteTable>(this)](const cloud::Snapshot& snapshot) {
      if (!self) return;
      if (snapshot.Exists()) return self->StoredSnapshotExists(snapshot);
      JDebug::SetMessage(snapshot.HasFailed() ? "LoadOnCloud IsFaulted." : "LoadOnCloud snapshot.Exists ???", !self->IsCloseDebug());
      if (snapshot.IsMissing()) self->StoredSnapshotDoseNotExists();
    });
  }

  // Returns at once, before the value is stored.
  const T& SaveOnCloud() {
    const bool isLogged = !IsCloseDebug() && JDebugManager::ShowsSaves();
    cloud::Get().documents.Commit({cloud::Write::Set(DocRef(), ToJson(ValueStored))}, [isLogged](const cloud::Outcome& outcome) {
      JDebug::SetMessage(outcome.Ok() ? "SaveOnCloud IsCompleted." : "SaveOnCloud IsFaulted.", isLogged,
                         outcome.Ok() ? JDebug::kGreen : JDebug::kYellow);
    });
    return ValueStored;
  }
};
