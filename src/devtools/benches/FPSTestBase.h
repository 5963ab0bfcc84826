#pragma once

#include <chrono>
#include <optional>

#include "community/logs/LogFile.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"
#include "engine/math/Color.h"

// Where `amount` copies stand so that they fill the main camera's view; a gap of 1 is the whole of it.
std::vector<Vec2> GridPoints(int amount, Vec2 gap);

// Measures the frame rate for a while. Where nothing is drawn, it measures how fast frames are computed. Behind another window the game
// draws less often, so there it waits.
class FPSCounterCustom : public Component {
 public:
  // Seconds of a measurement.
  int avgRange = 30;
  std::string fpsTxt;
  FIELDS(avgRange, fpsTxt);

  // The measurement stays open while this holds.
  bool isHeld = false;
  Event<int> Measured;

  void SetActive(bool isActive);
  void SkipThisFrame() { lastFrame_.reset(); }
  static Color TextColor(int fps) { return fps > 10 ? Color{0, 1, 0} : fps > 5 ? Color{1, 1, 0} : Color{1, 0, 0}; }
  int fps() const { return fps_; }

  void OnStart() override;
  void OnUpdate() override;
  void OnFocus(bool hasFocus) override;

 private:
  void CountFrame();

  bool isActive_ = false;
  bool isInFront_ = true;
  int fps_ = 100;
  float timeCollect_ = 0;
  int64_t sum_ = 0, count_ = 0;
  std::optional<std::chrono::steady_clock::time_point> lastFrame_;
};

// A bench goes through its steps one measurement after the other, with a row of its table for each.
class FPSTestBase : public Component {
 public:
  int amount = 100;
  Vec2 gridGap{1, 1};
  // Whether the frame in which the copies are made counts.
  bool isFpsCountOnInstantiate = false;
  std::string nameText;
  FIELDS(amount, gridGap, isFpsCountOnInstantiate, nameText);
  ACTIONS(StartClick, StopClick);

  Ref<FPSCounterCustom> counter;

  void StartClick();
  // Writes the rows that are finished.
  void StopClick();

 protected:
  FPSTestBase(std::string fileName, std::string columns) : fileName_(std::move(fileName)), columns_(std::move(columns)) {}

  // Makes the list of steps, and tells how many there are.
  virtual size_t Prepare() = 0;
  // Puts the step on the screen, and gives the first cells of its row.
  virtual LogFile::Lines ShowStep(size_t index) = 0;

  void CreateObj(const std::function<void(Object& copy)>& fill);
  void ClearOldObj();

  std::vector<Ref<Object>> createdObjects;

 private:
  void NextStep();
  void OnMeasured(int average);

  std::string fileName_, columns_;
  std::vector<LogFile::Lines> rows_;
  LogFile::Lines lineLog_;
  size_t index_ = 0, steps_ = 0;
  bool isStop_ = true;
};
