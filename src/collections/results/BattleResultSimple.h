#pragma once

#include "app/panels/UIPanelBase.h"
#include "battle/phases/BattleControllerBase.h"

class ButtonDynamic;
class ScrollList;
class Text;

// Who dealt the player's damage in the last battle, the best first, and what it all came to.
class BattleResultSimple : public UIPanelBase {
 public:
  static constexpr Vec2 kWindowSize{1480, 830};

  Ref<ScrollList> content;
  // The best attacker stands here.
  Ref<Object> podium;
  Ref<Text> battleResultText;
  // Hidden; for a scene that has the full result too.
  Ref<ButtonDynamic> fullResultBTN;

  void OpenBattleResult();
  void ClosePanel() override;

  // Call once, with the panel's window.
  void LayOut(Object& window);

 protected:
  // Writes the summary of a battle in which the player has dealt a blow.
  virtual void SetLastResult(const MyDataGroup& player);
  // "Total damage" and "Damage/Sec", a line each.
  static std::string DamageLines(const MyDataGroup& player);

 private:
  void ImportData(const MyDataGroup& player);
};

BattleResultSimple& AddBattleResultSimple(Object& canvas);
