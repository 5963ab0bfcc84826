#include "town/equipment/ItemGenerateData.h"

#include <algorithm>
#include <array>
#include <utility>

#include "definitions/items/DataTypeItem.h"
#include "definitions/stores/DefinitionList.h"

namespace {

size_t IndexFromD(ItemTier tier) { return static_cast<size_t>(ShiftTier(tier, 0)) - static_cast<size_t>(ItemTier::D); }

}  // namespace

ItemGenerateData::ItemGenerateData() {
  if (const auto* data = LoadFirst<DataItemGenerate>(path)) data_ = *data;
}

EnhanceStep ItemGenerateData::GetEnhanceStep(ItemTier itemTier, int level) const {
  const std::array tables{&data_.enhanceStep_D, &data_.enhanceStep_C, &data_.enhanceStep_B, &data_.enhanceStep_A, &data_.enhanceStep_S};
  const std::vector<EnhanceStep>& steps = *tables[IndexFromD(itemTier)];
  if (steps.empty()) return {};
  // Only the first row ends before its bound.
  if (level < steps.front().maxStep) return steps.front();
  const auto row = std::find_if(steps.begin() + 1, steps.end(), [&](const EnhanceStep& step) { return step.maxStep >= level; });
  return row == steps.end() ? steps.front() : *row;
}

int ItemGenerateData::GetSoftPity(ItemTier itemTier) const {
  const std::array failures{data_.D_ENHANCE_SOFT_PITY, data_.C_ENHANCE_SOFT_PITY, data_.B_ENHANCE_SOFT_PITY, data_.A_ENHANCE_SOFT_PITY,
                            data_.S_UPGRADE_SOFT_PITY};
  return failures[IndexFromD(itemTier)];
}

std::pair<int, int> ItemGenerateData::GetDisintegrateRange(ItemTier itemTier) const {
  const std::array bounds{data_.D_Disintegrate + data_.S_Disintegrate,
                          data_.D_Disintegrate,
                          data_.C_Disintegrate,
                          data_.B_Disintegrate,
                          data_.A_Disintegrate,
                          data_.S_Disintegrate};
  return {bounds[IndexFromD(itemTier) + 1], bounds[IndexFromD(itemTier)]};
}

Cost ItemGenerateData::SalePrice(const DataTypeEquipment& piece) const {
  return {piece.price.costType, piece.price.cost / 100 * data_.percentSellEquipment};
}
