/*
 * Spreads numbered calls over ticks of a System timer. Start rewinds the count, Step does one
 * batch, and End marks everything as done and removes the timer.
 */
#include "framework/pools/QxLoader.h"

#include "framework/time/QxTime.h"

void QxLoader::Set(float timePerLoad, int executePerLoad, int maxOrders, Qx::IntDelegate onExecute) {
  timePerLoad_ = timePerLoad;
  executePerLoad_ = std::max(executePerLoad, 1);
  maxOrders_ = maxOrders;
  onExecute_ = std::move(onExecute);
}

void QxLoader::Start() {
  currentOrder_ = 0;
  if (maxOrders_ > 0) QxTime::Add(TimeSpaceType::System, QX_METHOD(Step), timePerLoad_, 0);
}

void QxLoader::Step() {
  // With 10 orders and 4 per load, the batches are 4, 4 and 2.
  for (int left = executePerLoad_; left > 0 && currentOrder_ < maxOrders_; --left) {
    const int order = currentOrder_++;
    if (onExecute_) onExecute_(order);
  }
  if (currentOrder_ == maxOrders_) End();
}

// Whoever waits for it waits no longer.
void QxLoader::End() {
  currentOrder_ = maxOrders_;
  QxTime::Remove(QX_METHOD(Step));
}
