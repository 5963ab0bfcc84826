#pragma once

#include "definitions/remote/RemoteConfigKey.h"
#include "engine/core/Component.h"

namespace cloud {
struct Outcome;
}

// Asks the server once for its values and hands them to the A/B tests. If that fails, the game goes on with the defaults.
class RemoteConfig : public Component {
 public:
  static inline Ref<RemoteConfig> Instance;

  RemoteTexts ConfigValues = RemoteConfigKey::ConfigValuesDefault();
  // After the fetch, however it went. For those who read ConfigValues without being a test, such as the adverts.
  Event<> Fetched;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  void FetchComplete(const cloud::Outcome& outcome);
};
