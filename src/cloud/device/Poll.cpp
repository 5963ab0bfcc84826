#include "cloud/device/Poll.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace cloud {
namespace {

constexpr int kFramesBetweenPollsOfFile = 6;
constexpr double kSecondsBetweenPollsOfServer = 1;
constexpr size_t kMostWaitingEvents = 500;
constexpr std::string_view kTopicPrefix = "/topics/";

}  // namespace

struct Poll::Watch {
  DocumentRef document;
  OnSnapshot onChange;
  std::optional<std::int64_t> seenVersion;
  bool isAsking = false;
  bool wasRefused = false;
};

struct Poll::News {
  std::vector<Result<std::vector<Snapshot>>> changes;
  Json messages;

  bool IsEmpty() const {
    return messages.empty() && std::ranges::all_of(changes, [](const auto& states) { return states.Ok() && states.value.empty(); });
  }
};

Poll::Poll(Client& client) : client_(client) {
  client_.beforeWaiting = [this] {
    for (Json events; !(events = TakeEvents()).empty();) Ask({}, {{"events", events}});
  };
}

Listener Poll::Listen(DocumentRef document, OnSnapshot onChange) {
  const auto watch = std::make_shared<Watch>(std::move(document), std::move(onChange));
  std::erase_if(watches_, [](const auto& other) { return other.expired() || other.lock()->wasRefused; });
  if (!watch->onChange) return watch;

  const std::weak_ptr<Watch> weak = watch;
  if (watches_.size() == Limit::kListeners) {
    client_.Ask<bool>({.fails = true}, {}, [weak](const Outcome&) { Deliver(weak, {{Status::Denied, "too many listeners"}}); });
  } else {
    watches_.push_back(weak);
    quietRevision_.reset();
    if (client_.IsReachable()) Ask({weak}, Json::object());
  }
  return watch;
}

void Poll::LogEvent(std::string name, std::map<std::string, std::string> parameters) {
  if (events_.size() == kMostWaitingEvents) events_.pop_front();
  events_.push_back({{"name", std::move(name)}, {"parameters", std::move(parameters)}});
}

void Poll::Subscribe(std::string topic, OnDone done) {
  if (topic.starts_with(kTopicPrefix)) topic.erase(0, kTopicPrefix.size());
  const auto subscribe = [topic](const Exchange& exchange) {
    return exchange({{"op", "subscribe"}, {"topic", topic}}).get<std::int64_t>();
  };
  client_.Ask<std::int64_t>(client_.NewTicket(), subscribe, [this, done](const Result<std::int64_t>& latest) {
    if (latest.Ok() && !heard_) heard_ = latest.value;
    quietRevision_.reset();
    if (done) done(latest);
  });
}

void Poll::NoteWrite() {
  if (!watches_.empty()) nextTime_ = 0;
}

void Poll::Pump() {
  const bool isDue = client_.IsRemote() ? Time::RealNow() >= nextTime_ : ++framesSinceAsking_ >= kFramesBetweenPollsOfFile;
  if (!isDue || isAsking_) return;
  framesSinceAsking_ = 0;
  nextTime_ = Time::RealNow() + kSecondsBetweenPollsOfServer;
  AskForAll();
}

void Poll::AskForAll() {
  std::erase_if(watches_, [](const auto& watch) { return watch.expired() || watch.lock()->wasRefused; });
  const bool hasQuestion = client_.IsRemote() || !watches_.empty() || !events_.empty() || heard_;
  if (!hasQuestion) return;
  const std::optional<std::int64_t> revision = client_.Revision();
  if ((revision && revision == quietRevision_ && events_.empty()) || client_.IsSwitchedOff()) return;

  Json request = Json::object();
  if (Json events = TakeEvents(); !events.empty()) request["events"] = std::move(events);
  if (heard_) request["heard"] = *heard_;
  Watches idle;
  std::ranges::copy_if(watches_, std::back_inserter(idle), [](const auto& watch) { return !watch.lock()->isAsking; });
  isAsking_ = true;
  quietRevision_ = revision;
  Ask(idle, std::move(request), [this](bool wasQuiet) {
    isAsking_ = false;
    if (!wasQuiet) quietRevision_.reset();
  });
}

// They wait for a player and a connection. Once sent they are never sent again, whatever becomes of them.
Json Poll::TakeEvents() {
  Json events = Json::array();
  if (events_.empty() || client_.token.empty() || !client_.IsReachable()) return events;
  for (; !events_.empty() && events.size() < Limit::kEvents; events_.pop_front()) events.push_back(std::move(events_.front()));
  return events;
}

void Poll::Ask(const Watches& watches, Json request, std::function<void(bool wasQuiet)> then) {
  request["op"] = "poll";
  request["watches"] = Json::array();
  for (const auto& weak : watches) {
    const std::shared_ptr<Watch> watch = weak.lock();
    watch->isAsking = true;
    Json& entry = request["watches"].emplace_back(Encode(watch->document));
    if (watch->seenVersion) entry["seen"] = *watch->seenVersion;
  }

  const auto poll = [request = std::move(request)](const Exchange& exchange) {
    Json reply = exchange(request);
    News news;
    news.messages = std::move(reply["messages"]);
    for (Json& answer : reply.at("changes")) {
      auto& changes = news.changes.emplace_back();
      static_cast<Outcome&>(changes) = Attempt([&] { changes.value = DecodeSnapshots(ValueOfReply(std::move(answer))); });
    }
    return news;
  };
  client_.Ask<News>({client_.token}, poll, [this, watches, then = std::move(then)](const Result<News>& news) {
    if (then) then(news.Ok() && news.value.IsEmpty());
    const Result<std::vector<Snapshot>> nothing;
    for (size_t i = 0; i < watches.size(); ++i) Deliver(watches[i], i < news.value.changes.size() ? news.value.changes[i] : nothing);
    for (const Json& message : news.value.messages) Hear(message);
  });
}

void Poll::Deliver(const std::weak_ptr<Watch>& weak, const Result<std::vector<Snapshot>>& changes) {
  // The handler may stop its own listener, so the watch is not held while it runs.
  OnSnapshot onChange;
  std::vector<Snapshot> states = changes.value;
  if (const auto watch = weak.lock()) {
    onChange = watch->onChange;
    watch->isAsking = false;
    watch->wasRefused = changes.status == Status::Denied;
    if (!states.empty()) watch->seenVersion = states.back().Version();
    if (watch->wasRefused) states = {Snapshot::Failure(watch->document.id, changes.error)};
  }
  for (const Snapshot& state : states) {
    if (!weak.expired()) Guard("cloud listener", nullptr, [&] { onChange(state); });
  }
}

void Poll::Hear(const Json& message) {
  heard_ = message.at("number").get<std::int64_t>();
  const std::string topic = message.at("topic"), text = message.at("text");
  onMessage_ ? onMessage_(topic, text) : Log::Info("Push message on \"{}\": {}", topic, text);
}

}  // namespace cloud
