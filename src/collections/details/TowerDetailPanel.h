#pragma once

#include "collections/details/DetailPanelBase.h"

class TowerDetailPanel : public DetailPanelBase {
 protected:
  std::string_view Noun() const override { return "tower"; }
};
