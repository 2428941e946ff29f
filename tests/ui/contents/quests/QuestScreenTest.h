#pragma once

#include "core/VDStringTable.h"
#include "engine/ui/Label.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "testworld/Message.h"
#include "ui/hud/UI_LEFT_MENU.h"

/// The play screen with the quests of the sample world, in the town of the first tribe.
class QuestScreenTest : public PlayScreenTest {
protected:
    QuestScreenTest() {
        VDStringTable::RESetup();
        Data().LoadCsvData();
        hud->LeftTopMenu->Initialize();
    }
    template <class... Fields> void Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        ASSERT_FALSE(net.mNetworkErrorState) << id;
    }
    /// The last thing that the player was told.
    static std::string Said() {
        const std::vector<std::string> notices = Notices();
        return notices.empty() ? "" : notices.back();
    }
    static std::string Text(int32_t id) { return VDStringTable::Get(id); }
    std::string Reads(const std::string& path) const {
        const Ref<SceneObject> part = hud->Object().FindPath(path);
        return part && part->Visible() ? part->Get<Label>()->Text() : "";
    }
    /// A level beyond the story, all of which is done.
    void FinishStory(int32_t level) {
        character.mLevel = level;
        character.mQuestInfo[0] = 19;
    }
    void FillBag(int32_t slots) {
        character.mInventoryInfoSize = 300;
        for (int32_t slot = 0; slot < slots; ++slot)
            Give(slot, 20101, 1);
    }
};
