/*
 * Runs a demonstration screen with tabs, a long list, a name field, sound, sunlight and a hero who
 * can be touched. Showcase sets everything up in Created, and after that its handlers each carry
 * one control's value over to what it governs, while Frame sees to the back key, touches on the
 * world and the hero's idling. Leaving goes through a Question, which is copied under popups and
 * quits the program or removes itself.
 */
#include "engine/base/Journal.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/sound/AudioSource.h"
#include "engine/space/Camera.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/Space.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/WrappingRows.h"

namespace app {

using namespace engine;

namespace {

/// A question over everything else. Its buttons and the back key take it away.
class Question : public Component {
public:
    static void Describe(Description& d);

private:
    void Created() override { Journal("message box", text->Text()); }
    void Frame() override {
        if (KeyPressed("back"))
            OnClickNo();
    }
    void OnClickYes() { Quit(); }
    void OnClickNo() { Destroy(Object()); }

    Ref<Label> text;
};

// What one row of the list shows. life is a fraction of the full bar, from 0.25 to 1.
struct Companion {
    std::string name, icon;
    int level;
    float life;
};

/// The same thousand every time.
Companion CompanionAt(int number) {
    constexpr const char* Firsts[] = {"Ara", "Bel", "Cor", "Dun", "Eir", "Fen", "Gal", "Hes", "Il", "Jor", "Kel"};
    constexpr const char* Lasts[] = {"wen", "dor", "ric", "na", "mir", "thas", "lind"};
    constexpr const char* Icons[] = {"icon_sword", "icon_shield", "icon_potion", "icon_fire", "icon_paw"};
    // Everything follows from the number by remainders, so no list need be stored. Number 12 gives
    // "Bel" and "dor", icon_potion, level 1 + 444 % 99 = 49 and life 0.25 + 0.28 = 0.53. The
    // number must not be negative, or level and life leave their ranges.
    return {std::string(Firsts[number % std::size(Firsts)]) + Lasts[number * 3 % std::size(Lasts)],
            Icons[number % std::size(Icons)], 1 + number * 37 % 99, 0.25f + float(number * 53 % 76) / 100};
}

/// The first screen until the game has its own: everything that screens and the world are made of.
class Showcase : public Component {
public:
    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;

    void FillRow(SceneObject& row, int index) const;
    void TouchWorld(const Vec2& screen);
    void ShowEffect(const Ref<Template>& effect, const Vec3& place);
    void Cheer();
    void ShowNotice(const std::string& text);

    void OnClickLeave();
    void OnClickRow(Ref<SceneObject> row);
    void OnClickMotion(const std::string& clip);
    void OnClickCheer();
    void OnTab();
    void OnName();
    void OnMusic();
    void OnVolume();
    void OnHour();

    Ref<Template> question, notice, row, hit, heal;
    // Parents for the copies of question and notice. A child under popups means that a question is
    // open.
    Ref<SceneObject> popups, notices;
    Ref<WrappingRows> companions;
    // Each tab belongs to the page with the same index.
    std::vector<Ref<Toggle>> tabs;
    std::vector<Ref<SceneObject>> pages;
    std::vector<Ref<Label>> greetings;
    std::vector<std::string> patterns; // what the greetings say to anybody
    Ref<TextInput> name;
    Ref<Toggle> music;
    Ref<Slider> volume, hour;
    Ref<AudioSource> tune, tap;
    Ref<SceneObject> sun;
    Ref<ClipPlayer> hero;
};

// The patterns must be taken before OnName runs, since it writes over the greetings' texts. The
// handlers are then called once by hand, so that pages, greetings, volume and sun agree with the
// controls from the start.
void Showcase::Created() {
    for (const Ref<Label>& greeting : greetings)
        patterns.push_back(greeting->Text());
    OnTab();
    OnName();
    OnVolume();
    OnHour();

    constexpr int RowObjects = 9; // one more than are in view
    for (int i = 0; i < RowObjects; ++i) {
        const Ref<SceneObject> made = Copy(row, companions->Object());
        // Each copy's button passes its own row, so OnClickRow can read the name that the row
        // shows at that moment.
        made->Get<Button>()->clicked.Add({this, &Showcase::OnClickRow, made});
    }
    // The list counts downward from 0, hence the minus: index -4 shows companion 4 under the name
    // "row 5". Rows are used again for other companions, so FillRow must set everything that
    // differs between them.
    companions->fill = [this](SceneObject& row, int, int index) { FillRow(row, -index); };
    companions->SortByName();
}

void Showcase::Frame() {
    // While a question is open, the back key is its own to answer; without this test a second one
    // would be laid on top.
    if (KeyPressed("back") && popups->ChildCount() == 0)
        OnClickLeave();
    for (const Touch& touch : Touches())
        if (touch.phase == Touch::Began && !TouchedAt(touch.position))
            TouchWorld(touch.position);
    // Motions such as "cheer" end by themselves, and this brings the hero back to rest.
    if (!hero->Playing())
        hero->CrossFade("idle");
}

void Showcase::FillRow(SceneObject& row, int index) const {
    const Companion companion = CompanionAt(index);
    row.SetName(Format("row {0}", index + 1));
    row.Child("icon")->Get<Sprite>()->SetSprite(companion.icon);
    row.Child("name")->Get<Label>()->SetText(companion.name);
    row.Child("level")->Get<Label>()->SetText(Format("No. {0:n0}   Level {1}", index + 1, companion.level));
    row.Child("life")->Get<ProgressBar>()->SetValue(companion.life);
}

/// Sparks fly where a finger meets something, and the hero cheers when it is he.
void Showcase::TouchWorld(const Vec2& screen) {
    const Hit met = CastRay(Camera::Main()->ScreenRay(screen));
    if (!met)
        return;
    tap->Play();
    ShowEffect(hit, met.point);
    if (met.object == Ref<SceneObject>(hero->Object()))
        Cheer();
}

void Showcase::ShowEffect(const Ref<Template>& effect, const Vec3& place) {
    const Ref<SceneObject> shown = Copy(effect);
    shown->SetPosition(place);
    Destroy(shown, 3);
}

void Showcase::Cheer() {
    hero->CrossFade("cheer", 0.15f);
    ShowEffect(heal, hero->Object().WorldPosition());
}

void Showcase::ShowNotice(const std::string& text) {
    Journal("notice", text);
    // Former notices go at once, so that quick clicks don't pile them up.
    for (const Ref<SceneObject>& former : notices->Children())
        Destroy(former);
    const Ref<SceneObject> shown = Copy(notice, notices);
    shown->GetBelow<Label>()->SetText(text);
    Destroy(shown, 3); // it has faded by then
}

void Showcase::OnClickLeave() {
    tap->Play();
    Copy(question, popups);
}

void Showcase::OnClickRow(Ref<SceneObject> row) {
    tap->Play();
    ShowNotice(Format("{0} joins you.", row->Child("name")->Get<Label>()->Text()));
}

void Showcase::OnClickMotion(const std::string& clip) {
    tap->Play();
    hero->CrossFade(clip, 0.15f);
}

void Showcase::OnClickCheer() {
    tap->Play();
    Cheer();
}

void Showcase::OnTab() {
    // at() throws if there are fewer pages than tabs, rather than reaching past the end.
    for (size_t i = 0; i < tabs.size(); ++i)
        pages.at(i)->SetActive(tabs[i]->On());
}

void Showcase::OnName() {
    // An empty field greets by its hint. The text is always made from the stored pattern, because
    // the greeting itself has lost its placeholder after the first call.
    const std::string& called = name->Value().empty() ? name->Hint() : name->Value();
    for (size_t i = 0; i < greetings.size(); ++i)
        greetings[i]->SetText(Format(patterns[i], called));
}

void Showcase::OnMusic() {
    music->On() ? tune->Play() : tune->Stop();
}

void Showcase::OnVolume() {
    tune->SetVolume(volume->Value());
}

void Showcase::OnHour() {
    // The slider's value moves both angles together: halfway, at 0.5, they are 37.5 and -10
    // degrees.
    sun->SetAngles({Lerp(15, 60, hour->Value()), Lerp(-70, 50, hour->Value()), 0});
}

// Fields and handlers are listed here by name, so a renamed or new one must be changed here too.
// patterns is absent, as Created fills it.
DESCRIBE(Showcase, Component, question, row, hit, heal, popups, companions, notice, notices, tabs, pages, greetings,
         name, music, volume, hour, tune, tap, sun, hero, OnClickLeave, OnClickRow, OnClickMotion, OnClickCheer, OnTab,
         OnName, OnMusic, OnVolume, OnHour);

DESCRIBE(Question, Component, text, OnClickYes, OnClickNo);

} // namespace
} // namespace app
