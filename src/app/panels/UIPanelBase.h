#pragma once

#include "engine/core/Component.h"

class IUIPanel {
 public:
  virtual ~IUIPanel() = default;
  virtual bool IsActivePanel() const = 0;
  virtual void ClosePanel() = 0;
};

// Every pop-up screen. An open panel darkens what is behind it, stops the camera, and lies on the stack that the back key works on.
// Open and close it only through its own methods; an override calls the base's.
class UIPanelBase : public Component, public IUIPanel {
 public:
  bool isUseBlackPlate = true;
  // Opening asks whether another device has taken the player over.
  bool isCheckSession = true;
  // It comes back after the tutorial has swept it away.
  bool isResumeAble = false;
  // Something is paid or won here, so the player's coins and crystals stay bright above the shade.
  bool showsPurse = false;
  // What is shown and hidden; without it, the panel's own object. Theme::AddWindow sets it.
  Ref<Object> myPanel;

  virtual Object& MyPanel() const { return myPanel ? *myPanel : object(); }
  bool IsActivePanel() const override { return MyPanel().IsActiveInHierarchy(); }
  virtual bool IsResumePanelAble() const { return isResumeAble; }

  virtual void OpenPanel();
  void ClosePanel() override;
  void CloseIfOpen() {
    if (IsActivePanel()) ClosePanel();
  }
  // What the back key does while this is the top panel.
  virtual void StepBack() { ClosePanel(); }
  virtual void ResumeOpenPanel() { OpenPanel(); }

  // The same without the backdrop and the session check. Both also run once, unseen, while the game starts (see PanelWarmUp), so they
  // must not fetch, pay or count.
  virtual void OriginalOpen();
  virtual void OriginalClose();

  virtual void OpenBlackPlate();
  virtual void CloseBlackPlate();
  virtual void SessionCheck();

 private:
  std::string originName_;
  Ref<Object> blackPlate_;
};
