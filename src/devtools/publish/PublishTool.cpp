#include "devtools/publish/PublishTool.h"

#include "devtools/inspector/Inspector.h"
#include "devtools/publish/DailyRewardGenerator.h"
#include "devtools/publish/MailGenerator.h"
#include "devtools/publish/QuestGenerators.h"

void AddPublishTool(Object& root, Inspector& inspector) {
  inspector.Show(root.Add<DailyQuestGenerator>());
  inspector.Show(root.Add<WeeklyQuestGenerator>());
  inspector.Show(root.Add<DailyRewardGenerator>());
  inspector.Show(root.Add<MailGenerator>());
}
