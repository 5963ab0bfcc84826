/*
 * Gathers what is needed to show a thing and puts it on an icon. Of copies texts and colours from
 * a unit and has LookLike add the figure; ShowOn later shows that figure, or the picture when
 * there is none.
 */
#include "collections/lists/Exhibit.h"

#include "app/Upstairs.h"
#include "app/widgets/ExtensionSkeleton.h"
#include "app/widgets/UISkeletonIcon.h"
#include "definitions/units/DataUnitTier.h"
#include "engine/core/Log.h"
#include "engine/figures/FigureData.h"

Exhibit Exhibit::Of(const DataUnitTier& unit) {
  return Exhibit{.id = unit.unitID, .name = unit.unitName, .description = unit.unitDetail, .colours = unit.unitElement}.LookLike(unit);
}

// The id should be set before this call, since the warning names the exhibit by it. A skin that
// the figure lacks is reported and then replaced by the default one.
Exhibit& Exhibit::LookLike(const IUnitSkeletonAnimation& definition) {
  const SetIconSkeleton looks = ExtensionSkeleton::GetSkeletonIcon(definition, true);
  figure = looks.skeletonAsset;
  skin = looks.skinName;
  idle = looks.idle;
  if (figure && !ExtensionSkeleton::IsFindSkinOnSkeleton(figure, skin)) {
    const std::string message = fmt::format(" skeleton skin ? {} {} has no skin \"{}\" ", id, figure.Name(), skin);
    Log::Warning("[#S01.1]{}", message);
    Upstairs::ErrorCaught(message, "[#S01.1]");
    skin = FigureData::kDefaultSkin;
  }
  return *this;
}

void Exhibit::ShowOn(UISkeletonIcon& icon, bool isAlive) const {
  if (figure) {
    icon.SetSkeleton({.skeletonAsset = figure, .skinName = skin, .idle = isAlive ? idle : ""});
  } else {
    icon.SetSprite(picture);
  }
}
