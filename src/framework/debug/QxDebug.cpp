/*
 * Creates the debug canvas only if the switch is on at initialization; without a canvas, messages
 * are dropped silently.
 */
#include "framework/debug/QxDebug.h"

#include "engine/core/Scenes.h"
#include "framework/debug/QxDebugCanvas.h"

void QxDebug::OnInitialize() {
  Engine::AtShutdown([] { IsActive = true; });
  if (IsActive) debugCanvas = &Instantiate(DebugCanvasTemplate, Scenes::Survivors());
}

void QxDebug::AddToDebugCanvas(std::string message) {
  if (debugCanvas) debugCanvas->Add(std::move(message));
}
