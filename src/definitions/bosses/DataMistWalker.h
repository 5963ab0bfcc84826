#pragma once

#include "definitions/bosses/DataWorldBoss.h"

// The names of one form's animations.
struct MistWalkerForm {
  std::string idle, moveForward, moveBackward, die;

  FIELDS(idle, moveForward, moveBackward, die);
};

struct MistWalkerEffects {
  // Round the first and the second form.
  Effect fogVFX, fog2VFX;
  // In his hands, while he prepares the blow.
  Effect preDoubleStrikeVFX, preSoftPowerVFX, preFinalChapterVFX;
  Effect softPowerVFX, returnVFX, spellBookVFX, staffVFX, summonVFX, transformVFX, deadVFX;
  Sound transformSound;

  FIELDS(fogVFX, fog2VFX, preDoubleStrikeVFX, preSoftPowerVFX, preFinalChapterVFX, softPowerVFX, returnVFX, spellBookVFX, staffVFX,
         summonVFX, transformVFX, deadVFX, transformSound);
};

// Of its patterns only the triggers count: one by health makes him change his form.
class DataMistWalker : public DataWorldBoss {
 public:
  const DataBossAbility* MistBall = nullptr;
  const DataBossAbility* ReturnSpell = nullptr;
  const DataBossAbility* SpellBook = nullptr;
  const DataBossAbility* DoubleStrike = nullptr;
  const DataBossAbility* SoftPower = nullptr;
  const DataBossAbility* FinalChapter = nullptr;
  MistWalkerForm firstForm, secondForm;
  std::string animNameTransform;
  MistWalkerEffects effects;

  CloneDataBossUnit& Build(Object& parent) const override;

  FIELDS_AFTER(DataWorldBoss, MistBall, ReturnSpell, SpellBook, DoubleStrike, SoftPower, FinalChapter, firstForm, secondForm,
               animNameTransform, effects);
};
