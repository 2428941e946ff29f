/*
 * Tests that the download popup shows its size in megabytes and calls its start callback once,
 * however quickly the button is pressed again.
 */
#include "ui/menu/events/UIBundleDownloadPopup.h"

#include "core/VDLocalization.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

TEST(UIBundleDownloadPopupTest, ADownloadIsStartedOnce) {
    VDLocalization::Initialize();
    int starts = 0;
    const Ref<SceneObject> made = Copy(Resources().Load<Template>("TITLE/BundleDownloadPopup"));
    const Ref<UIBundleDownloadPopup> popup = made->Get<UIBundleDownloadPopup>();
    // 1572864 bytes are 1.5 times 1024 times 1024, hence the "1.5 MB" in the text.
    popup->Open(1572864, [&] { ++starts; });
    EXPECT_THAT(made->FindPath("window/text")->Get<Label>()->Text(), testing::HasSubstr("1.5 MB"));
    popup->OnStartBtnClick();
    popup->OnStartBtnClick(); // it goes with the frame
    EXPECT_EQ(starts, 1);
    RunFrame(0.01f);
    EXPECT_FALSE(popup);
}

} // namespace
