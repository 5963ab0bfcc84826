#pragma once

#include <deque>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/math/Random.h"
#include "engine/math/Vec2.h"
#include "engine/play/Play.h"

class Object;

// Uses the running game through the pointer and the keys with no plan but curiosity: it prefers what it has seldom touched. It also kills
// the game, cuts the connection, signs in elsewhere and lets days pass. Now and then, and on every screen that is new to it, it makes its
// way back to the castle. A logged error, or a screen from which there is no such way, is thrown as std::runtime_error. A seed is always
// the same romp.
class Monkey {
 public:
  // `restart` starts the game anew on a new engine.
  Monkey(int seed, std::function<void()> restart);

  // It leaves alone whatever has one of these in its path.
  std::vector<std::string> shunned;

  void Romp(int steps);
  void GoHome();
  void Restart(float hoursLater);

  // The last things that it did.
  std::string Trail() const;
  // Of all the windows that the game has built, whether it has seen them open.
  const std::map<std::string, bool>& Windows() const { return windows_; }

 private:
  struct Target {
    enum Kind { Button, Field, Draggable };

    Kind kind;
    std::string name, path;
    Vec2 point;
    // How many targets share its parent: the cards of a long list count as a few.
    int siblings = 1;
  };

  std::vector<Target> Targets() const;
  bool IsShunned(const Object& object) const;
  const Target& PickByCuriosity(const std::vector<Target>& targets);
  void Step();
  void Touch(const Target& target);
  void DragFrom(Vec2 point, const std::string& remark);
  void MakeTrouble();
  void Do(const std::string& line, const std::string& remark = {});
  void LookAround();

  Vec2 AnyPoint();
  bool Chance(float share) { return random_.Value() < share; }
  auto Pick(const auto& choices) { return choices[random_.Range(0, static_cast<int>(choices.size()))]; }

  Random random_;
  std::function<void()> restart_;
  Play play_;
  std::map<std::string, int> touches_;
  std::set<std::string> placesWithAWayOut_;
  std::map<std::string, bool> windows_;
  std::deque<std::string> trail_;
  int step_ = 0;
};
