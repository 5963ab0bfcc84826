#pragma once

#include "collections/details/DetailPanelBase.h"
#include "player/units/PlayerUnitContainer.h"

class HeroDetailPanel : public DetailPanelBase {
 public:
  // A champion can only be placed and removed: its level and equipment are its owner's business.
  void DisplayChampionDetail(const DataUnitTier& hero, const PlayerUnitContainer& champion);

 protected:
  std::string_view Noun() const override { return "hero"; }
};
