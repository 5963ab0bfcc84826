#include "cloud/device/Client.h"

#include "cloud/host/Crypto.h"
#include "cloud/host/Rescue.h"
#include "engine/core/Engine.h"
#include "engine/core/Time.h"

namespace cloud {
namespace {

constexpr double kSecondsBetweenOpenings = 2;
constexpr size_t kAddressDigits = 16;

// What a failure means beyond its own request.
enum class Consequence { None, SignOut, Update };

void ReportFault(const std::string& fault) {
  Engine::Post([fault] { Log::Write(LogLevel::Error, fault); });
}

}  // namespace

Client::Client(Settings settings) : settings_(std::move(settings)), line_(settings_.withWorker || IsAddress(settings_.place)) {
  if (IsAddress(settings_.place)) {
    name_ = "at-" + Sha256(remote_.emplace(settings_.place, settings_.authority).Address()).substr(0, kAddressDigits);
  } else {
    if (settings_.place.empty()) settings_.place = settings_.dataFolder / "cloud.sqlite";
    Opened opened;
    const Outcome outcome = Attempt([&] { opened = OpenFile(); });
    Accept({outcome, opened});
  }
}

Client::~Client() {
  if (remote_) remote_->Cancel();
}

Client::Opened Client::OpenFile() {
  RescuedStore rescued = OpenWithSpare(settings_.place);
  const std::string name = rescued.store->Identity();
  host_.emplace(Host::Kind::Embedded, std::move(rescued.store), settings_.serverSide, Engine::Version(), ReportFault);
  return {name, rescued.notice};
}

void Client::Accept(const Result<Opened>& opened) {
  if (opened.Ok()) {
    name_ = opened.value.name;
    if (!opened.value.notice.empty()) Tell(opened.value.notice);
  } else if (whyClosed_ != opened.error) {
    Log::Error("The cloud file {} cannot be opened: {}", settings_.place, opened.error);
  }
  whyClosed_ = opened.error;
  nextOpening_ = Time::RealNow() + kSecondsBetweenOpenings;
  if (opened.Ok() && onOpened) onOpened();
}

void Client::Pump() {
  if (!whyClosed_.empty() && Time::RealNow() >= nextOpening_) {
    nextOpening_ = std::numeric_limits<double>::max();  // One at a time.
    Ask<Opened>({}, [this](const Exchange&) { return OpenFile(); }, [this](const Result<Opened>& opened) { Accept(opened); });
  }
  line_.Pump();
}

void Client::Tell(const std::string& notice) {
  Log::Write(LogLevel::Warning, notice);
  notice_ = notice;
}

bool Client::IsSwitchedOff() const {
  std::error_code ignored;
  return faults.offline || std::filesystem::exists(settings_.dataFolder / "offline", ignored);
}

bool Client::IsReachable() const { return !IsSwitchedOff() && (!remote_ || remote_->IsReachable()); }

void Client::WaitForAnswers(std::chrono::milliseconds patience) {
  if (beforeWaiting) beforeWaiting();
  line_.Drain(remote_ ? std::optional(patience) : std::nullopt);
}

std::optional<std::int64_t> Client::Revision() {
  std::optional<std::int64_t> revision;
  if (line_.IsStill() && host_) Attempt([&] { revision = host_->Revision(DateTime::UtcNow()); });
  return revision;
}

Ticket Client::NewTicket() {
  const bool fails = faults.failNext > 0;
  faults.failNext -= fails;
  return {token, fails || !whyClosed_.empty() || !IsReachable(), std::exchange(faults.dropAnswer, false),
          std::exchange(faults.delayNext, 0)};
}

Json Client::Serve(const Origin& origin, Json request) {
  if (remote_) return remote_->Exchange(origin.token, request);
  if (!host_) throw std::runtime_error("the cloud file is not open");
  return host_->Serve(origin, std::move(request));
}

void Client::Send(const Ticket& ticket, std::shared_ptr<Outcome> outcome, std::function<void(const Exchange&)> work,
                  std::function<void()> answer) {
  const auto consequence = std::make_shared<Consequence>(Consequence::None);
  const Origin origin{ticket.token, DateTime::UtcNow(), "", isOperator_};
  Exchange exchange = [this, origin, consequence](Json request) {
    try {
      return ValueOfReply(Serve(origin, std::move(request)));
    } catch (const UnknownToken&) {
      *consequence = Consequence::SignOut;
      throw;
    } catch (const Outdated&) {
      *consequence = Consequence::Update;
      throw;
    }
  };
  auto serve = [ticket, outcome, whyClosed = whyClosed_, work = std::move(work), exchange = std::move(exchange)] {
    *outcome = Attempt([&] {
      if (ticket.fails && !whyClosed.empty()) throw std::runtime_error(whyClosed);
      if (ticket.fails) throw NoAnswer("no connection");
      work(exchange);
      if (ticket.dropsAnswer) throw NoAnswer("the connection broke before the answer came");
    });
  };
  auto conclude = [this, consequence, sentToken = ticket.token, answer = std::move(answer)] {
    if (*consequence == Consequence::SignOut && sentToken == token && onUnknownToken) onUnknownToken();
    if (*consequence == Consequence::Update && onOutdated_) std::exchange(onOutdated_, nullptr)();
    answer();
  };
  Line::Request request{std::move(serve), std::move(conclude), ticket.delayFrames, ticket.holdsLine};
  ticket.goesFirst ? line_.SendFirst(std::move(request)) : line_.Send(std::move(request));
}

}  // namespace cloud
