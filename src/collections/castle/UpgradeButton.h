#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/ui/Box.h"

class ButtonDynamic;
class CoinUpgradeControl;
class Text;

// Buys the next level of the castle or the archers. It is green while the player has the coins; when grey, a tap tells what is missing.
class UpgradeButton : public Component {
 public:
  UnitType kind = UnitType::Castle;  // or TownArcher
  Ref<ButtonDynamic> button;
  Ref<Text> levelText;  // "Lv. 12"

  void OnStart() override;

 private:
  void UpdateInfo();
  // The two buttons share one row of offers, which stands above the one that was tapped last.
  void FetchFastUpgrade() const;

  Ref<CoinUpgradeControl> control_;
};

Object& AddUpgradeButton(Object& parent, const std::string& label, UnitType kind, Box box);
