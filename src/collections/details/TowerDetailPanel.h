#pragma once

#include "collections/details/DetailPanelBase.h"

class TowerDetailPanel : public DetailPanelBase {
 protected:
  std::string_view Noun() const override { return "tower"; }
  DatatypeUnit RecordOf(const DataUnitTier& unit) const override;
  std::span<const int> UnlockTiers() const override;
  void ReportPurchase(bool isPromotion) const override;
};
