#pragma once

#include "cloud/Documents.h"
#include "engine/core/Component.h"
#include "engine/data/Json.h"

// What the typed connectors below share. A connector is tied to one document other than the player's own: a board, a reward table, a
// PVP record. Its callbacks are dropped once it is gone, so they may capture the connector's owner.
class CloudConnector : public Tracked {
 public:
  using Action = std::function<void()>;

  CloudConnector(std::string collectionName, std::string docName) : document_{std::move(collectionName), std::move(docName)} {}

  const cloud::DocumentRef& GetDocRef() const { return document_; }
  const std::string& DocID() const { return document_.id; }
  void ConfigDebug(bool isDebug) { isDebug_ = isDebug; }

 protected:
  // `take` gets the document, or the field if one is named, and tells whether it was of use.
  void Read(std::string field, std::function<bool(const Json&)> take, Action failCallback) const;
  void Write(Json data, Action callback) const;
  void MergeInTransaction(Json fields) const;
  cloud::Listener Listen(cloud::OnSnapshot onChange) const;
  void PrintDebug(std::string_view message) const;

 private:
  cloud::DocumentRef document_;
  bool isDebug_ = false;
};

template <class T>
class ModuleCloudConnectorBase : public CloudConnector {
 public:
  using CloudConnector::CloudConnector;
  using Callback = std::function<void(const T&)>;

  // `callback` runs whatever the outcome.
  void WriteDataInDocument(const T& data, Action callback = {}) const { Write(ToJson(data), std::move(callback)); }

  // `failCallback` runs for a failed read as for a missing document, so it is no reason to overwrite anything.
  void GetDataInDocument(Callback callback, Action failCallback = {}) const {
    GetDataInDocumentField("", std::move(callback), std::move(failCallback));
  }
  void GetDataInDocumentField(std::string field, Callback callback, Action failCallback = {}) const {
    const auto take = [callback = std::move(callback)](const Json& stored) {
      T value{};
      if (!callback || !FromJson(stored, value).empty()) return false;
      callback(value);
      return true;
    };
    Read(std::move(field), take, std::move(failCallback));
  }

  // Sets the fields of `data` and keeps all others. The player hears of a failure as of a failed save.
  template <class Fields>
  void UpdateFieldOnDataWithTransactionAsync(const Fields& data) const {
    MergeInTransaction(ToJson(data));
  }
};

// A connector that can follow its document: register when the screen opens, disable when it closes.
template <class T>
class ModuleFBConnectorAddListener : public ModuleCloudConnectorBase<T> {
 public:
  using ModuleCloudConnectorBase<T>::ModuleCloudConnectorBase;

  void RegisterListener(cloud::OnSnapshot methodSnapshot) { listener_ = this->Listen(std::move(methodSnapshot)); }
  void DisableListenCloudCallback() {
    this->PrintDebug("DisableListenCloud");
    listener_.reset();
  }

 private:
  cloud::Listener listener_;
};
