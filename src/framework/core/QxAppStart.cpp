#include "framework/core/QxAppStart.h"

#include "engine/core/Scenes.h"
#include "framework/core/QxCore.h"

void QxAppStart::OnStart() {
  if (!QxCore::HasBeenInitialized()) StartFramework();
  BuildPools();
}

void QxAppStart::StartFramework() const {
  QxCore::Initialize();
  QxDebug::IsActive = debugMode;
  QxDebug::Singleton().debugProfile = debugProfile;
  QxCore::Singleton().SetTransitioner(Instantiate(transitionerPrefab, Scenes::Survivors()));
}

void QxAppStart::BuildPools() const {
  QxPool& pools = QxPool::Singleton();
  QxTransitioner& transitioner = QxCore::Singleton().Transitioner();
  pools.Clear();
  bool isLoading = false;
  for (const QxPool::PoolEntry& entry : poolObjects) {
    const std::shared_ptr<QxLoader> loader = pools.AddPoolList(entry);
    if (!loader) continue;
    transitioner.AddLoader(loader);
    loader->Start();
    isLoading = true;
  }
  if (!isLoading || transitioner.fadeState == FadeType::Out) return;
  transitioner.SetToOut();
  transitioner.OnSceneSwitched();
}
