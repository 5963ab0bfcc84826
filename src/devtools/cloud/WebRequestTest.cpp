#include "devtools/cloud/WebRequestTest.h"

#include <atomic>
#include <ctime>
#include <thread>
#include <utility>

#include "cloud/Protocol.h"
#include "cloud/device/Http.h"
#include "devtools/cloud/CloudRequests.h"
#include "engine/core/Log.h"
#include "engine/data/DateTime.h"

namespace {

// A GET on a thread of its own, which is broken off when nobody waits for it any more.
class WebRequest {
 public:
  explicit WebRequest(std::string address) : address_(std::move(address)), worker_([this] { Run(); }) {}
  ~WebRequest() { http_.Cancel(); }

  // None until it has ended.
  const cloud::Result<cloud::WebReply>* Reply() const { return isDone_ ? &reply_ : nullptr; }

 private:
  void Run() {
    static_cast<cloud::Outcome&>(reply_) = cloud::Attempt([this] { reply_.value = http_.Get(address_); });
    isDone_ = true;
  }

  std::string address_;
  cloud::Http http_;
  cloud::Result<cloud::WebReply> reply_;
  std::atomic<bool> isDone_ = false;
  std::jthread worker_;  // Last, so that it has ended before the others go.
};

void LogLocalTime() {
  const std::time_t now = std::chrono::floor<std::chrono::seconds>(DateTime::UtcNow() - DateTime::Of({.year = 1970})).count();
  std::tm local{};
  localtime_r(&now, &local);
  char date[64] = "";
  std::strftime(date, sizeof date, "%A, %B %d, %Y", &local);
  Log::Info("Today is {}", date);
  Log::Info("{:02}:{:02}:{:02}", local.tm_hour, local.tm_min, local.tm_sec);
}

}  // namespace

void WebRequestTest::OnStart() {
  Log::Info("Start");
  Log::Info("Local Time: {}", DateTime::UtcNow().ToText());
  DisplayTime();
  Log::Info("End Start");
}

void WebRequestTest::DisplayTime() const {
  CloudRequests::GetCurrentDateUTCTime([](const std::string& time) { Log::Info("This Time is: {}", time); });
}

Routine WebRequestTest::GetRequest() const {
  constexpr int kFirstHttpError = 400;
  const std::string page = uri.substr(uri.rfind('/') + 1);
  WebRequest request(uri);
  while (!request.Reply()) co_await NextFrame();
  const cloud::Result<cloud::WebReply>& reply = *request.Reply();
  if (!reply.Ok()) {
    Log::Error("{}: Error: {}", page, reply.error);
  } else if (reply.value.httpStatus >= kFirstHttpError) {
    Log::Error("{}: HTTP Error: {}", page, reply.value.httpStatus);
  } else {
    Log::Info("{}:\nReceived: {}", page, reply.value.body);
  }
}

Routine WebRequestTest::WaitAndApologizeAsync(int& result) {
  co_await RealSeconds(2);
  Log::Info("Sorry for the delay...\n");
  co_await RealSeconds(2);
  result = 5;
}

Routine WebRequestTest::DisplayCurrentInfoAsync() const {
  int number = 0;
  co_await WaitAndApologizeAsync(number);
  LogLocalTime();
  Log::Info("The current temperature is 76 degrees.");
  Log::Info("num = {}", number);
}
