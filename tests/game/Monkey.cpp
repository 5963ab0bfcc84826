/*
 * Turns draws from one seeded generator into lines of a play script and runs them against the live
 * game. Romp repeats a loop of Step, a pause, LookAround and now and then GoHome; Step chooses
 * from what Targets finds on the screen, and its actions pass through Do, which writes the trail,
 * runs the line and throws on failure. Place condenses the state of the game into a string, and
 * the strings from which GoHome has succeeded are remembered, which makes later visits there less
 * thorough. A romp can be repeated as long as its choices are drawn from random_ and nowhere else.
 */
#include "Monkey.h"

#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelControllerBase.h"
#include "battle/camera/CameraControl.h"
#include "battle/phases/GameState.h"
#include "cloud/device/DeviceCloud.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/GlyphCache.h"
#include "engine/draw/Screen.h"
#include "engine/draw/WorldPass.h"
#include "engine/input/Collider.h"
#include "engine/play/Sight.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollList.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextInput.h"
#include "game/Game.h"
#include "live/tutorial/NavigatorManager.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataManager.h"

namespace {

// A tutorial over a dialog over four windows in a battle is about the longest way there is.
constexpr int kMostMovesHome = 16;
// Do drops the oldest line beyond this number. The waits and the moves of GoHome count as lines
// too, so this covers far fewer than sixty steps.
constexpr size_t kTrailLength = 60;

// What a player takes for a way out, the likeliest first.
constexpr std::array kWaysOut{"Yes", "OK", "Skip", "Close", "Exit", "Castle", "Claim", "Next", "Last page", "Play as guest"};
// Typed into text fields to upset them: zero, a negative number, one too large for a 64-bit
// integer, markup and format signs, Thai letters and nothing but blanks.
constexpr std::array kWords{"7", "0", "-3", "250", "99999999999999999999", "Oak", "<b>a|b</b> / {} %s", "สวนโอ๊ก", "   ", "a@b.c"};
constexpr std::array kKeys{"enter", "backspace", "tab", "space", "left", "right", "up", "down", "a"};
// Width and height in pixels: 16:9, 4:3 and 21:9 at the same height, then 16:9 at half the size.
constexpr std::array kScreens{"1920 1080", "1440 1080", "2520 1080", "960 540"};
// From a second tap in the same breath to a good look.
constexpr std::array kPauses{0.f, 0.f, 0.05f, 0.2f, 0.4f, 0.4f, 0.4f, 0.7f, 1.5f};

// A reference, so that the commands below write into the client itself and not into a copy.
cloud::Faults& Faults() { return cloud::Device().client.faults; }

std::string AsWords(Vec2 designPoint) { return fmt::format("{:.0f} {:.0f}", designPoint.x, designPoint.y); }

// Without the mark that an open one has before its name.
std::string NameOf(const UIPanelBase& window) {
  // Windows() and Place() tell windows apart by this name, so a window must have the same one open
  // and closed. "● [1] Bag" is cut two characters after the "]" and gives "Bag".
  const std::string& name = window.object().name;
  return name.starts_with("●") ? name.substr(name.find("] ") + 2) : name;
}

// The scenes, the phase, the top window and what stands still: what the way out depends on.
std::string Place() {
  // The result is a key in placesWithAWayOut_, and GoHome compares two of them to see whether a
  // move did anything. Whatever is added here splits known places into new ones, so nothing that
  // changes by itself, such as a clock or a coin count, belongs in it.
  std::string place;
  for (const Object* root : Scenes::Roots()) place += root->name + " ";
  if (GameState::Instance) place += fmt::format("{} ", GameState::Instance->state);
  if (const UIPanelControllerBase* stack = UIPanelControllerBase::Current; stack && !stack->IsZeroPanel() && stack->OpeningPanels().back())
    place += fmt::format("{} of {}", NameOf(*stack->OpeningPanels().back()), stack->OpeningPanelsCount());
  if (NavigatorManager::IsShowing()) place += ", in the tutorial";
  if (Time::scale == 0) place += ", paused";
  if (CameraControl::Instance && !CameraControl::Instance->canMove) place += ", the view held";
  return place;
}

// GoHome asks this before and after a move, to learn whether that move has raised a question.
// Without a panel controller the answer is no.
bool IsAsking() {
  const UIPanelControllerBase* stack = UIPanelControllerBase::Current;
  return stack && stack->confirmPanel && stack->confirmPanel->IsActivePanel();
}

// The order counts: the current panel controller is used without a null check, so the tests for a
// ready game and the right phase must come first.
bool LooksLikeHome() {
  return Game::IsReady() && GameState::Is(StateGame::PreparePhase) && UIPanelControllerBase::Current->IsZeroPanel() &&
         !NavigatorManager::IsShowing() && Sight().PointOf("Between battles/Battle");
}

// With nothing left over from where it has been: no pause, no view that is held fast.
bool IsHome() { return LooksLikeHome() && Time::scale == 1 && CameraControl::Instance->canMove && CameraControl::Instance->canManualMove; }

// The game learns of it at once, as if a save had been due.
void LetAnotherDeviceTakeOver() {
  if (!CloudControl::PlayerDocument()) return;
  CloudControl::Database().Commit({cloud::Write::Update(*CloudControl::PlayerDocument(), {{"_SessionID", "other"}})}, {});
  SaveDataManager::Instance->SaveAtOnce();
}

// All that a picture takes but the pixels.
void DrawUnseen() {
  // The list is filled and then dropped, so an error in the drawing code comes out though nobody
  // sees a picture. The world needs a running main camera; the interface is drawn without one too.
  DrawList list;
  if (Camera::Main && Camera::Main->IsRunning()) WorldPass().Draw(*Camera::Main, list);
  InterfacePass().Draw(list);
  GlyphCache::Get().Tidy();
}

}  // namespace

// Adds the monkey's own commands to the play language, so that its troubles are lines in the trail
// like any tap. The restart command holds `this`, so a monkey must stay where it was built and not
// be copied or moved.
Monkey::Monkey(int seed, std::function<void()> restart) : random_(seed), restart_(std::move(restart)) {
  Screen::SetWatched(true);
  play_.AddCommand("restart", [this](Play&, const Play::Arguments& words) { Restart(Play::Number(words.at(0))); });
  // The focus is given up before the clock jumps and comes back after it, so to the game the hours
  // pass while it is in the background. 0.5 hours become 1800 seconds.
  play_.AddCommand("hours", [](Play&, const Play::Arguments& words) {
    Engine::SetFocus(false);
    DateTime::ShiftVirtualClock(FromSeconds(Play::Number(words.at(0)) * 3600));
    Engine::SetFocus(true);
  });
  play_.AddCommand("draw", [](Play&, const Play::Arguments&) { DrawUnseen(); });
  play_.AddCommand("offline", [](Play&, const Play::Arguments&) { Faults().offline = true; });
  // Replaces all the faults at once, so a failure or a delay that still waits for its request is
  // dropped along with the offline state.
  play_.AddCommand("online", [](Play&, const Play::Arguments&) { Faults() = {}; });
  play_.AddCommand("fail", [](Play&, const Play::Arguments&) { Faults().failNext = 1; });
  play_.AddCommand("other-device", [](Play&, const Play::Arguments&) { LetAnotherDeviceTakeOver(); });
  // The delay is counted in frames.
  play_.AddCommand("lag", [](Play&, const Play::Arguments&) { Faults().delayNext = 90; });
}

// step_ is not reset, so a second romp counts on from the first and the numbers in the trail keep
// rising. The closing GoHome leaves the game at home for whoever called.
void Monkey::Romp(int steps) {
  for (const int last = step_ + steps; step_ < last; ++step_) {
    Step();
    Do(fmt::format("wait {}", Pick(kPauses)));
    LookAround();
    // From a place with no proven way out it goes home about once in 5 steps, from a proven one
    // once in 200, so new places are tested soon and known ones leave time to wander deeper.
    if (Chance(placesWithAWayOut_.contains(Place()) ? 0.005f : 0.2f)) GoHome();
  }
  GoHome();
}

// One step is one action, or a tap and some typing. The chances are drawn one after another, so
// each share is taken of what the earlier ones left: trouble gets 2 in 100, the back key 4 in 100
// of the remaining 98. Moving a line changes the shares and what a seed plays.
void Monkey::Step() {
  if (Faults().offline && Chance(0.2f)) return Do("online");
  // Or no battle would ever be fought to its end.
  if (GameState::IsPlaying() && Time::scale > 0 && Chance(0.1f)) return Do("wait 20");
  if (Chance(0.02f)) return MakeTrouble();
  if (Chance(0.04f)) return Do("key back");
  if (Chance(0.01f)) return Do(fmt::format("key {}", Pick(kKeys)));
  if (Chance(0.02f)) return DragFrom(AnyPoint(), {});

  const std::vector<Target> targets = Targets();
  if (!targets.empty() && Chance(0.97f)) return Touch(PickByCuriosity(targets));
  // A blind tap, in 3 of 100 cases or when there is nothing to touch, reaches spots that Targets
  // does not list. The hit test wants pixels while the play language takes design units, hence the
  // scale. A blind tap on something shunned is left out, and the step then does nothing.
  const Vec2 point = AnyPoint();
  const Widget* hit = InterfacePass().Hit(point * Screen::Scale());
  if (!hit || !IsShunned(hit->object())) Do("tap " + AsWords(point));
}

// What can be dragged is dragged, and now and then a button or a field as well. A field is tapped
// first, as the typing goes to whatever that tap has given the focus.
void Monkey::Touch(const Target& target) {
  if (target.kind == Target::Draggable || Chance(0.02f)) return DragFrom(target.point, target.path);
  Do("tap " + AsWords(target.point), target.path);
  if (target.kind == Target::Field) Do(fmt::format("type \"{}\"", Pick(kWords)));
}

void Monkey::DragFrom(Vec2 point, const std::string& remark) {
  // Braces fix the order of the two draws, x before y. With parentheses the compiler could choose,
  // and the same seed could play differently elsewhere.
  const Vec2 way{random_.Range(-900.f, 900.f), random_.Range(-500.f, 500.f)};
  Do(fmt::format("drag {} {}", AsWords(point), AsWords(way)), remark);
}

void Monkey::MakeTrouble() {
  // From 3.6 seconds, listed twice and so the likeliest, to 170 hours, just over a week. The hours
  // and the screen are drawn even if another trouble is picked, so the number of draws stays the
  // same.
  const float hours = Pick(std::array{0.001f, 0.001f, 0.5f, 13.f, 170.f});
  const std::array troubles{fmt::format("restart {}", hours),
                            fmt::format("hours {}", hours),
                            fmt::format("screen {}", Pick(kScreens)),
                            std::string("offline"),
                            std::string("fail"),
                            std::string("lag"),
                            std::string("other-device")};
  Do(Pick(troubles));
}

// Alternates between the back key and tapping the likeliest way out until IsHome holds. The
// starting place is remembered at the very end, so one that ends in the exception stays unproven.
// Being at home already counts as success without a move.
void Monkey::GoHome() {
  const std::string start = Place();
  Do("online", "and home from " + start);
  Do("wait 1");  // What another device has done is noticed a moment later.
  std::map<std::string, int> tries;
  // After a back key that changed nothing comes a tap, and after a tap the back key again. A tap
  // that raises a question is followed by another tap, which answers it.
  bool goesBack = true;
  for (int move = 0; !IsHome(); ++move) {
    // IsHome is asked before this line, so the sixteenth move may still succeed; the exception
    // comes when it did not.
    if (move == kMostMovesHome) throw std::runtime_error(fmt::format("there is no way out of {}; {}", Place(), Sight().Describe()));
    const std::string before = Place();
    const bool wasAsking = IsAsking();
    std::vector<Target> targets = Targets();
    // Sorts by tries first and by place in kWaysOut second. A name not in that list gets index 10
    // and starts with 3 tries: "Close" after three taps ranks (3, 3) and still goes before an
    // untouched "Bag" at (3, 10), but after a fourth tap "Bag" has its turn.
    const auto rank = [&](const Target& target) {
      const auto likeliness = std::ranges::find(kWaysOut, target.name) - kWaysOut.begin();
      return std::tuple(tries[target.path] + (likeliness == std::ssize(kWaysOut) ? 3 : 0), likeliness);
    };
    // A battle or a window would put right what is left over, and so hide it.
    if (goesBack || LooksLikeHome()) {
      Do("key back");
    } else if (!targets.empty()) {
      const Target& way = *std::ranges::min_element(targets, {}, rank);
      ++tries[way.path];
      Do("tap " + AsWords(way.point), way.path);
    }
    // With nothing to touch, a change of scene or an animation may be under way, so it gets more
    // time before a further move is spent.
    Do(targets.empty() ? "wait 2" : "wait 0.6");
    // The back key for as long as it leads anywhere; but it would take back the question that the last move has raised.
    goesBack = (wasAsking || !IsAsking()) && (!goesBack || Place() != before);
  }
  placesWithAWayOut_.insert(start);
}

// Lists what a tap or a drag would really reach now: first the widgets, then the colliders in the
// world. Points are worked out in pixels and stored in design units, as the play language takes
// them.
std::vector<Monkey::Target> Monkey::Targets() const {
  const InterfacePass interface;
  std::vector<Target> targets;
  std::vector<const Object*> parents;
  // Fills both lists together, since the count of siblings at the end relies on equal indices.
  // Shunned things enter neither and so don't count as siblings.
  const auto add = [&](Target::Kind kind, const Object& object, Vec2 point) {
    if (IsShunned(object)) return;
    targets.push_back({kind, object.name, object.Path(), point / Screen::Scale()});
    parents.push_back(object.Parent());
  };

  for (const InterfacePass::Entry& entry : interface.Entries()) {
    const auto* button = dynamic_cast<const Button*>(entry.widget);
    const bool isField = dynamic_cast<const TextInput*>(entry.widget);
    const bool isDragged = dynamic_cast<const Slider*>(entry.widget) || dynamic_cast<const ScrollList*>(entry.widget);
    const Rect area = entry.VisibleRect();
    if (!(isField || isDragged || (button && button->interactable)) || area.w <= 0 || area.h <= 0) continue;
    // The middle of the widget must hit the widget itself or something inside it, such as its
    // label. A button under a dialog fails this and is not offered.
    if (const Widget* hit = interface.Hit(area.Center()); hit && hit->object().IsWithin(*entry.widget))
      add(isField ? Target::Field : isDragged ? Target::Draggable : Target::Button, *entry.widget, area.Center());
  }
  for (const Collider* collider : Camera::Main ? Scenes::FindAll<Collider>() : std::vector<Collider*>()) {
    const Vec2 point = Camera::Main->ScreenPoint(collider->WorldCenter());
    // A collider counts if its centre falls on the screen and no part of the interface lies over
    // it, as the interface would take the tap.
    if (collider->IsRunning() && Rect{0, 0, Screen::Size().x, Screen::Size().y}.Contains(point) && !interface.Hit(point))
      add(Target::Button, collider->object(), point);
  }
  // An object counts itself, so the least is 1; three buttons in one row get 3 each.
  for (size_t i = 0; i < targets.size(); ++i) targets[i].siblings = static_cast<int>(std::ranges::count(parents, parents[i]));
  return targets;
}

// Looks for the name anywhere in the path, so shunning a window shuns all that is inside it.
bool Monkey::IsShunned(const Object& object) const {
  const std::string path = object.Path();
  return std::ranges::any_of(shunned, [&](const std::string& name) { return path.find(name) != path.npos; });
}

// The list must not be empty, and the result points into it, so the list has to outlive its use.
const Monkey::Target& Monkey::PickByCuriosity(const std::vector<Target>& targets) {
  // Each draws a waiting time that grows with its touches, and the shortest is next.
  const auto waitingTime = [this](const Target& target) {
    // The factor is the square of one more than the touches: 1 when untouched, 9 after two
    // touches, so of two such buttons the untouched one wins 9 times in 10. The lower bound of the
    // draw keeps the logarithm finite. Up to 8 siblings change nothing; 24 make the wait three
    // times as long, or a long list would swallow the romp.
    const float touches = static_cast<float>(1 + touches_[target.path]);
    return -std::log(random_.Range(1e-6f, 1.f)) * touches * touches * std::max(1.f, static_cast<float>(target.siblings) / 8);
  };
  std::vector<float> times;
  std::ranges::transform(targets, std::back_inserter(times), waitingTime);
  const Target& next = targets[std::ranges::min_element(times) - times.begin()];
  ++touches_[next.path];
  return next;
}

// The target time is taken before the restart, because the new engine may start with another
// clock. If it was 10:00 and half an hour is to pass, the game comes back at 10:30 whatever the
// new engine shows. The screen is marked as watched again, as in the constructor.
void Monkey::Restart(float hoursLater) {
  const DateTime then = DateTime::UtcNow() + FromSeconds(hoursLater * 3600);
  restart_();
  DateTime::ShiftVirtualClock(then - DateTime::UtcNow());
  Screen::SetWatched(true);
}

void Monkey::Do(const std::string& line, const std::string& remark) {
  // Written before the line runs, so a line that fails is the last in the trail.
  trail_.push_back(fmt::format("{:6}  {}{}", step_, line, remark.empty() ? "" : "  # " + remark));
  if (trail_.size() > kTrailLength) trail_.pop_front();
  const int errors = Log::ErrorCount();
  const std::optional<std::string> failure = play_.Run(line);
  // A line may fail because the game has asked to quit in the middle of it. That is forgiven,
  // unless an error was logged meanwhile.
  if (failure && (!Engine::IsQuitRequested() || Log::ErrorCount() > errors)) throw std::runtime_error(*failure);
  if (!Engine::IsQuitRequested()) return;
  Engine::NotifyQuit();
  // A game that has quit is started again 36 seconds later, through Do itself, so the trail shows
  // it.
  Do("restart 0.01", "the game has quit");
}

void Monkey::LookAround() {
  // A place stays new until GoHome has succeeded from it, so it may be drawn and searched for
  // windows several times. Closed windows are listed too, with false, and once a window was seen
  // open its true stays.
  const bool isNew = !placesWithAWayOut_.contains(Place());
  if (isNew || Chance(0.1f)) Do("draw");
  if (isNew)
    for (const UIPanelBase* window : Scenes::FindAll<UIPanelBase>(Search::IncludeInactive))
      windows_[NameOf(*window)] |= window->IsActivePanel();
}

Vec2 Monkey::AnyPoint() { return Vec2{random_.Range(0.f, Screen::Size().x), random_.Range(0.f, Screen::Size().y)} / Screen::Scale(); }

std::string Monkey::Trail() const { return fmt::format("{}", fmt::join(trail_, "\n")); }
