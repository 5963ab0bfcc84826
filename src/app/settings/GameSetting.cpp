#include "app/settings/GameSetting.h"

#include "app/helpers/JDebug.h"
#include "engine/core/Engine.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"

void GameSetting::OnCreate() {
  Instance = this;
  if (isLockFPS) Screen::SetTargetFrameRate(isAdditiveDeviceLockFPS ? Screen::RefreshRate() : fpsLock == 0 ? 60 : fpsLock);
}

void LowMemoryHandle::OnStart() { Engine::LowMemory.Add(this, &LowMemoryHandle::OnLowMemory); }

void LowMemoryHandle::OnLowMemory() {
  JDebug::SetMessage("OnLowMemory");
  Sprite::ReleaseUnused();
}
