#include "devtools/benches/FPSTestBase.h"

#include "app/helpers/JMath.h"
#include "engine/core/Engine.h"
#include "engine/draw/Camera.h"

std::vector<Vec2> GridPoints(int amount, Vec2 gap) {
  const Rect view = Camera::Main->View();
  const float side = std::ceil(std::sqrt(static_cast<float>(amount)));
  const int columns = std::max(JMath::JRoundToInt(view.w / view.h * side), 1),
            rows = std::max(JMath::JRoundToInt(view.h / view.w * side), 1);
  const Vec2 cell = gap * view.Size() / Vec2{static_cast<float>(columns), static_cast<float>(rows)};
  std::vector<Vec2> points;
  for (int i = 0; i < amount; ++i) {
    const int row = i / columns;
    points.push_back(view.Min() + cell * Vec2{static_cast<float>(i % columns) + 0.5f, static_cast<float>(row)});
  }
  return points;
}

void FPSCounterCustom::OnStart() { Engine::Draw.Add(this, &FPSCounterCustom::CountFrame); }

void FPSCounterCustom::SetActive(bool isActive) {
  isActive_ = isActive;
  timeCollect_ = 0;
  sum_ = count_ = 0;
}

void FPSCounterCustom::CountFrame() {
  const auto now = std::chrono::steady_clock::now();
  const auto last = std::exchange(lastFrame_, now);
  if (!isActive_ || !isInFront_ || !last || now == *last) return;
  fps_ = Saturate<int>(1 / std::chrono::duration<double>(now - *last).count());
  sum_ += fps_;
  fpsTxt = fmt::format("FPS : {}\t\tAVG : {}", fps_, sum_ / ++count_);
}

void FPSCounterCustom::OnUpdate() {
  if (Engine::Options().headless) CountFrame();
  if (!isActive_ || !isInFront_ || (timeCollect_ += Time::Delta()) < static_cast<float>(avgRange) || isHeld) return;
  const auto average = static_cast<int>(sum_ / std::max<int64_t>(count_, 1));
  SetActive(false);
  Measured.Raise(average);
}

void FPSCounterCustom::OnFocus(bool hasFocus) {
  isInFront_ = hasFocus;
  SkipThisFrame();
}

void FPSTestBase::StartClick() {
  if (amount < 1) return Log::Error("a bench needs at least one copy");
  if (counter->Measured.Count() > 0) return Log::Error("a bench is running already");
  isStop_ = false;
  rows_ = {{"Unit Amount", std::to_string(amount)}, {columns_}};
  index_ = 0;
  steps_ = Prepare();
  counter->Measured.Add(this, &FPSTestBase::OnMeasured);
  NextStep();
}

void FPSTestBase::NextStep() {
  if (index_ == steps_) return StopClick();
  lineLog_ = ShowStep(index_++);
  counter->SetActive(true);
  if (!isFpsCountOnInstantiate) counter->SkipThisFrame();
}

void FPSTestBase::OnMeasured(int average) {
  lineLog_.push_back(std::to_string(average));
  rows_.push_back(lineLog_);
  NextStep();
}

void FPSTestBase::StopClick() {
  if (std::exchange(isStop_, true)) return;
  StopAllRoutines();
  counter->Measured.RemoveAll(this);
  counter->SetActive(false);
  counter->isHeld = false;
  ClearOldObj();

  LogFile::Lines lines;
  std::ranges::transform(rows_, std::back_inserter(lines), LogFile::RowOf);
  lines.insert(lines.end(), {"", "", LogFile::DeviceInfo("")});
  const DateTime::Parts now = LogFile::LocalNow().Split();
  const auto file = LogFile::WriteLogFile(lines, "Logs", fmt::format("{}_{}_{}.csv", fileName_, now.hour, now.minute));
  if (!file.empty()) Log::Info("{} rows are in {}", rows_.size() - 2, file.string());
}

void FPSTestBase::CreateObj(const std::function<void(Object&)>& fill) {
  ClearOldObj();
  for (const Vec2 point : GridPoints(amount, gridGap)) fill(*createdObjects.emplace_back(&object().AddChild("Copy", point)));
}

void FPSTestBase::ClearOldObj() {
  for (Object* copy : std::exchange(createdObjects, {}))
    if (copy) copy->Destroy();
}
