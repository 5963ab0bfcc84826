#pragma once

#include <string>

#include "engine/figures/AnimationState.h"

class BossSkillController;
class CloneDataBossUnit;
class DataBossAbility;
class IClone;
class ModuleSkillBase;

// The cast of a boss's skill, which each of its modules has beside the ordinary module that knows the effect. The ability names an
// animation and an event, and every such event is one beat of the cast.
//
// A boss that misses the end of a cast never attacks again. So the beats are counted, and those that an animation still owes when it ends,
// is cut short or cannot play at all are made up at once.
class ModuleBossSkillBase {
 public:
  virtual ~ModuleBossSkillBase() = default;

 protected:
  // `module` is the other half of the same object.
  ModuleBossSkillBase(ModuleSkillBase& module, const DataBossAbility& ability, IClone& clone, int beats = 1);

  void BeginCast();
  // Tells the controller that the cast is over.
  void CallbackController();
  bool IsCasting() const;
  CloneDataBossUnit& Boss() const { return boss_; }

  // Null when none plays.
  virtual TrackEntryPtr AnimationExecute();
  // Counted from 0.
  virtual void Beat(int beat) = 0;
  virtual void AfterLastBeat() { CallbackController(); }

 private:
  void SkillExecuteWithTrackEntry(const TrackEntry& entry, const std::string& event);
  bool IsBeatOwed() const;
  void NextBeat();
  void MakeUpBeats();

  ModuleSkillBase& module_;
  const DataBossAbility& bossAbility_;
  // It owns the controller that owns this.
  CloneDataBossUnit& boss_;
  const int beats_;
  int nextBeat_ = 0;
  // An animation of an earlier cast may still be running out.
  TrackEntryPtr entry_;
};
