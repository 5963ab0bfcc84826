#include "skills/status/ProcController.h"

#include "skills/status/ProcReceiver.h"

void ProcController::AllProcCancel() {
  const Object* scene = &object();
  while (scene->Parent()) scene = scene->Parent();
  for (ProcReceiver* receiver : scene->GetAllInChildren<ProcReceiver>(Search::ActiveOnly)) receiver->Cancel();
}
