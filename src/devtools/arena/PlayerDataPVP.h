#pragma once

#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

class CastleUnit;
class DataSummonedUnit;
class Image;
class Text;

// Offers one kind of unit, at a price and with an element that change with every purchase of its side.
class UnitButtons : public Component {
 public:
  const DataSummonedUnit* unitPrefab = nullptr;
  int cost = 0;
  Elements elements = Elements::Fire;
  bool isEnemy = false;
  Ref<Text> txtCost, txtElement;
  FIELDS(cost, elements);
  ACTIONS(RefreshAllValue);

  void OnStart() override { RefreshAllValue(); }
  void RefreshAllValue();
};

// A side's health or mana on the screen.
struct DuelBar {
  Ref<Image> fill;
  Ref<Text> text;

  void Show(int value, int most) const;
};

// One side of the duel. Its mana comes from deaths alone.
class PlayerDataPVP : public Component {
 public:
  int maxHp = 200, currentHp = 200;
  int maxMana = 100, currentMana = 0, manaOnstart = 30;
  FIELDS(maxHp, currentHp, maxMana, currentMana, manaOnstart);
  ACTIONS(SetUpPlayer);

  DuelBar hpBar, manaBar;
  Ref<CastleUnit> castleUnit;
  std::vector<Ref<UnitButtons>> unitButtonsList;

  void OnStart() override { SetUpPlayer(); }
  void OnUpdate() override;

  void SetUpPlayer();
  void SetHP(int hp);
  void SetMana(int mana);
  // It may exceed the maximum for a few frames.
  void ReturnMana(int increaseMana);
};
