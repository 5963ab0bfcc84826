#pragma once

#include <algorithm>
#include <array>

#include "engine/data/Enum.h"

class DataBossAbility;

// From the most urgent to the least.
ENUM(CastPriority, Major, Minor, Normal);

// What a boss has been asked to cast: one ability of each priority at most, of which one at a time is taken out.
class BossSkillOrder {
 public:
  // Takes the place of a waiting one of the same priority.
  void AddOrderSkill(const DataBossAbility& ability, CastPriority priority) { orderSkills_[static_cast<size_t>(priority)] = &ability; }

  // The most urgent one; none while another is being cast.
  const DataBossAbility* SelectSkill() {
    const auto first = std::ranges::find_if(orderSkills_, [](const DataBossAbility* ability) { return ability != nullptr; });
    if (IsCasting() || first == orderSkills_.end()) return nullptr;
    currentIndexExecute_ = static_cast<size_t>(first - orderSkills_.begin());
    return onProcessingAbility_ = *first;
  }

  bool IsCasting() const { return onProcessingAbility_ != nullptr; }

  void OnSkillComplete() {
    orderSkills_[currentIndexExecute_] = nullptr;
    SkillCancel();
  }

  // The ability keeps its place, and is offered again.
  void SkillCancel() { onProcessingAbility_ = nullptr; }

 private:
  std::array<const DataBossAbility*, 3> orderSkills_{};
  const DataBossAbility* onProcessingAbility_ = nullptr;
  size_t currentIndexExecute_ = 0;
};
