// Trials of the engine: the life of a component, routines, events, the order of children, tweens and texts.

#include "app/Theme.h"
#include "app/helpers/JDebug.h"
#include "app/scenes/CanvasOrder.h"
#include "app/texts/LocalizedCore.h"
#include "devtools/inspector/Inspector.h"
#include "devtools/trials/TrialsTool.h"
#include "engine/core/Scenes.h"
#include "engine/tween/Tween.h"
#include "player/saving/SaveDataController.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

class J_TestEngineEvent : public Component {
 public:
  void OnCreate() override { Say("awake"); }
  void OnEnable() override { Say("OnEnable"); }
  void OnStart() override { Say("OnStart"); }
  void OnDisable() override { Say("OnDisable"); }
  void OnDestroy() override { Say("OnDestroy"); }

 protected:
  virtual void Say(std::string_view moment) const { Log::Info("{}", moment); }
};

class T_timeSceneLoad : public J_TestEngineEvent {
 public:
  void OnEnable() override {
    J_TestEngineEvent::OnEnable();
    Scenes::Loaded().Add(this, &T_timeSceneLoad::OnSceneLoaded);
  }
  void OnDisable() override {
    J_TestEngineEvent::OnDisable();
    Scenes::Loaded().RemoveAll(this);
  }

 private:
  // The survivors are one of the roots.
  void OnSceneLoaded(const std::string& scene) const {
    Log::Info("OnSceneLoaded: {} {}", scene, Scenes::Roots().size() > 2 ? "OnTop" : "Alone");
  }
};

// Rebuilds the scene from the player's document when it starts.
class TestScene : public J_TestEngineEvent {
 public:
  void OnEnable() override {
    J_TestEngineEvent::OnEnable();
    Say("Reset Scene");
  }
  void OnStart() override {
    J_TestEngineEvent::OnStart();
    CurrencyStorages::Instance->SaveAllCurrency();
    SaveDataController::UpdateData();
  }

 private:
  void Say(std::string_view moment) const override { JDebug::SetMessageColor(fmt::format("TestScene - {}", moment), JDebug::kMagenta); }
};

// Lets the three above live and die.
class Lives : public Component {
 public:
  ACTIONS(CreateEngineEvent, CreateSceneLoad, CreateTestScene, DestroyThem);

  void CreateEngineEvent() { object().AddChild<J_TestEngineEvent>("Life"); }
  void CreateSceneLoad() { object().AddChild<T_timeSceneLoad>("Life"); }
  void CreateTestScene() { object().AddChild<TestScene>("Life"); }
  void DestroyThem() { object().DestroyChildren(); }
};

class J_TestCommand : public Component {
 public:
  int round = 1;
  FIELDS(round);
  ACTIONS(PlayCommands);

  Routine PlayCommands() const {
    struct CommandTest {
      const char* name;
      float delay;
    };
    static constexpr CommandTest kCommands[] = {{"attack", 0.4f}, {"walk", 0.3f}, {"Skill", 0.1f}};
    for (int left = round; left > 0; --left) {
      co_await Seconds(1);
      for (const CommandTest& command : kCommands) {
        co_await Seconds(command.delay);
        Log::Info("{}{}", command.name, command.delay);
      }
    }
  }
};

class J_TestCorutine : public Component {
 public:
  ACTIONS(C1);

  static Routine C1() {
    co_await Seconds(0.5f);
    Log::Info("wait 0.5f c1");
  }
};

class TestAction : public Component {
 public:
  ACTIONS(RaiseBoth);

  static void RaiseBoth() {
    Event<> first, second;
    first.Add([] { Log::Info("1111"); });
    first.Raise();
    Log::Info("0000");
    second.Add([] { Log::Info("2222"); });
    second.Raise();
  }
};

class J_TestLocalized : public Component {
 public:
  std::vector<std::string> keys;
  std::string text;
  FIELDS(keys, text);
  ACTIONS(GetKeys, CheckText);

  Ref<Text> label;

  void GetKeys() {
    keys.clear();
    const auto& tables = LocalizedCore::Instance().dataLocalizedList();
    if (!tables.empty()) std::ranges::copy(tables.begin()->second | std::views::keys, std::back_inserter(keys));
  }
  void CheckText() const { label->text = text; }
};

class SiblingTest : public Component {
 public:
  int index = 0;
  FIELDS(index);
  ACTIONS(SetSiblingToIndex);

  Ref<Object> targetObj;

  void SetSiblingToIndex() const {
    targetObj->SetSiblingIndex(std::clamp<int>(index, 0, std::ssize(targetObj->Parent()->Children()) - 1));
    Log::Info("{} is child {}", targetObj->name, targetObj->SiblingIndex());
  }
};

class OpenChestTest : public Component {
 public:
  std::vector<Sprite> chestSprites{"items/chest-S-0", "items/chest-S-1", "items/chest-S-2", "items/chest-S-3"};
  bool isOpen = false;
  FIELDS(chestSprites, isOpen);
  ACTIONS(OpeningChest, Reset);

  Ref<Image> chestImage;

  void Reset() {
    StopAllRoutines();
    Tween::StopAll(chestImage->object());
    chestImage->object().localScale = {1, 1};
    chestImage->object().localRotation = 0;
    chestImage->sprite = chestSprites.at(0);
    isOpen = false;
  }

  void OpeningChest() {
    Object& chest = *chestImage;
    if (std::exchange(isOpen, true)) {
      Tween::PunchScale(chest, {0.08f, 0.08f}, 0.15f, 1, 1);
      return;
    }
    Log::Info("Opening Chest");
    const Tween rattle = Tween::Sequence(chest);
    for (const float step : {1.f, 2.f, 3.f})
      rattle.Append(Tween::PunchRotation(chest, 2 * step, 1, 30, 1)).Join(Tween::Scale(chest, Vec2{1, 1} * (1 + step / 10), 1));
    rattle.Append(Tween::PunchScale(chest, {0.2f, 0.2f}, 0.4f, 1, 1));
    StartRoutine(RaiseTheLid(chestSprites));
  }

 private:
  Routine RaiseTheLid(std::vector<Sprite> pictures) const {
    co_await Seconds(3);
    for (const Sprite picture : pictures) {
      chestImage->sprite = picture;
      co_await Seconds(0.1f);
    }
  }
};

}  // namespace

void AddEngineTrials(Object& root, Inspector& inspector) {
  Canvas& canvas = AddCanvas(root, "Trials", CanvasOrder::kHud);
  Image& chest = Theme::AddIcon(canvas, "items/chest-S-0", {760, 230}, 200);
  inspector.Show(root.AddChild<Lives>("Lives"));
  inspector.Show(root.Add<J_TestCommand>());
  inspector.Show(root.Add<J_TestCorutine>());
  inspector.Show(root.Add<TestAction>());
  inspector.Show(root.Add<J_TestLocalized>()).label = &AddText(canvas, "", {400, 200, 700, 120}, Theme::kLabel.Sized(40).Wrapped());
  inspector.Show(root.Add<SiblingTest>()).targetObj = &chest.object();
  inspector.Show(root.Add<OpenChestTest>()).chestImage = &chest;
}
