#pragma once

#include "framework/core/Delegates.h"

// Does a number of orders, a few at a time, so that no frame has to do them all.
class QxLoader : public Tracked {
 public:
  // A `timePerLoad` of 0 is every frame. The callback gets the number of the order.
  void Set(float timePerLoad, int executePerLoad, int maxOrders, Qx::IntDelegate onExecute);

  void Start();
  void Step();
  void End();

  // From 0 to 1.
  float Progress() const { return maxOrders_ > 0 ? static_cast<float>(currentOrder_) / static_cast<float>(maxOrders_) : 1; }

 private:
  Qx::IntDelegate onExecute_;
  float timePerLoad_ = 0;
  int executePerLoad_ = 1;
  int maxOrders_ = 0;
  int currentOrder_ = 0;
};
