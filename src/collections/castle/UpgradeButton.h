#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/ui/Box.h"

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

// Buys the next level of the castle or the archers. It is green while the player has the coins; when grey, a tap tells what is missing.
Object& AddUpgradeButton(Object& parent, const std::string& label, UnitType kind, Box box);
