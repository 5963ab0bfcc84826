#pragma once

class Image;

// Shows `fill` on a bar at once, and lets the paler bar behind it follow. Either may be missing.
void ShowTrailingFill(Image* bar, Image* trail, float fill);
