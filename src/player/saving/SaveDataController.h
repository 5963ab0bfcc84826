#pragma once

#include "player/document/FB_SaveData.h"
#include "player/saving/IFetchData.h"
#include "player/saving/LoadOrder.h"

// Holds the one copy of the player's document that the game reads and changes, and tells everybody when another takes its place.
// They are told one a frame, lowest priority first, so that the wallet and the owned units are there before whatever is built on them.
class SaveDataController : public Component {
 public:
  static inline Ref<SaveDataController> Instance;
  // The document in memory came from the cloud, or from this device's own file, and has not been called into question since. Nothing is
  // saved while this is off.
  static inline bool isCloudLoaded = false;

  // None before the first document. Ask each time and keep no pointer into it: a reload replaces it.
  static FB_SaveData* TemporarySave();
  // Upgrades the document and, with `isCloudLoaded`, starts telling the registered components (which takes an Instance).
  static void SetTemporarySave(FB_SaveData save);
  // Tells one document from the next; 0 before the first.
  static int DocumentNumber();
  // Takes the document out of force until the next one is handed over.
  static void ResetData() { isCloudLoaded = false; }

  // The priorities are in LoadOrder.h; registering again changes it. A destroyed component leaves by itself.
  static void RegisterFetchData(Ref<IFetchData> fetcher, int priority);
  // Tells all registered components about the present document, from the end of this frame on.
  static void UpdateData();
  // All of them have been told about the present one: the game's state and the document agree.
  static bool IsRebuilt();
  // That document is in force too, so what the player does now will last. Until then the connectivity watch covers the screen.
  static bool MayPlayerAct() { return isCloudLoaded && IsRebuilt(); }

  static bool IsCurrentGameVersion();
  // Adds the time since the load, or since the last call, to the document's play time.
  static void PreQuitApp();

  void OnCreate() override;

 private:
  static Routine TellFetchers();
  // After a visit to another scene.
  static Routine RefurnishMainScene();

  RoutineHandle fanOut_;
};
