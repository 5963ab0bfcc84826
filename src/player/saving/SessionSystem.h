#pragma once

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

// A player may use several devices, but only the one whose session id stands in the document may write it. The others are told that
// their session has expired, and can take it back at the price of reloading.
class SessionSystem : public Component {
 public:
  static inline Ref<SessionSystem> Instance;
  static constexpr const char* KeySessionDevice = "Hv_SessionDevice";
  static constexpr const char* KeySessionPlace = "Hv_SessionPlace";

  bool isSessionPass = false;  // For developers: loads and saves never ask whose session it is.

  const std::string& DeviceSessionID() const { return deviceSessionID_; }
  // With the id of the document that has just been loaded. Takes the session when either side has none, and shows the notice when it is
  // another's.
  void SetCloudSessionID(const std::string& id);
  // Makes the document this device's. Its id stays the same for all who play on it: with a new one, the other players' documents would seem
  // to be another device's.
  void CreateNewSessionID();

  bool IsCheckNewDevice(const std::string& session) const;

  // The notice "Your session has expired". Static, so that it can be passed to a session check as it is.
  static void NewDevice();
  // Its OK: takes the session and reloads the game.
  void OnNewDevice();

  void OnCreate() override;

  FIELDS(isSessionPass);

 private:
  std::string deviceSessionID_;
};
