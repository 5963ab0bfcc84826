#include "player/saving/ModuleCloudConnector.h"

#include "cloud/Cloud.h"
#include "player/saving/SaveDataManager.h"

void CloudConnector::Read(std::string field, std::function<bool(const Json&)> take, Action failCallback) const {
  cloud::Get().documents.Read(document_,
                              [self = Ref<const CloudConnector>(this), field, take, failCallback](const cloud::Snapshot& stored) {
                                if (!self) return;
                                const Json value = field.empty() ? stored.Data() : stored.Field(field);
                                if (stored.Exists() && !value.is_null() && take(value)) return;
                                self->PrintDebug(stored.HasFailed()   ? "GetDataInDocument TaskStatus.Faulted"
                                                 : stored.IsMissing() ? "Document " + stored.Id() + " does not exist!"
                                                                      : "Can't convert " + stored.Id());
                                if (failCallback) failCallback();
                              });
}

void CloudConnector::Write(Json data, Action callback) const {
  cloud::Get().documents.Commit(
      {cloud::Write::Set(document_, std::move(data))}, [self = Ref<const CloudConnector>(this), callback](const cloud::Outcome& outcome) {
        if (!self) return;
        self->PrintDebug(outcome.Ok() ? "WriteDataInDocument Complete" : "WriteDataInDocument failed: " + outcome.error);
        if (callback) callback();
      });
}

// A merge is all or nothing by itself, so there is no need to read first.
void CloudConnector::MergeInTransaction(Json fields) const {
  cloud::Get().documents.Commit({cloud::Write::Merge(document_, std::move(fields))}, [](const cloud::Outcome& outcome) {
    SaveDataManager* saver = SaveDataManager::Instance;
    if (saver) outcome.Ok() ? saver->CallBackSaveOnCloudStorage() : saver->CallBackSaveOnCloudStorageFail();
  });
}

cloud::Listener CloudConnector::Listen(cloud::OnSnapshot onChange) const {
  return cloud::Get().documents.Listen(document_, std::move(onChange));
}

void CloudConnector::PrintDebug(std::string_view message) const {
  if (isDebug_) Log::Write(LogLevel::Info, message);
}
