/*
 * Bridges the change to the play scene behind a picture and a random tip. Created and Started
 * reset global values of the former scene, then AsyncLoadScene uncovers the screen, loads the
 * motions and starts the play scene in the background. LoadZone runs beside that last stage. The
 * progress bar gives its first 80 percent to the motions and the rest to the scene, and the new
 * scene is let in only once the cover is opaque again.
 */
#include "boot/S10_LOADING_LOGIC.h"

#include "assets/AssetLoad.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/content/Bundle.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ProgressBar.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "ui/framework/Widgets.h"

using namespace engine;

namespace {

constexpr float FadeSeconds = 1 / 3.f;
constexpr double ReadingSeconds = 2; // that the tip stays at least
constexpr float MotionsShare = 0.8f; // of the bar; the rest is the play scene's

} // namespace

void S10_LOADING_LOGIC::Created() {
    S01_GLOBAL_OBJECT& global = Global();
    global.STOP_BGM_SOUND();
    global.mAUTO_MOVE_DEST_ZONE_NUMBER -= 100; // which a zone change has added
}

void S10_LOADING_LOGIC::Started() {
    S01_GLOBAL_OBJECT& global = Global();
    global.mPRESENT_SCENE_NUMBER = LoadingScene;
    global.mMY_OBJECT_INDEX = 0;
    global.mMY_UNIQUE_NUMEBR = 0;
    global.mG_OBJECT_FOR_AVATAR.mAvatarName.clear();
    setBG();
    setDesc();
    Run(AsyncLoadScene("M07_GAME_PLAY"));
}

void S10_LOADING_LOGIC::setBG() {
    const int32_t count = BgTextures.Length();
    // An empty list gives a null texture, which keeps RandomInt from being asked for the range 0
    // to -1.
    const Ref<Texture> chosen = count > 0 ? BgTextures[RandomInt(0, count - 1)] : Ref<Texture>();
    if (Bg)
        Bg->SetTexture(chosen);
    // This reference keeps the chosen picture in use after the array below is emptied.
    Global().loadingTexture = chosen;
    BgTextures = Array<Ref<Texture>>(); // the others may go
}

void S10_LOADING_LOGIC::setDesc() {
    constexpr int32_t firstTip = 10326, lastTip = 10337;
    Global().loadingTip = VDStringTable::Get(RandomInt(firstTip, lastTip));
    UtilitySetting::SET_LABEL_FIXCOLOR(LoadingLabel, Global().loadingTip);
}

Routine S10_LOADING_LOGIC::AsyncLoadScene(std::string tSceneName) {
    co_await UncoverScreen();
    // A point in time, counted from when the screen is fully uncovered, so the fade does not
    // shorten the reading time.
    const double isRead = RealTime() + ReadingSeconds;
    ReleaseUnusedAssets(); // the former scene's
    progress->SetValue(0);
    co_await NextFrame();
    co_await LoadMotions();

    const std::shared_ptr<SceneLoad> next = LoadSceneInBackground(std::move(tSceneName), false);
    Run(LoadZone());
    // Until isRead has passed, seconds stays 0 and the cover stays off, even if the scene is
    // nearly loaded. After that it grows by the frame time, and the cover fades in over a third of
    // a second.
    for (float seconds = 0; !next->Done(); seconds += RealTime() < isRead ? 0 : FrameTime()) {
        // With the scene half loaded the bar stands at 0.8 + 0.2 * 0.5 = 0.9.
        progress->SetValue(MotionsShare + (1 - MotionsShare) * next->Progress());
        cover->Object().SetActive(seconds > 0);
        cover->SetAlpha(Clamp01(seconds / FadeSeconds));
        // Clamp01 stops at exactly 1, which this comparison relies on. The loop goes on until the
        // load is done, so Allow may be called in several frames.
        if (cover->Alpha() == 1)
            next->Allow();
        co_await NextFrame();
    }
}

Routine S10_LOADING_LOGIC::UncoverScreen() {
    for (float seconds = 0; seconds < FadeSeconds; seconds += FrameTime()) {
        cover->SetAlpha(1 - seconds / FadeSeconds);
        co_await NextFrame();
    }
    // The last step of the loop can leave a little opacity, so the cover is switched off and not
    // just faded.
    cover->Object().SetActive(false);
}

Routine S10_LOADING_LOGIC::LoadMotions() {
    constexpr int32_t tribes = 3, genders = 2;
    // 3 * 2 * 105 makes 630 steps, each moving the bar by 0.8 / 630. Outside bundle mode nothing
    // is loaded, but the steps still count.
    constexpr float total = tribes * genders * prevLoadAnimIndex.size();
    constexpr double longestFrame = 0.03;
    double began = RealTime();
    float done = 0;
    for (int32_t tribe = 1; tribe <= tribes; ++tribe)
        for (int32_t gender = 1; gender <= genders; ++gender)
            for (const int32_t motion : prevLoadAnimIndex) {
                if (S00_APP_DEF::ASSET_BUNDLE_MODE)
                    S03_DATA_OBJECT::GET_CHARACTER_ANIM_CLIP(tribe, gender, motion, 0, 0);
                progress->SetValue(++done / total * MotionsShare);
                // As many clips as fit are loaded in one go, and after 0.03 seconds a frame is let
                // through. The clock restarts after the wait, so the next batch has its full time.
                if (RealTime() - began > longestFrame) {
                    co_await NextFrame();
                    began = RealTime();
                }
            }
}

/// What the play scene needs in its first frames, loaded while the player still reads: nothing goes before the next
/// loading.
Routine S10_LOADING_LOGIC::LoadZone() {
    AssetLoad::ZoneLoad(Data().GetZoneData(Global().mZONE_NUMBER).mResourceIndex);
    co_await NextFrame();
    // One screen is loaded in each frame, which lets the bar and the fade in AsyncLoadScene move
    // on in between.
    for (const char* screen : {"InGameMainUIFourth", "MainMenu", "UIChatting", "BattleHUD", "UICharacter"}) {
        AssetLoad::UIPrefabLoad(screen);
        co_await NextFrame();
    }
}

DESCRIBE(S10_LOADING_LOGIC, Component, Bg, BgTextures, LoadingLabel, cover, progress);
