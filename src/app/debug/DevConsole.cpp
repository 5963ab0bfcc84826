#include "app/debug/DevConsole.h"

#include "app/Theme.h"
#include "app/debug/LogView.h"
#include "app/scenes/CanvasOrder.h"

Object& AddDevConsole(Object& parent) {
  const BuildScope building;
  Canvas& canvas = AddCanvas(parent, "Console canvas", CanvasOrder::kTools);
  LogView& log = AddLogView(canvas, {120, 140, 1100, 760, Anchor::Left});
  log.SetVisible(false);
  Theme::AddButton(canvas, "Console", Tone::Violet, {0, 230, 112, 54, Anchor::Left}).SetBTNAction(&log, [&log] {
    log.SetVisible(!log.IsVisible());
  });
  return canvas.object();
}
