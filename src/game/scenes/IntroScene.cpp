// The story: four pages, the box that their texts are typed into, and the page that leads into the game.

#include "app/Theme.h"
#include "app/scenes/CanvasOrder.h"
#include "app/sound/SoundControl.h"
#include "app/story/IntroController.h"
#include "app/story/IntroPage.h"
#include "app/story/IntroSoundController.h"
#include "app/story/IntroTextController.h"
#include "app/texts/LocalizedCore.h"
#include "app/title/LayeredPicture.h"
#include "app/title/TitleScreen.h"
#include "engine/tween/Tween.h"
#include "game/scenes/GameScenes.h"

namespace {

using ExtensionLocalized::Localized;

struct Page {
  const char* picture;
  std::vector<std::string> texts;
  std::vector<float> beats;
};

const Page kPages[] = {
    {"story-1", {"Long ago the last wall of the realm stood on a quiet hill.", ""}, {3.2f, 3.3f}},
    {"story-2", {"Then the dark woods woke, and the creatures marched.", "One by one the villages fell silent.", ""}, {3, 5.4f, 5.5f}},
    {"story-3", {"Only your castle still holds its banner high.", ""}, {2.7f, 2.8f}},
    {"story-4", {"Call your heroes and hold the gate!", ""}, {2.6f, 2.7f}},
};

IntroPage& AddPage(Object& canvas, IntroController& intro, const Page& content) {
  Sprite::Preload(fmt::format("start/{}", content.picture));
  LayeredPicture& picture = AddLayeredPicture(canvas, content.picture);
  picture.coversHeight = true;
  picture.SetVisible(false);
  Theme::FadeInWhenShown(picture);
  auto& page = picture.object().Add<IntroPage>();
  page.intro = &intro;
  page.index = static_cast<int>(intro.introPage.size());
  page.textStory = content.texts;
  page.beats = content.beats;
  return page;
}

// An acorn for each page that has begun.
void AddPageMarks(Object& box, IntroController& intro) {
  constexpr float kStep = 54;
  const Vec2 size{kStep * std::size(kPages) + 12, 46};
  Image& plate = Theme::AddPlate(box, "Pages", Box::Around({750, 0}, size));
  for (int page = 0; page < std::ssize(kPages); ++page) {
    const Vec2 center{33 + kStep * static_cast<float>(page), size.y / 2};
    Theme::AddIcon(plate, "ui/tick-off", center, 20);
    Image& acorn = Theme::AddIcon(plate, "start/acorn", center, 46);
    acorn.SetVisible(false);
    Theme::PopWhenShown(acorn);
    intro.PageStarted.Add(&acorn, [&acorn, page](int started) { acorn.SetVisible(page <= started); });
  }
}

Object& AddControls(Object& canvas, IntroController& intro) {
  Widget& controls = AddGroup(canvas, "Story controls");
  controls.keepsToSafeArea = true;
  Image& box = Theme::AddFrame(controls, "Story text", {210, 852, 1500, 196, Anchor::Bottom});
  AddPageMarks(box, intro);
  intro.textController = &box.object().Add<IntroTextController>();
  intro.textController->textShow = &AddText(box, "", {60, 26, 1260, 138}, Theme::kHeading.Sized(41).Weighted(500).Wrapped());

  Toggle& automatic = Theme::AddToggleButton(controls, Localized("Auto"), {1496, 30, 210, 84, Anchor::TopRight});
  automatic.onChanged.Add(&intro, &IntroController::SetAutoText);
  Theme::AddButton(controls, Localized("Skip"), Tone::Blue, {1724, 30, 168, 84, Anchor::TopRight}).SetBTNAction([&intro] {
    intro.SkipIntro();
  });

  ButtonDynamic& next = Theme::AddButton(controls, Localized("Next"), Tone::Gold, {1544, 950, 236, 104, Anchor::Bottom});
  next.text->Place({14, 0, 156, 94});
  Theme::AddIcon(next.object(), "ui/arrow", {194, 48}, 56);
  next.SetBTNAction([&intro] { intro.NextPage(); });
  next.Visible(false);
  Theme::PopWhenShown(next.object());
  intro.nextBtn = &next.object();
  return controls;
}

IntroLastPage& AddLastPage(Object& canvas) {
  Button& touch = AddButton(canvas, "Last page", {}, Box::Fill());
  touch.dips = false;
  touch.SetVisible(false);
  Theme::FadeInWhenShown(touch);
  AddTitlePicture(touch);
  Text& hint = AddText(touch, Localized("Touch to begin"), {460, 940, 1000, 100, Anchor::Bottom}, Theme::kHeroWord);
  Tween::Scale(hint, {1.08f, 1.08f}, 0.7f).SetEase(Ease::InOutSine).Repeat(Tween::kForever, true).InRealTime();
  auto& page = touch.object().Add<IntroLastPage>();
  touch.onClick.Add(&page, &IntroLastPage::TouchToNext);
  return page;
}

IntroSoundController& AddSound(Object& parent) {
  auto& sound = parent.AddChild<IntroSoundController>("Story sound");
  sound.audioSourceEffect = &sound.object().Add<AudioSource>(kEffectsGroup);
  sound.audioSourceBg = &Music::Get();
  return sound;
}

}  // namespace

Routine BuildIntroScene(SceneBuilder scene) {
  Canvas& canvas = AddCanvas(scene.Root(), "Story", CanvasOrder::kStory);
  AddColor(canvas, "Backdrop", Theme::kInk);
  auto& intro = canvas.object().Add<IntroController>();
  intro.delayPage = 0.4f;
  intro.soundController = &AddSound(scene.Root());
  for (const Page& page : kPages) intro.introPage.emplace_back(&AddPage(canvas, intro, page));
  intro.controls = &AddControls(canvas, intro);
  intro.lastPage = &AddLastPage(canvas);
  co_return;
}
