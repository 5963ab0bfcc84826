#pragma once

#include <string>

#include "engine/core/Ref.h"
#include "framework/core/QxSingleton.h"

class QxTransitioner;

// Fixes the frame rate, and owns the transitioner. The screen never sleeps while the engine has a window.
class QxCore : public QxSingleton<QxCore> {
 public:
  QxTransitioner& Transitioner() const;
  void SetTransitioner(QxTransitioner& transitioner);

  void FadeToScene(int sceneId) const;
  void FadeToScene(const std::string& sceneId) const;

 protected:
  void OnInitialize() override;

 private:
  Ref<QxTransitioner> transitioner_;
};
