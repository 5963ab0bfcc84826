#pragma once

#include "engine/core/Component.h"
#include "engine/math/Rect.h"

class Text;

// The account block of the settings: who is playing, and the button that links a guest to an account.
class AccountSetting : public Component {
 public:
  static inline Ref<AccountSetting> Instance;

  Ref<Object> signinButton;
  Ref<Object> signinStatus;
  Ref<Text> textName;
  Ref<Text> textID;

  // Shows the signed-in user, and puts their name and profile into the document for the next save.
  void RefreshGoogleProfile();
  void GoogleSignInClick();

  void OnCreate() override { Instance = this; }
};

AccountSetting& AddAccountSetting(Object& parent, Rect area);
