/*
 * Fills a layout with one square per hero, in the order of the slots because the map is sorted by
 * them. Each tile takes its colours, name and figure from the hero's Exhibit.
 */
#include "pvp/menu/TeamFaces.h"

#include "app/helpers/Extension.h"
#include "app/widgets/UISkeletonIcon.h"
#include "collections/lists/Exhibit.h"
#include "definitions/units/DataPlayerHero.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/ui/Widgets.h"

void ShowTeamFaces(Object& layout, const PVPDataTeamComp::Heroes& heroes, float side) {
  Extension::ClearCards(layout);
  for (const auto& [slot, hero] : heroes) {
    const Exhibit looks = Exhibit::Of(*hero);
    Image& tile = AddImage(layout, "collection/tile-" + EnumName(looks.colours), {0, 0, side, side});
    tile.borderScale = 0.6f;
    Widget& pane = AddGroup(tile, looks.name, Box::Fill(3));
    // The figure is far larger than its tile: for a side of 68 its box is 272 wide, and would
    // cover the neighbours.
    pane.clips = true;
    // All at one scale, with their feet well below the pane.
    UISkeletonIcon& icon = AddSkeletonIcon(pane, {-1.55f * side, -2.5f * side, 4 * side, 4 * side});
    icon.skeletonGraphic->maxPixelsPerUnit = 1.35f * side;
    looks.ShowOn(icon, false);
  }
}
