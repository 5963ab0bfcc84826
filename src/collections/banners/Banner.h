#pragma once

#include <optional>

#include "collections/ornaments/UIOrnamentSlot.h"
#include "town/buffs/ModulePermanentBuff.h"
#include "town/buffs/PermanentBuffBase.h"

class NameLabel;
class SkeletonAnimation;

// A banner on the castle. Its buff is in force for as long as it hangs, in battle and between battles.
class Banner : public PermanentBuffBase, public Ornament {
 public:
  Ref<SkeletonAnimation> cloth;
  Ref<NameLabel> nameText;

  void Hang(const DataPurchasable& data, int drawOrder) override;
  void TakeDown() override { UnExecute(); }
  void Activate() override;
  void UnExecute() override;

 private:
  std::optional<ModulePermanentBuff> modulePermanentBuff_;
};

// It hangs from its object.
Banner& BannerTemplate(Object& parent);
