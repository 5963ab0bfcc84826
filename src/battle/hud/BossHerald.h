#pragma once

#include <string>

#include "engine/core/Component.h"

class Text;
class Widget;

// A boss does not just walk in: the ground shakes, the brass sounds, and a ribbon gives its name.
class BossHerald : public Component {
 public:
  static inline Ref<BossHerald> Instance;

  Ref<Widget> banner;
  Ref<Text> name;

  void OnCreate() override { Instance = this; }
  void OnDisable() override { Hide(); }

  void Announce(const std::string& bossName);

 private:
  void Hide();
};

void AddBossHerald(Object& battleHud);
