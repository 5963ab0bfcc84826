#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

class Button;
class CoinUpgradeControl;
class Text;

// The button that raises the castle or the town archers. Whoever lays it out sets the fields; it finds its level by itself.
class UpgradeButton : public Component {
 public:
  UnitType kind = UnitType::Castle;  // or TownArcher
  Ref<Button> upgradeBTN;
  Ref<Text> levelText;  // "Lv. 12"
  Ref<Text> costText;   // "2.4K"

  void OnStart() override;

 private:
  void UpdateInfo();
  // The two buttons share one row of offers, which stands above the one that was tapped last.
  void FetchFastUpgrade() const;

  Ref<CoinUpgradeControl> control_;
};
