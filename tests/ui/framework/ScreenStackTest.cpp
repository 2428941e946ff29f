/*
 * Checks the stack of open screens that UIManager holds and UI_Prefab_Pool_Manager changes, above
 * all when depths are given out, and then two small text helpers. The stack is shared by both
 * classes and outlasts a change of scene, so its entries cannot be taken as belonging to the
 * current one.
 */
#include "engine/scene/Stage.h"
#include "ui/framework/UIManager.h"
#include "ui/framework/UI_Prefab_Pool_Manager.h"
#include "ui/framework/UI_Utils.h"
#include "ui/framework/popups/UIPrefabInfo.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::Pair;

namespace {

class ScreenStackTest : public testing::Test {
protected:
    ScreenStackTest() {
        // Asking for the instance creates the manager, and running the pending starts puts its
        // first three screens on the stack.
        UIManager::Instance();
        RunPendingStarts();
    }

    static std::vector<std::pair<UI_TYPE, int32_t>> Stack() {
        std::vector<std::pair<UI_TYPE, int32_t>> stack;
        for (const auto& [type, screen] : UIManager::Instance().DicUIStack)
            stack.emplace_back(type, screen->Get<UIPrefabInfo>()->Depth());
        return stack;
    }
    static Ref<SceneObject> Screen() { return Create("screen").Add<UIPrefabInfo>().Object(); }
};

TEST_F(ScreenStackTest, OnlyRemovingGivesNewDepths) {
    using Pool = UI_Prefab_Pool_Manager;
    const auto details = UI_TYPE::E_CHARACTER_DETAIL_INFO, patch = UI_TYPE::E_BUNDLE_PATCH,
               channel = UI_TYPE::E_CHANNEL, shop = UI_TYPE::E_SHOP, chat = UI_TYPE::E_CHAT;
    EXPECT_THAT(Stack(), ElementsAre(Pair(details, 6), Pair(patch, 2), Pair(channel, 4)));
    EXPECT_EQ(Pool::AsSignDepth(), 6);
    // Adding leaves the depth of a screen as it is, here 0. A type that is already there keeps its
    // first screen.
    Pool::Add(shop, Screen());
    Pool::Add(details, Screen()); // is there already
    Pool::Add(chat, Screen());
    Pool::Remove(UI_TYPE::E_QUEST); // is not
    EXPECT_THAT(Stack(), ElementsAre(Pair(details, 6), Pair(patch, 2), Pair(channel, 4), Pair(shop, 0), Pair(chat, 0)));
    // Removing a type that is present renumbers all that remain, doubling from 2: 2, 4, 8, 16.
    Pool::Remove(patch);
    EXPECT_THAT(Stack(), ElementsAre(Pair(details, 2), Pair(channel, 4), Pair(shop, 8), Pair(chat, 16)));
}

TEST_F(ScreenStackTest, OutlivesItsScenes) {
    UI_Prefab_Pool_Manager::Add(UI_TYPE::E_SHOP, Screen());
    // The shop screen was made in the scene that is left here. Its entry must not trouble the
    // renumbering that Remove starts.
    LoadScene("another");
    RunFrame(0);
    RunFrame(0);
    UI_Prefab_Pool_Manager::Remove(UI_TYPE::E_BUNDLE_PATCH);
    EXPECT_EQ(UI_Prefab_Pool_Manager::AsSignDepth(), 6);
}

TEST(UIUtilsTest, FoldersAndTexts) {
    const struct {
        const char *part, *folder;
    } cases[] = {{"Main", "Prefab/UI/Main/"}, {"UI", "Prefab/UI/"}, {"", "Prefab/UI/"}, {"Cash", ""}, {"sub", ""}};
    for (const auto& [part, folder] : cases)
        EXPECT_EQ(UI_Utils::ResourcePathCheck(part), folder);
    EXPECT_TRUE(UI_Utils::CheckingSpecialText("a#b"));
    // Letters, digits, the underscore, the blank and Hangul all count as ordinary.
    EXPECT_FALSE(UI_Utils::CheckingSpecialText("abc_1 하늘"));
}

} // namespace
