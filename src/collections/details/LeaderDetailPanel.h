#pragma once

#include "collections/details/DetailPanelBase.h"

class LeaderDetailPanel : public DetailPanelBase {
 protected:
  std::string_view Noun() const override { return "leader"; }
};
