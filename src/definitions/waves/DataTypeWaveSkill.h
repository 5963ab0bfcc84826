#pragma once

#include <memory>
#include <string>
#include <vector>

#include "definitions/types/DataTypeProc.h"
#include "definitions/types/Effect.h"
#include "definitions/types/Identity.h"
#include "engine/data/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Vec2.h"
#include "engine/sound/Sound.h"

class DataBullet;
class DataPlayerPermanentBuff;
class DataSummonedUnit;
class ModuleWaveSkillBase;
struct WaveSkillHost;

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

  const std::string& uniqueID() const override { return id; }
  const std::string& nameObject() const override { return nameSkill; }
  bool IsDisableData() const override { return !isActive; }

  virtual bool IsUnlockSkill(int waveRef) const { return isActive && waveRef >= _waveUnlock; }
  virtual float cooldown() const { return 0; }
  virtual float percentDMG() const { return 0; }
  // A new one for each battle.
  virtual std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const = 0;

  FIELDS(isActive, isCanAutoCast, _waveUnlock, icon, id, nameSkill, detail);
};

// One that strikes again and again, on a timer of its own. What it puts on the field looks and sounds like a bullet, its "prefab".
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

  float _cooldown = 0;
  Hit _damageData;
  float percentPower = 0;

  float cooldown() const override { return _cooldown; }
  float percentDMG() const override { return percentPower; }

  FIELDS_AFTER(DataTypeWaveSkill, _cooldown, _damageData, percentPower);
};

class DataTypeWaveSkillArrowProjectile : public DataTypeWaveSkillDMG {
 public:
  const DataBullet* arrowPrefab = nullptr;
  // How far before the castle the volley lands, and how much wider than the archers stand.
  float farFrontCastle = 5;
  float arrowSpread = 1.5f;
  // The reach of each dart's blast, and how many it hits besides the first.
  float bulletRadius = 0.5f;
  int amountTargets = 2;

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkillDMG, arrowPrefab, farFrontCastle, arrowSpread, bulletRadius, amountTargets);
};

class DataTypeWaveSkillBombCurse : public DataTypeWaveSkillDMG {
 public:
  const DataBullet* prefab = nullptr;
  float radius = 1.5f;

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkillDMG, prefab, radius);
};

class DataTypeWaveSkillDevastating : public DataTypeWaveSkillBombCurse {
 public:
  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;
};

class DataTypeWaveSkillColdFeet : public DataTypeWaveSkillDMG {
 public:
  const DataBullet* prefab = nullptr;
  float coldSnapRadius = 0;
  int round = 3;
  float rate = 1;
  Vec2 rangePercent = {0.01f, 0.25f};

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkillDMG, prefab, coldSnapRadius, round, rate, rangePercent);
};

class DataTypeWaveSkillFieldOverTime : public DataTypeWaveSkillDMG {
 public:
  // Seconds between two hits.
  float rateTime = 1.5f;
  // Over the whole field, and on whoever is hit.
  Effect fieldVFX, hitVFX;

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkillDMG, rateTime, fieldVFX, hitVFX);
};

class DataTypeWaveSkillMeteor : public DataTypeWaveSkillDMG {
 public:
  const DataBullet* prefab = nullptr;
  float radius = 0;

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkillDMG, prefab, radius);
};

class DataTypeWaveSkillSummon : public DataTypeWaveSkillDMG {
 public:
  const DataSummonedUnit* summonedUnit = nullptr;
  int amount = 0;
  Sound sound;

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkillDMG, summonedUnit, amount, sound);
};

class DataTypeWaveSkillTrap : public DataTypeWaveSkillDMG {
 public:
  const DataBullet* trapPrefab = nullptr;
  int maxTraps = 0;
  // Of the field, from the castle.
  float percentField = 30;
  float trapsRadius = 1;

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkillDMG, trapPrefab, maxTraps, percentField, trapsRadius);
};

class DataTypeWaveSkillBuff : public DataTypeWaveSkill {
 public:
  const DataPlayerPermanentBuff* buff = nullptr;

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkill, buff);
};

class DataTypeWaveSkillMoreMonster : public DataTypeWaveSkill {
 public:
  float percentAdd = 0;

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkill, percentAdd);
};

// A second boss, so only in waves that have a first.
class DataTypeWaveSkillExtraBoss : public DataTypeWaveSkill {
 public:
  float waveProgress = 0.9f;

  bool IsUnlockSkill(int waveRef) const override { return DataTypeWaveSkill::IsUnlockSkill(waveRef) && waveRef % 5 == 0; }

  std::unique_ptr<ModuleWaveSkillBase> GetModuleSkill(const WaveSkillHost& host) const override;

  FIELDS_AFTER(DataTypeWaveSkill, waveProgress);
};
