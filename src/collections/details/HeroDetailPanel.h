#pragma once

#include "collections/details/DetailPanelBase.h"

class HeroDetailPanel : public DetailPanelBase {
 public:
  DatatypeUnit RecordOf(const DataUnitTier& unit) const override;

 protected:
  std::string_view Noun() const override { return "hero"; }
};
