#pragma once

#include <optional>
#include <string>

#include "definitions/remote/RemoteConfigKey.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Enum.h"
#include "engine/data/Fields.h"

// Something that the server may set differently for some of the players. Until its value has come, when that is unreadable and while the
// test is switched off, it is in its default state, and the game uses its own numbers.
class ABTestBase : public Component {
 public:
  bool isDisable = false;
  // For trying a case out: stands in for whatever the server says.
  std::optional<std::string> manualOption;

  void OnStart() override { ExecuteSubscribe(); }

  // Takes the server's values now, or as soon as they are there.
  void ExecuteSubscribe();
  bool IsDefault() const { return isDisable || isDefault_; }

  FIELDS(isDisable, manualOption);
  ACTIONS(ExecuteSubscribe);

 protected:
  // Returns whether the values differ from the baseline.
  virtual bool Execute(const RemoteTexts& values) = 0;

  // These give nothing for a missing key, and report a text that is not what they expect.
  std::optional<std::string> ReadText(const RemoteTexts& values, const char* key) const;
  std::optional<float> ReadNumber(const RemoteTexts& values, const char* key) const;
  std::optional<bool> ReadSwitch(const RemoteTexts& values, const char* key) const;

 private:
  bool isDefault_ = true;
};

ENUM(ABCase, Default, A, B);

// A test with the two cases "A" and "B".
class ABTestCaseBase : public ABTestBase {
 public:
  ABCase caseIndex = ABCase::Default;

 protected:
  explicit ABTestCaseBase(const char* key) : key_(key) {}
  bool Execute(const RemoteTexts& values) override;

 private:
  const char* key_;
};

// A test that raises or lowers something by a fraction: 0.2 is +20 %.
class ABTestValueBase : public ABTestBase {
 public:
  float number = 0;

  explicit ABTestValueBase(const char* key) : key_(key) {}

  float FinalPowerMod(float power) const { return (number + 1) * power; }
  int FinalCostMod(int cost) const;

 protected:
  bool Execute(const RemoteTexts& values) override;

 private:
  const char* key_;
};
