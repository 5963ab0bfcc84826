#pragma once

#include <string>

class Canvas;
class UIConfirmPanel;

// A shaded canvas above every scene, which outlives them.
Canvas& AddCanvasOverAll(std::string name);

// A dialog on such a canvas, for trouble that comes while the title is showing, which has none. Lock it once it is filled.
UIConfirmPanel& AddLoneDialog();
void RemoveLoneDialog(UIConfirmPanel& dialog);
