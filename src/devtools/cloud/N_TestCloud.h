#pragma once

#include "cloud/Documents.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Tries each service of the cloud, one request at a time, and logs what comes of it.
class N_TestCloud : public Component {
 public:
  // The test document among the internal testers' own, and what it says.
  std::string userDocumentID = "test-user";
  std::string displayName = "Tess Tester";
  std::string userName = "tess";
  std::string email = "tess@keepward.local";
  // For addMessage.
  std::string text = "Hello, cloud";

  Routine FetchDataAsync() const;

  void AuthAnonymous() const;
  void AuthSignOut() const;
  void ShowAuthData() const;

  void CreateDocument() const;
  void UpdateDocument() const;
  void DeleteField() const;
  void DeleteDocument() const;
  Routine ReadDocument() const;

  void addMessage() const;
  void GetCurrentDateUTCTime() const;
  void SendEvent() const;

  void OnStart() override { StartRoutine(FetchDataAsync()); }

  FIELDS(userDocumentID, displayName, userName, email, text);
  ACTIONS(CreateDocument, UpdateDocument, DeleteField, DeleteDocument, ReadDocument, FetchDataAsync, AuthAnonymous, AuthSignOut,
          ShowAuthData, addMessage, GetCurrentDateUTCTime, SendEvent);

 private:
  cloud::DocumentRef Document() const { return {"users", userDocumentID}; }
  static void InitRemoteConfig();
  static void FetchComplete(const cloud::Outcome& outcome);
};
