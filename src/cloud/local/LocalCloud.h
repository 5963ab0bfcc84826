#pragma once

#include "cloud/local/LocalAuth.h"
#include "cloud/local/LocalDocuments.h"
#include "cloud/local/LocalServices.h"
#include "engine/core/Ref.h"

namespace cloud {

// A whole cloud in one SQLite file, as one device sees it. It needs no set-up, and several running games may share the file. Each of them
// brings the server along: a request goes from a service through Client and Line to Server, which checks AccessRules and uses Store.
//
// Its answers come at the start of the engine's frames.
class LocalCloud : public Tracked {
 public:
  explicit LocalCloud(const Settings& settings);

  Client client;
  LocalAuth auth;
  LocalAccounts accounts{client};
  LocalDocuments documents{client};
  LocalFunctions functions{client};
  LocalRemoteValues remoteValues{documents};
  LocalAnalytics analytics{client};
  Services services{client, auth, accounts, documents, functions, remoteValues, analytics};

 private:
  void Pump();
};

// The local cloud behind Get. The first call after the engine's start opens it: with `file`, or with the one in the data folder.
LocalCloud& Local(const std::filesystem::path& file = {});

}  // namespace cloud
