#pragma once

#include "battle/phases/GameStateActionCall.h"
#include "battle/stats/UnitShares.h"

class Image;
class Text;

// What the player pays abilities with. It grows with the castle's level, is full at the start of each battle and trickles back during
// it. All parts of the bar are optional.
class ManaPlayer : public GameStateActionCall {
 public:
  static inline Ref<ManaPlayer> Instance;
  static constexpr float baseMaxMana = 500;
  static constexpr float baseRegenMana = 1;
  static constexpr float kUsualBoost = 100;

  // Of the level, without buffs.
  float levelCurrent = 1;
  float maxMana = baseMaxMana;
  float manaRegen = baseRegenMana;

  float manaBoost = kUsualBoost;  // In percent on the regeneration: the usual one doubles it.
  UnitShares unitBoosts;          // The same, from the abilities of those on the castle.
  float buffIncreaseMaxManaFlat = 0;
  float buffIncreaseMaxManaMult = 0;  // In percent.
  bool isNoRegenMana = false;

  float currentMana = baseMaxMana;
  float currentMaxMana = 0;
  float manaRegenCurrent = 0;  // Per second.

  Ref<Image> fillBar;
  Ref<Image> fillBarSub;  // Trails behind fillBar.
  Ref<Text> valueText;
  Ref<Text> ManaRegenText;

  void OnCreate() override { Instance = this; }
  void OnStart() override;
  void OnUpdate() override;
  // After a buff has changed the maximum: the mana keeps its share of it.
  void OnSkillBuffChange() override;

  // Fills up.
  void Init();
  // Fills up to the maximum without buffs.
  void InitUnExecute();
  void SetLevelMana(float level);
  void UpgradeLevelMana(float currentLevel);
  void BuffClear();

  void IncreaseMana(float value);
  // The wallet has made sure that there is enough.
  void DecreaseMana(float value);

  void ManaRegenCal();
  void UpdateManaBar();

 private:
  float sinceRegeneration_ = 0;
};
