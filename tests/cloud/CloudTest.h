#pragma once

#include "cloud/local/LocalCloud.h"
#include "engine/data/Json.h"
#include "server/ServerSide.h"
#include "support/EngineTest.h"

// Devices that share one cloud file, all driven by the test's engine.
class CloudTest : public EngineTest {
 protected:
  using Device = std::unique_ptr<cloud::LocalCloud>;

  std::filesystem::path File() const { return TempFolder() / "shared" / "cloud.sqlite"; }

  Device Open(const std::string& name, bool withWorker = false) {
    std::filesystem::create_directories(TempFolder() / name);
    return std::make_unique<cloud::LocalCloud>(cloud::Settings{TempFolder() / name, File(), withWorker, MakeServerSide()});
  }

  Device Guest(const std::string& name, bool withWorker = false) {
    Device device = Open(name, withWorker);
    if (!device->auth.CurrentUser()) device->auth.SignInAsGuest({});
    device->client.WaitForAnswers();
    return device;
  }

  static std::string IdOf(const Device& device) { return device->auth.CurrentUser().value().UserId; }
  static cloud::DocumentRef Own(const Device& device, std::string collection = "users") { return {collection, IdOf(device)}; }

  // Makes a request and waits for its answer.
  template <class Answer = cloud::Outcome>
  static Answer Await(const Device& device, const auto& request) {
    std::optional<Answer> answer;
    request([&](const Answer& given) { answer = given; });
    device->client.WaitForAnswers();
    return answer.value();
  }

  static cloud::Snapshot Read(const Device& device, const cloud::DocumentRef& document) {
    return Await<cloud::Snapshot>(device, [&](auto answer) { device->documents.Read(document, answer); });
  }

  static cloud::Status Commit(const Device& device, const cloud::Batch& writes) {
    return Await(device, [&](auto done) { device->documents.Commit(writes, done); }).status;
  }

  static void CountUp(const Device& device, const cloud::DocumentRef& document, cloud::OnDone done = {}) {
    const auto body = [document](const cloud::Snapshot& stored) {
      return cloud::Batch{cloud::Write::Merge(document, {{"count", stored.Data().value("count", 0) + 1}})};
    };
    device->documents.RunTransaction(document, body, std::move(done));
  }

  static Json Guild(const std::vector<std::string>& members) {
    Json list = Json::array();
    for (const std::string& id : members) list.push_back({{"UserId", id}});
    return {{"MemberList", list}};
  }
};
