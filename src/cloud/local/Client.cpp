/*
 * Passes a game's requests either to a cloud server at an address or to a host embedded here over
 * a cloud file. A ticket settles beforehand which test faults a request will meet. Send then
 * splits the request in two: one half does the work and fills the outcome, the other runs after
 * it, acts on what the failure means and gives the answer.
 */
#include "cloud/local/Client.h"

#include "cloud/host/Crypto.h"
#include "cloud/host/Rescue.h"
#include "engine/core/Engine.h"

namespace cloud {
namespace {

constexpr std::chrono::seconds kLongestWaitForServer(10);
constexpr size_t kAddressDigits = 16;

// What a failure means beyond its own request.
enum class Consequence { None, SignOut, Update };

void ReportFault(const std::string& fault) {
  Engine::Post([fault] { Log::Write(LogLevel::Error, fault); });
}

}  // namespace

Client::Client(const Settings& settings)
    : offlineSwitch_(settings.dataFolder / "offline"), line_(settings.withWorker || IsAddress(settings.place)) {
  if (IsAddress(settings.place)) {
    // The name holds the first 16 digits of a hash, so the same address gives the same name and
    // none of its characters end up in it.
    name_ = "at-" + Sha256(remote_.emplace(settings.place, settings.authority).Address()).substr(0, kAddressDigits);
  } else {
    OpenFile(settings);
  }
}

Client::~Client() {
  // This runs before the members are destroyed, so a request under way is told to stop while the
  // line that carries it still stands.
  if (remote_) remote_->Cancel();
}

void Client::OpenFile(const Settings& settings) {
  const std::filesystem::path file = settings.place.empty() ? settings.dataFolder / "cloud.sqlite" : std::filesystem::path(settings.place);
  // A failure leaves host_ empty instead of leaving the constructor by a throw; Serve then fails
  // each request.
  const Outcome opened = Attempt([&] {
    RescuedStore rescued = OpenWithSpare(file);
    if (!rescued.notice.empty()) Tell(rescued.notice);
    // Read before the store moves into the host on the next line.
    name_ = rescued.store->Identity();
    host_.emplace(Host::Kind::Embedded, std::move(rescued.store), settings.serverSide, Engine::Version(), ReportFault);
  });
  if (!opened.Ok()) Log::Error("The cloud file {} cannot be opened: {}", file.string(), opened.error);
}

void Client::Tell(const std::string& notice) {
  Log::Write(LogLevel::Warning, notice);
  notice_ = notice;
}

bool Client::IsSwitchedOff() const {
  // With an error code the check does not throw, and a path that cannot be examined counts as no
  // switch.
  std::error_code ignored;
  return faults.offline || std::filesystem::exists(offlineSwitch_, ignored);
}

bool Client::IsReachable() const { return !IsSwitchedOff() && (!remote_ || remote_->IsReachable()); }

void Client::WaitForAnswers() {
  if (beforeWaiting) beforeWaiting();
  line_.Drain(remote_ ? std::optional(kLongestWaitForServer) : std::nullopt);
}

std::optional<std::int64_t> Client::Revision() {
  std::optional<std::int64_t> revision;
  // While requests are in the line the host is left alone, so an empty result means unknown, not
  // unchanged.
  if (host_ && line_.IsStill()) Attempt([&] { revision = host_->Revision(DateTime::UtcNow()); });
  return revision;
}

Ticket Client::NewTicket() {
  const bool fails = faults.failNext > 0;
  // The bool counts as 1: with failNext at 2, two tickets fail and the third finds 0.
  faults.failNext -= fails;
  // Taking a fault also resets it, even when this ticket fails anyway.
  return {token, fails || !IsReachable(), std::exchange(faults.dropAnswer, false), std::exchange(faults.delayNext, 0)};
}

Json Client::Serve(const Origin& origin, Json request) {
  if (remote_) return remote_->Exchange(origin.token, request);
  if (!host_) throw std::runtime_error("the cloud file cannot be opened");
  return host_->Serve(origin, std::move(request));
}

void Client::Send(const Ticket& ticket, std::shared_ptr<Outcome> outcome, std::function<void(const Exchange&)> work,
                  std::function<void()> answer) {
  // Written by the half that serves, read by the half that concludes.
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
  auto serve = [ticket, outcome, work = std::move(work), exchange = std::move(exchange)] {
    *outcome = Attempt([&] {
      // Thrown before the work, so the server never hears of the request; a dropped answer is
      // thrown after it, when the writes already stand.
      if (ticket.fails) throw std::runtime_error("no connection");
      work(exchange);
      if (ticket.dropsAnswer) throw std::runtime_error("the connection broke before the answer came");
    });
  };
  auto conclude = [this, consequence, sentToken = ticket.token, answer = std::move(answer)] {
    // The player may have signed in anew meanwhile. A refusal of an older token must not end the
    // new sign-in.
    if (*consequence == Consequence::SignOut && sentToken == token && onUnknownToken) onUnknownToken();
    // The handler is taken out before it runs, so several outdated requests call it only once.
    if (*consequence == Consequence::Update && onOutdated_) std::exchange(onOutdated_, nullptr)();
    answer();
  };
  Line::Request request{std::move(serve), std::move(conclude), ticket.delayFrames, ticket.holdsLine};
  ticket.goesFirst ? line_.SendFirst(std::move(request)) : line_.Send(std::move(request));
}

}  // namespace cloud
