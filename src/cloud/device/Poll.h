#pragma once

#include "cloud/device/Client.h"

namespace cloud {

// The cloud cannot call a game, so the game asks for news: one request for all listeners and push messages, which also takes the
// analytics events along. A file is asked ten times a second. A server is asked once a second and after each write, even with nothing
// to ask, because that is how a lost connection and its return are noticed.
class Poll final : public Analytics, public Push {
 public:
  explicit Poll(Client& client);

  Listener Listen(DocumentRef document, OnSnapshot onChange);
  void LogEvent(std::string name, std::map<std::string, std::string> parameters) override;
  void Subscribe(std::string topic, OnDone done) override;
  void OnMessage(Handler handler) override { onMessage_ = std::move(handler); }

  void NoteWrite();
  // Once a frame.
  void Pump();

 private:
  struct Watch;
  struct News;
  using Watches = std::vector<std::weak_ptr<Watch>>;

  void AskForAll();
  void Ask(const Watches& watches, Json request, std::function<void(bool wasQuiet)> then = {});
  Json TakeEvents();
  static void Deliver(const std::weak_ptr<Watch>& watch, const Result<std::vector<Snapshot>>& changes);
  void Hear(const Json& message);

  Client& client_;
  Watches watches_;
  std::deque<Json> events_;
  std::optional<std::int64_t> heard_;  // The number of the last push message, once there is a topic.
  // Of the file, when it last had no news. A headless game asks ten thousand times a second, nearly always in vain.
  std::optional<std::int64_t> quietRevision_;
  Handler onMessage_;
  bool isAsking_ = false;
  int framesSinceAsking_ = 0;
  double nextTime_ = 0;
};

}  // namespace cloud
