#pragma once

#include <netinet/in.h>

#include <chrono>
#include <functional>
#include <list>
#include <map>
#include <thread>

namespace cloud {

// So many may be inside, and as many wait at the door. Where the system allows few open files these are fewer, since saving needs some too.
size_t MostConnections();

// Where players connect. Over https a newcomer costs the server more than most requests do, before he has asked for anything. So all wait
// here, the addresses take turns, and the next goes in when the last is inside. He must have said his whole greeting: who holds back
// thousands of them cannot have them answered all at once.
class Door {
 public:
  // Takes over the socket, and returns when the newcomer is inside.
  using LetIn = std::function<void(int socket, const sockaddr_in& peer)>;

  // Throws when it cannot listen at the address. Who says nothing for too long is turned away.
  Door(const sockaddr_in& address, std::chrono::seconds longestSilence, LetIn letIn);
  Door(const Door&) = delete;
  // Turns away all that wait.
  ~Door();

  int Port() const;

 private:
  using Clock = std::chrono::steady_clock;
  struct Newcomer {
    int socket;
    sockaddr_in peer;
    std::list<Newcomer>::iterator place{};
    Clock::time_point arrival = Clock::now();
    bool isSilent = false;  // Since he was last asked.
  };

  void Work(const std::stop_token& stop);
  void Hear(std::chrono::milliseconds patience);
  void Receive();
  void Listen(Newcomer& newcomer, bool hasLeft);
  // Asked only when it may be his turn: in a rush most are turned away before, and cost less.
  bool IsReady(Newcomer& newcomer);
  // Gives false when nobody is ready.
  bool LetNextIn();
  void TurnAwayAllFrom(Clock::time_point latest);
  void TurnAway(const Newcomer& newcomer);
  void Forget(const Newcomer& newcomer);

  const std::chrono::seconds longestSilence_;
  const LetIn letIn_;
  const size_t mostWaiting_ = MostConnections();
  const int listener_;
  const int events_;                                 // Of the listener, and of those who are silent.
  std::map<in_addr_t, std::list<Newcomer>> crowds_;  // By address, in the order in which they came.
  size_t count_ = 0;
  in_addr_t last_ = 0;  // The address whose turn it was.
  std::jthread keeper_;
};

}  // namespace cloud
