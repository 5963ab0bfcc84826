#pragma once

#include <string>
#include <vector>

#include "definitions/types/DataTypeProc.h"
#include "definitions/types/Effect.h"
#include "definitions/types/Identity.h"
#include "engine/data/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Vec2.h"
#include "engine/sound/Sound.h"

class DataPlayerPermanentBuff;
class DataSummonedUnit;

// Something that the enemy side brings into a whole battle: a hail of darts, a curse, more monsters.
class DataTypeWaveSkill : public Asset, public IIdentity, public IDataDisable {
 public:
  bool isActive = false;
  bool isCanAutoCast = false;
  int _waveUnlock = 0;
  Sprite icon;
  std::string id;
  std::string nameSkill;
  std::string detail;
  int weight = 0;

  const std::string& uniqueID() const override { return id; }
  const std::string& nameObject() const override { return nameSkill; }
  bool IsDisableData() const override { return !isActive; }

  virtual bool IsUnlockSkill(int waveRef) const { return isActive && waveRef >= _waveUnlock; }
  virtual float cooldown() const { return 0; }
  virtual Vec2 skillDelay() const { return {}; }
  virtual float percentDMG() const { return 0; }
  virtual Bot botLevel() const { return Bot::Normal; }

  FIELDS(isActive, isCanAutoCast, _waveUnlock, icon, id, nameSkill, detail, weight);
};

// One that strikes again and again, on a timer of its own.
class DataTypeWaveSkillDMG : public DataTypeWaveSkill {
 public:
  // What its hits are like; how hard they are follows from the wave and `percentPower`.
  struct Hit {
    Elements damage_element = Elements::Physical;
    std::vector<DataTypeProc> listDataProc;
    float criRate = 0;
    float criDMG = 0;

    FIELDS(damage_element, listDataProc, criRate, criDMG);
  };

  Vec2 _skillDelay;
  float _cooldown = 0;
  Bot _bot = Bot::None;
  Hit _damageData;
  float percentPower = 0;

  float cooldown() const override { return _cooldown; }
  Vec2 skillDelay() const override { return _skillDelay; }
  float percentDMG() const override { return percentPower; }
  Bot botLevel() const override { return _bot; }

  FIELDS_AFTER(DataTypeWaveSkill, _skillDelay, _cooldown, _bot, _damageData, percentPower);
};

class DataTypeWaveSkillArrowProjectile : public DataTypeWaveSkillDMG {
 public:
  Effect arrowPrefab;

  FIELDS_AFTER(DataTypeWaveSkillDMG, arrowPrefab);
};

class DataTypeWaveSkillBombCurse : public DataTypeWaveSkillDMG {
 public:
  Effect prefab;

  FIELDS_AFTER(DataTypeWaveSkillDMG, prefab);
};

class DataTypeWaveSkillDevastating : public DataTypeWaveSkillBombCurse {};

class DataTypeWaveSkillColdFeet : public DataTypeWaveSkillDMG {
 public:
  Effect prefab;
  float coldSnapRadius = 0;
  int round = 3;
  float rate = 1;
  Vec2 rangePercent = {0.01f, 0.25f};

  FIELDS_AFTER(DataTypeWaveSkillDMG, prefab, coldSnapRadius, round, rate, rangePercent);
};

class DataTypeWaveSkillFieldOverTime : public DataTypeWaveSkillDMG {};

class DataTypeWaveSkillMeteor : public DataTypeWaveSkillDMG {
 public:
  Effect prefab;
  float radius = 0;

  FIELDS_AFTER(DataTypeWaveSkillDMG, prefab, radius);
};

class DataTypeWaveSkillSummon : public DataTypeWaveSkillDMG {
 public:
  const DataSummonedUnit* summonedUnit = nullptr;
  int amount = 0;
  Sound sound;

  FIELDS_AFTER(DataTypeWaveSkillDMG, summonedUnit, amount, sound);
};

class DataTypeWaveSkillTrap : public DataTypeWaveSkillDMG {
 public:
  Effect trapPrefab;
  int maxTraps = 0;

  FIELDS_AFTER(DataTypeWaveSkillDMG, trapPrefab, maxTraps);
};

class DataTypeWaveSkillBuff : public DataTypeWaveSkill {
 public:
  const DataPlayerPermanentBuff* buff = nullptr;

  FIELDS_AFTER(DataTypeWaveSkill, buff);
};

class DataTypeWaveSkillMoreMonster : public DataTypeWaveSkill {
 public:
  float percentAdd = 0;

  FIELDS_AFTER(DataTypeWaveSkill, percentAdd);
};

// A second boss, so only in waves that have a first.
class DataTypeWaveSkillExtraBoss : public DataTypeWaveSkill {
 public:
  float waveProgress = 0.9f;

  bool IsUnlockSkill(int waveRef) const override { return DataTypeWaveSkill::IsUnlockSkill(waveRef) && waveRef % 5 == 0; }

  FIELDS_AFTER(DataTypeWaveSkill, waveProgress);
};
