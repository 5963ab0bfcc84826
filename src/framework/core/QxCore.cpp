#include "framework/core/QxCore.h"

#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "framework/scenes/QxTransitioner.h"

void QxCore::OnInitialize() { Screen::SetTargetFrameRate(60); }

QxTransitioner& QxCore::Transitioner() const { return *transitioner_; }

void QxCore::SetTransitioner(QxTransitioner& transitioner) {
  transitioner_ = &transitioner;
  transitioner.object().name = "Transitioner";
  Scenes::KeepAcrossScenes(transitioner.object());
}

void QxCore::FadeToScene(int sceneId) const { transitioner_->FadeToScene(sceneId); }

void QxCore::FadeToScene(const std::string& sceneId) const { transitioner_->FadeToScene(sceneId); }
