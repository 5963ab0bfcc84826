#include <gmock/gmock.h>

#include <ctime>
#include <semaphore>

#include "cloud/host/FairQueue.h"

using namespace cloud;
using namespace std::chrono_literals;

namespace {

class FairQueueTest : public testing::Test {
 protected:
  struct Visitor {
    std::string name;
    std::string address;
    std::chrono::milliseconds work;
  };

  ~FairQueueTest() override { queue_.Close(); }

  // All come at once, the player last. Gives how many are served before him.
  std::ptrdiff_t ServedBeforePlayer() {
    served_.clear();
    for (Visitor& visitor : visitors) queue_.Add(visitor);
    for (size_t i = 0; i < visitors.size(); ++i) done_.acquire();
    return std::ranges::find(served_, "player") - served_.begin();
  }

  std::vector<Visitor> visitors;

 private:
  bool Serve(const Visitor& visitor) {
    for (const std::clock_t start = std::clock(); std::clock() - start < visitor.work / 1us;) continue;
    served_.push_back(visitor.name);
    done_.release();
    return true;
  }

  std::vector<std::string> served_;
  std::counting_semaphore<> done_{0};
  FairQueue<Visitor> queue_{{.recognise =
                                 [](Visitor& visitor) {
                                   return Payer{visitor.name, visitor.address};
                                 },
                             .serve = [this](Visitor& visitor, Payer&) { return Serve(visitor); },
                             .suspend = [](Visitor&) {},
                             .resume = [](Visitor&) {},
                             .isCutOff = [](const Visitor&) { return false; }}};
};

TEST_F(FairQueueTest, ManyStrangersWhoAskForMuchHoldUpNobodyElsewhereWhateverHeOwes) {
  for (int i = 0; i < 20; ++i) visitors.push_back({fmt::format("greedy {}", i), "a", 10ms});
  visitors.push_back({"player", "b", 20ms});
  for (int round = 0; round < 2; ++round) EXPECT_LE(ServedBeforePlayer(), 2);
}

TEST_F(FairQueueTest, NeighboursWhoAskForMuchNowAndThenHoldUpNobody) {
  for (int i = 0; i < 20; ++i) visitors.push_back({fmt::format("greedy {}", i), "a", 4ms});
  visitors.push_back({"player", "a"});
  for (int round = 0; round < 2; ++round) {
    ServedBeforePlayer();
    std::this_thread::sleep_for(1s);  // By then they owe nothing.
  }
  EXPECT_LE(ServedBeforePlayer(), 2);
}

}  // namespace
