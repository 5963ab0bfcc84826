#pragma once

#include <optional>
#include <vector>

#include "definitions/remote/RemoteConfigKey.h"
#include "engine/core/Component.h"

class ABTestBase;

// Brings the server's values and the tests together, whichever is there first.
class ABTestController : public Component {
 public:
  static inline Ref<ABTestController> Instance;

  void OnCreate() override { Instance = this; }

  // Null until the values have come; the test is then asked to try again.
  const RemoteTexts* GetValuesFor(ABTestBase& test);
  void FetchComplete(RemoteTexts values);

 private:
  Routine ServeWaitingTests();

  std::optional<RemoteTexts> values_;
  std::vector<Ref<ABTestBase>> waiting_;
};
