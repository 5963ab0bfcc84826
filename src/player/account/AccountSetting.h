#pragma once

#include "engine/core/Component.h"
#include "engine/math/Rect.h"

class Image;
class Text;

// The account block of the settings: who is playing, and the button that links a guest to an account.
class AccountSetting : public Component {
 public:
  static inline Ref<AccountSetting> Instance;

  Ref<Object> signinButton;
  Ref<Object> signinStatus;
  Ref<Image> portrait;
  Ref<Text> textName;
  Ref<Text> textDetail;
  Ref<Text> textID;

  // Shows the signed-in user, and puts their name and profile into the document for the next save.
  void RefreshGoogleProfile();
  void GoogleSignInClick();

  void OnCreate() override { Instance = this; }
};

// `area` is the card, designed for 1080 x 142; the id line stands 40 to 80 below it.
AccountSetting& AddAccountSetting(Object& parent, Rect area);
