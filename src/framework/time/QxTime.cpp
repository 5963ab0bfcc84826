#include "framework/time/QxTime.h"

#include "engine/core/Scenes.h"
#include "framework/values/QxMath.h"

QxTime& QxTime::Singleton() {
  if (!instance_) {
    instance_ = &Scenes::Survivors().AddChild<QxTime>("Qx Time");
    instance_->OnUpdate();
  }
  return *instance_;
}

QxTime::Pair& QxTime::Schedule::Arm(const Callback& key, TimeSpace& space, Object& origin, float gap, int maxCount) {
  Pair*& known = byKey[key];
  if (!known) known = list.emplace_back(std::make_unique<Pair>(Pair{.key = key})).get();
  known->timeSpace = &space;
  known->originObject = &origin;
  known->maxGapInSeconds = gap;
  known->maxCount = maxCount;
  known->count = 0;
  return *known;
}

void QxTime::Schedule::Drop(Pair& pair) {
  if (!std::exchange(pair.isActive, false)) return;
  byKey.erase(pair.key);
  pair.flashOff();
}

void QxTime::Schedule::RemoveWhere(const std::function<bool(const Pair&)>& matches) {
  for (size_t i = 0, count = list.size(); i < count; ++i)
    if (matches(*list[i])) Drop(*list[i]);
}

void QxTime::Schedule::Sweep() {
  RemoveWhere([](const Pair& pair) { return !pair.key; });
  std::erase_if(list, [](const std::unique_ptr<Pair>& pair) { return !pair->isActive; });
}

void QxTime::Add(TimeSpaceType space, const Callback& timeDelegate, Object& originObject, float gapInSeconds, int repeatCount) {
  Singleton().timers_.Arm(timeDelegate, GetTimeSpaceOf(space), originObject, gapInSeconds, repeatCount).currentGapInSeconds = 0;
}

void QxTime::Add(TimeSpaceType space, const Callback& timeDelegate, float gapInSeconds, int repeatCount) {
  Add(space, timeDelegate, Singleton().object(), gapInSeconds, repeatCount);
}

void QxTime::Add(const Callback& timeDelegate, float gapInSeconds, int repeatCount) {
  Add(TimeSpaceType::Game, timeDelegate, gapInSeconds, repeatCount);
}

void QxTime::Flash(TimeSpaceType space, const Callback& flashOn, Callback flashOff, Object& originObject, float gap, int timesToFlash,
                   Callback onComplete) {
  Pair& flash = Singleton().flashes_.Arm(flashOn, GetTimeSpaceOf(space), originObject, gap, timesToFlash);
  flash.flashOff = std::move(flashOff);
  flash.onComplete = std::move(onComplete);
  flash.hasFlashedOn = false;
  Singleton().Toggle(flash);
}

void QxTime::Flash(TimeSpaceType space, const Callback& flashOn, Callback flashOff, float gap, int timesToFlash, Callback onComplete) {
  Flash(space, flashOn, std::move(flashOff), Singleton().object(), gap, timesToFlash, std::move(onComplete));
}

void QxTime::Flash(const Callback& flashOn, Callback flashOff, float gap, int timesToFlash, Callback onComplete) {
  Flash(TimeSpaceType::Game, flashOn, std::move(flashOff), gap, timesToFlash, std::move(onComplete));
}

void QxTime::Remove(const Callback& timerDelegate) {
  for (Schedule* schedule : {&Singleton().timers_, &Singleton().flashes_})
    if (const auto found = schedule->byKey.find(timerDelegate); found != schedule->byKey.end()) return schedule->Drop(*found->second);
}

void QxTime::RemoveWhere(const std::function<bool(const Pair&)>& matches) {
  Singleton().timers_.RemoveWhere(matches);
  Singleton().flashes_.RemoveWhere(matches);
}

void QxTime::RemoveFromObject(const Object& referenceObject) {
  RemoveWhere([&](const Pair& pair) { return pair.originObject.Get() == &referenceObject; });
}

void QxTime::RemoveGameTimers() {
  RemoveWhere([](const Pair& pair) { return pair.timeSpace == &GetTimeSpaceOf(TimeSpaceType::Game); });
}

void QxTime::RemoveGameAndUITimers() {
  RemoveGameTimers();
  RemoveWhere([](const Pair& pair) { return pair.timeSpace == &GetTimeSpaceOf(TimeSpaceType::UI); });
}

void QxTime::RemoveAll() {
  for (Schedule* schedule : {&Singleton().timers_, &Singleton().flashes_}) {
    for (const auto& pair : schedule->list) pair->isActive = false;
    schedule->byKey.clear();
  }
}

void QxTime::SetTimeScale(TimeSpaceType space, float targetScale, float scaleChangeFactor) {
  GetTimeSpaceOf(space).targetScale = targetScale;
  GetTimeSpaceOf(space).scaleChangeFactor = scaleChangeFactor;
}

void QxTime::PauseAll() {
  for (TimeSpace& space : Singleton().timeSpaces_) space.IsPaused = true;
}

void QxTime::ResumeAll() {
  for (TimeSpace& space : Singleton().timeSpaces_) space.IsPaused = false;
}

std::vector<TimeInfo> QxTime::TimeInfoList() const {
  std::vector<TimeInfo> infos;
  for (const auto& timer : timers_.list)
    if (timer->isActive) infos.push_back({timer->originObject ? timer->originObject->name : "", timer->key.Name(), timer->maxGapInSeconds});
  return infos;
}

void QxTime::OnUpdate() {
  for (TimeSpace& space : timeSpaces_) {
    QxMath::ConvergeToTarget(space.currentScale, space.targetScale, space.scaleChangeFactor * Time::Delta(), 0.01f);
    space.DeltaTime = space.currentScale * Time::Delta();
  }
  const size_t timerCount = timers_.list.size(), flashCount = flashes_.list.size();
  for (size_t i = 0; i < timerCount; ++i) StepTimer(*timers_.list[i]);
  for (size_t i = 0; i < flashCount; ++i) StepFlash(*flashes_.list[i]);
  timers_.Sweep();
  flashes_.Sweep();
}

void QxTime::StepTimer(Pair& timer) {
  if (!timer.IsRunning()) return;
  const bool isFrameUpdate = timer.maxGapInSeconds == 0;
  timer.currentGapInSeconds += timer.timeSpace->DeltaTime;
  if (timer.currentGapInSeconds < timer.maxGapInSeconds) return;
  Guard(timer.key.Name(), nullptr, timer.key);
  timer.currentGapInSeconds = 0;
  if (!isFrameUpdate && ++timer.count == timer.maxCount) timers_.Drop(timer);
}

void QxTime::StepFlash(Pair& flash) {
  if (!flash.IsRunning()) return;
  flash.currentGapInSeconds += flash.timeSpace->DeltaTime;
  if (flash.currentGapInSeconds < flash.maxGapInSeconds) return;
  flash.currentGapInSeconds = 0;
  Guard(flash.key.Name(), nullptr, [&] { Toggle(flash); });
}

// The callbacks are copied, since each may re-arm the flash and so replace itself.
void QxTime::Toggle(Pair& flash) {
  flash.hasFlashedOn = !flash.hasFlashedOn;
  if (flash.hasFlashedOn) {
    ++flash.count;
    return flash.key();
  }
  const Callback flashOff = flash.flashOff, onComplete = flash.onComplete;
  flashOff();
  if (flash.count != flash.maxCount) return;
  onComplete();
  flashes_.Drop(flash);
}
