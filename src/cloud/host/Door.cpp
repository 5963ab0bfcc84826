#include "cloud/host/Door.h"

#include <fmt/format.h>
#include <poll.h>
#include <sys/epoll.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <stdexcept>

#include "cloud/Limits.h"

namespace cloud {
namespace {

using namespace std::chrono_literals;

constexpr int kReceivedAtOnce = 100;
constexpr std::chrono::milliseconds kBetweenLooks = 1s;
constexpr std::chrono::milliseconds kLongestReception = 10ms;  // Before the next goes in, however many come.

int ListenAt(const sockaddr_in& address) {
  const int listener = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  constexpr int kYes = 1;  // Or a server could not start again at once.
  setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &kYes, sizeof kYes);
  if (bind(listener, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 && listen(listener, SOMAXCONN) == 0) return listener;
  close(listener);
  throw std::runtime_error(fmt::format("cannot listen on port {}", ntohs(address.sin_port)));
}

bool HasLeft(int socket) {
  pollfd line{.fd = socket, .events = POLLRDHUP, .revents = 0};
  return poll(&line, 1, 0) > 0;
}

// Whether all has come of the message that begins a handshake, which is in vain with who has left. Anything else will do as it is: over
// http it is a request.
bool HasGreeted(int socket) {
  constexpr unsigned char kHandshake = 22;
  constexpr size_t kHeader = 5;
  std::array<unsigned char, 4096> text{};  // No greeting is longer.
  const ssize_t size = recv(socket, text.data(), text.size(), MSG_PEEK);
  if (size <= 0 || text[0] != kHandshake) return size > 0;
  return static_cast<size_t>(size) >= std::min(text.size(), kHeader + (text[3] << 8 | text[4])) && !HasLeft(socket);
}

}  // namespace

size_t MostConnections() { return std::min<size_t>(Limit::kConnections, getdtablesize() / 5 * 2); }

Door::Door(const sockaddr_in& address, std::chrono::seconds longestSilence, LetIn letIn)
    : longestSilence_(longestSilence), letIn_(std::move(letIn)), listener_(ListenAt(address)), events_(epoll_create1(EPOLL_CLOEXEC)) {
  epoll_event knock{.events = EPOLLIN, .data = {}};
  epoll_ctl(events_, EPOLL_CTL_ADD, listener_, &knock);
  keeper_ = std::jthread([this](const std::stop_token& stop) { Work(stop); });
}

Door::~Door() {
  keeper_.request_stop();
  shutdown(listener_, SHUT_RDWR);  // Which wakes the keeper.
  keeper_.join();
  TurnAwayAllFrom(Clock::now());
  close(events_);
  close(listener_);
}

int Door::Port() const {
  sockaddr_in address{};
  socklen_t size = sizeof address;
  getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
  return ntohs(address.sin_port);
}

void Door::Work(const std::stop_token& stop) {
  for (bool isQuiet = true; !stop.stop_requested();) {
    Hear(isQuiet ? kBetweenLooks : 0ms);
    isQuiet = !LetNextIn();
    if (isQuiet) TurnAwayAllFrom(Clock::now() - longestSilence_);
  }
}

void Door::Hear(std::chrono::milliseconds patience) {
  epoll_event event{};
  if (epoll_wait(events_, &event, 1, static_cast<int>(patience.count())) <= 0) return;
  const Clock::time_point latest = Clock::now() + kLongestReception;
  do {
    event.data.ptr ? Listen(*static_cast<Newcomer*>(event.data.ptr), event.events & EPOLLRDHUP) : Receive();
  } while (Clock::now() < latest && epoll_wait(events_, &event, 1, 0) > 0);
}

void Door::Receive() {
  for (int i = 0; i < kReceivedAtOnce; ++i) {
    sockaddr_in peer{};
    socklen_t size = sizeof peer;
    const int socket = accept4(listener_, reinterpret_cast<sockaddr*>(&peer), &size, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (socket < 0 && errno == EAGAIN) return;
    if (socket < 0) return std::this_thread::sleep_for(kLongestReception);  // The system has no more of them for now.
    std::list<Newcomer>& own = crowds_[peer.sin_addr.s_addr];
    const auto place = own.emplace(own.end(), socket, peer);
    place->place = place;
    if (++count_ > mostWaiting_)
      TurnAway(std::ranges::max_element(crowds_, {}, [](const auto& crowd) { return crowd.second.size(); })->second.front());
  }
}

void Door::Listen(Newcomer& newcomer, bool hasLeft) {
  newcomer.isSilent = false;
  if (hasLeft && !HasGreeted(newcomer.socket)) TurnAway(newcomer);
}

bool Door::IsReady(Newcomer& newcomer) {
  if (newcomer.isSilent) return false;
  if (HasGreeted(newcomer.socket)) return true;
  newcomer.isSilent = true;
  epoll_event word{.events = EPOLLIN | EPOLLRDHUP | EPOLLET, .data = {.ptr = &newcomer}};
  epoll_ctl(events_, EPOLL_CTL_ADD, newcomer.socket, &word);
  return false;
}

bool Door::LetNextIn() {
  auto crowd = crowds_.upper_bound(last_);
  for (size_t i = 0; i < crowds_.size(); ++i, ++crowd) {
    if (crowd == crowds_.end()) crowd = crowds_.begin();
    const auto next = std::ranges::find_if(crowd->second, [this](Newcomer& newcomer) { return IsReady(newcomer); });
    if (next == crowd->second.end()) continue;
    const Newcomer newcomer = *next;
    last_ = crowd->first;
    epoll_ctl(events_, EPOLL_CTL_DEL, newcomer.socket, nullptr);
    Forget(newcomer);
    letIn_(newcomer.socket, newcomer.peer);
    return true;
  }
  return false;
}

void Door::TurnAwayAllFrom(Clock::time_point latest) {
  for (auto& [address, own] : crowds_) {
    while (!own.empty() && own.front().arrival <= latest) TurnAway(own.front());
  }
  std::erase_if(crowds_, [](const auto& crowd) { return crowd.second.empty(); });
}

void Door::TurnAway(const Newcomer& newcomer) {
  close(newcomer.socket);
  Forget(newcomer);
}

void Door::Forget(const Newcomer& newcomer) {
  crowds_.at(newcomer.peer.sin_addr.s_addr).erase(newcomer.place);
  --count_;
}

}  // namespace cloud
