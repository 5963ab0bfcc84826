#include "definitions/remote/ABTestController.h"

#include "definitions/remote/ABTestBase.h"

const RemoteTexts* ABTestController::GetValuesFor(ABTestBase& test) {
  if (values_) return &*values_;
  waiting_.push_back(&test);
  return nullptr;
}

void ABTestController::FetchComplete(RemoteTexts values) {
  values_ = std::move(values);
  StartRoutine(ServeWaitingTests());
}

Routine ABTestController::ServeWaitingTests() {
  const std::vector<Ref<ABTestBase>> tests = std::exchange(waiting_, {});
  for (const Ref<ABTestBase>& test : tests) {
    if (!test) continue;
    test->ExecuteSubscribe();
    co_await EndOfFrame();
  }
}
