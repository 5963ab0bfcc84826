#pragma once

#include <array>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Fields.h"
#include "framework/core/Delegates.h"
#include "framework/time/TimeSpace.h"

struct TimeInfo {
  std::string baseObject, methodName;
  float timeGap = 0;
  FIELDS(baseObject, methodName, timeGap);
};

// Timers and flashes in four time spaces. Each is known by its callback: adding that again re-arms it. Callbacks may add and remove
// whatever they like; what they add first runs in the next frame, and what they remove is not called again.
class QxTime : public Component {
 public:
  using Callback = Qx::VoidDelegate;

  static QxTime& Singleton();

  // A gap of 0 is every frame, until it is removed. A count of 0 is for ever.
  static void Add(TimeSpaceType space, const Callback& timeDelegate, Object& originObject, float gapInSeconds, int repeatCount);
  static void Add(TimeSpaceType space, const Callback& timeDelegate, float gapInSeconds, int repeatCount);
  static void Add(const Callback& timeDelegate, float gapInSeconds, int repeatCount);

  // On at once, then off and on in turn. After the last off comes `onComplete`, and off once more.
  static void Flash(TimeSpaceType space, const Callback& flashOn, Callback flashOff, Object& originObject, float gap, int timesToFlash,
                    Callback onComplete = {});
  static void Flash(TimeSpaceType space, const Callback& flashOn, Callback flashOff, float gap, int timesToFlash, Callback onComplete = {});
  static void Flash(const Callback& flashOn, Callback flashOff, float gap, int timesToFlash, Callback onComplete = {});

  // A flash that is removed goes off, except by RemoveAll.
  static void Remove(const Callback& timerDelegate);
  static void RemoveFromObject(const Object& referenceObject);
  static void RemoveGameTimers();
  static void RemoveGameAndUITimers();
  static void RemoveAll();

  static TimeSpace& GetTimeSpaceOf(TimeSpaceType space) { return Singleton().timeSpaces_.at(static_cast<size_t>(space)); }
  static void SetTimeScale(TimeSpaceType space, float targetScale, float scaleChangeFactor);
  static void Pause(TimeSpaceType space) { GetTimeSpaceOf(space).IsPaused = true; }
  static void Resume(TimeSpaceType space) { GetTimeSpaceOf(space).IsPaused = false; }
  static void PauseAll();
  static void ResumeAll();
  static bool IsPausedFor(TimeSpaceType space) { return GetTimeSpaceOf(space).IsPaused; }
  static float DeltaTime() { return GetTimeSpaceOf(TimeSpaceType::Game).DeltaTime; }

  std::vector<TimeInfo> TimeInfoList() const;

  void OnUpdate() override;

 private:
  struct Pair {
    Callback key;
    TimeSpace* timeSpace = nullptr;
    Ref<Object> originObject;
    float maxGapInSeconds = 1;
    float currentGapInSeconds = 0;
    int maxCount = 0;
    int count = 0;
    bool isActive = true;
    // Of a flash.
    Callback flashOff, onComplete;
    bool hasFlashedOn = false;

    bool IsRunning() const { return isActive && !timeSpace->IsPaused; }
  };

  // In the order of their adding. A removed pair stays in the list, inactive, until the frame's walk is over.
  struct Schedule {
    struct Hash {
      size_t operator()(const Callback& callback) const { return callback.Hash(); }
    };
    std::unordered_map<Callback, Pair*, Hash> byKey;
    std::vector<std::unique_ptr<Pair>> list;

    Pair& Arm(const Callback& key, TimeSpace& space, Object& origin, float gap, int maxCount);
    void Drop(Pair& pair);
    void RemoveWhere(const std::function<bool(const Pair&)>& matches);
    void Sweep();
  };

  void StepTimer(Pair& timer);
  void StepFlash(Pair& flash);
  void Toggle(Pair& flash);
  static void RemoveWhere(const std::function<bool(const Pair&)>& matches);

  static inline Ref<QxTime> instance_;
  std::array<TimeSpace, 4> timeSpaces_;
  Schedule timers_, flashes_;
};
