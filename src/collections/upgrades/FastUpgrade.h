#pragma once

#include <array>
#include <string>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

class ButtonDynamic;

// Notices a player who raises the same thing again and again, and offers 5, 10 or 100 levels for one tap until the row of taps ends.
// The castle and the archers have one panel and the units' page another; they share the count.
class FastUpgrade : public Component {
 public:
  static inline Ref<FastUpgrade> Instance;
  static constexpr std::array fastValue{5, 10, 100};

  struct Panel {
    Ref<Object> root;
    std::array<Ref<ButtonDynamic>, fastValue.size()> btns;
    RoutineHandle autoClose;
  };
  Panel panel0;  // castle and archers
  Panel panel1;  // heroes, leaders and towers

  // What is being raised. A cap of 0 is none.
  struct Subject {
    UnitType unitType;
    int level;
    int levelCap;
  };
  // Pays and raises, and shows the subject again.
  using LevelUp = std::function<void(int amount)>;

  void OnCreate() override { Instance = this; }

  // Call for every level-up that the player has paid for.
  void Counting();

  // Call whenever the subject is shown with its level, so also after every level-up.
  void PreUpgradePanel0(Subject subject, const LevelUp& levelUp);
  void PreUpgradePanel1(const std::string& unitID, Subject subject, const LevelUp& levelUp);

  void ClosePreUpgradePanel0() { Close(panel0); }
  void ClosePreUpgradePanel1() { Close(panel1); }

 private:
  void Check(Panel& panel, bool isSameSubject);
  // Tells whether there is anything to offer.
  static bool Offer(Panel& panel, Subject subject, const LevelUp& levelUp);
  void Close(Panel& panel);
  void Show(Panel& panel, bool isShown);

  int upgradeCount_ = 0;
  std::string currentUnitID_;
  UnitType currentUnitType_ = UnitType::Castle;
};

// A hidden row of the three buttons, whose middle is `center`. With `close` it has a button for that too.
FastUpgrade::Panel AddFastUpgradePanel(Object& parent, Vec2 center, std::function<void()> close = {});
