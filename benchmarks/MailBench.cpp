/*
 * Measures opening the mailbox window and scrolling it, with few mails and with many. The mails
 * are put straight into an InGameManager made for this purpose, without a server. Each pass loads
 * the window, initializes it, scrolls it once and closes it again, so opening includes making the
 * window.
 */
#include "assets/AssetLoad.h"
#include "benchmarks/OwnTime.h"
#include "benchmarks/Screens.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "records/G_AVATAR_INFO.h"
#include "records/MAILBOX_FACTOR.h"
#include "ui/menu/hub/UIMail.h"
#include "world/InGameManager.h"

#include <benchmark/benchmark.h>

#include <limits>

using namespace engine;

namespace {

/// "open_ms" is what opening the mailbox adds to a frame, "scroll_ms" what scrolling it does.
void OpenMailbox(benchmark::State& state) {
    const Ref<SceneObject> root = OpenScreens();
    // The same name as the receiver of the mails below.
    Global().mG_AVATAR_INFO[0].mAvatarName = "Me";
    InGameManager& play = Create("play").Add<InGameManager>();
    // Switched off, since it is needed here only to hold the mailbox.
    play.SetEnabled(false);
    play.MailBox = Array<MAILBOX_FACTOR>(int(state.range(0)));
    for (MAILBOX_FACTOR& mail : play.MailBox) {
        mail.mSender = "[GM_REWARD]";
        mail.mReceiver = "Me";
        mail.mSendTime = std::numeric_limits<int32_t>::max();
        mail.mItemIndex = 2004;
        mail.mItemDuplication = 5;
    }
    double open = 1e9, scroll = 1e9, frame = 1e9;
    std::string shown;
    for (auto _ : state) {
        RunFrame(0.01f);
        frame = std::min(frame, Milliseconds([] { RunFrame(0.01f); }));
        // Declared outside the timed step, because scrolling, the label and closing all use the
        // window that is made in it.
        Ref<UIMail> mail;
        open = std::min(open, Milliseconds([&] {
                            const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UIMail");
                            made->Attach(root);
                            mail = made->Get<UIMail>();
                            mail->Init();
                            RunFrame(0.01f);
                        }));
        scroll = std::min(scroll, Milliseconds([&] {
                              mail->scrollView->Move({0, 300});
                              RunFrame(0.01f);
                          }));
        // Read while the window is still open, so that the result shows how many mails it counted.
        shown = mail->RemainMailCountLabel->Text();
        mail->Close();
    }
    state.counters["open_ms"] = open - frame;
    state.counters["scroll_ms"] = scroll - frame;
    state.SetLabel(shown);
    CloseStage();
    Renderer::Close();
}
// If only the lines in view cost anything, both sizes give nearly the same times.
BENCHMARK(OpenMailbox)->Arg(10)->Arg(1000)->Unit(benchmark::kMillisecond);

} // namespace
