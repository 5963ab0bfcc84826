#pragma once

#include "collections/ornaments/OrnamentDetailPanel.h"

class BannerDetailPanel : public OrnamentDetailPanel {
 protected:
  void AddNotes(const DataPurchasable& data) override;
};
