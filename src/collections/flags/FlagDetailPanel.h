#pragma once

#include "collections/ornaments/OrnamentDetailPanel.h"

class FlagDetailPanel : public OrnamentDetailPanel {
 protected:
  void AddNotes(const DataPurchasable& data) override;
};
