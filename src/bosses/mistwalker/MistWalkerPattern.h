#pragma once

#include "bosses/unit/BossPattern.h"

class DataMistWalker;
class MistWalkerVFX;
struct MistWalkerForm;

// The Mist Walker throws mist from afar, and every few seconds reads from his book. Once he is hurt enough he retreats and bursts out of
// his robe; from then on he strikes harder, and now and then throws the final chapter.
class MistWalkerPattern : public BossPattern {
 public:
  int phase = 1;

  MistWalkerPattern(const DataMistWalker& walker, MistWalkerVFX& effects);

  void CheckTriggerHp(float perCurrentHP) override;
  void CheckTriggerTime() override;
  void CheckSkillVFX(const std::string& skillId, bool active) override;
  void CheckDieVFX() override;

 private:
  void Begin() override;
  const DataBossAbility* SkillSelect() override;
  Routine Rest() override;

  const DataBossAbility* TimedSpell();
  Routine TransformSkill();
  void TransformSetting();
  const MistWalkerForm& Form() const;
  void TakeForm();

  const DataMistWalker& walker_;
  Ref<MistWalkerVFX> effects_;
};
