#pragma once

class Object;
class UIPanelControllerBase;

// What the panel stack of any scene needs round it: the back key, the shades, and on `notices` the dialog, the ribbons and the curtain.
void AddPanelServices(UIPanelControllerBase& stack, Object& notices);
