/*
 * Measures opening the guild window, turning to its list of members and receiving news of one
 * member. JoinGuildOf fills the global guild and character records first, and the window is then
 * built anew in each pass and destroyed at its end. The news goes in through the network object's
 * Receive, as bytes, so reading the message is part of its time.
 */
#include "assets/AssetLoad.h"
#include "benchmarks/OwnTime.h"
#include "benchmarks/Screens.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "testworld/Message.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/UIGuild_New.h"
#include "ui/social/guild/members/UIGuildMemberScrollview.h"
#include "ui/social/guild/members/UIGuildMemberTab.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr float FrameSeconds = 0.01f;

/// More members than any guild has today.
void JoinGuildOf(int members) {
    G_AVATAR_INFO& character = Global().mG_AVATAR_INFO[0];
    G_GUILD_INFO& guild = Global().mG_GUILD_INFO;
    character.Initialize();
    guild.Initialize();
    guild.mGrade = 3;
    guild.mGuildName = character.mGuildName = "Cranes";
    guild.mMaster = character.mAvatarName = "Member 0";
    character.mGuildMemberRole = 1;
    // The arrays get their size here, before the loop below writes to their rows by index.
    guild.mMemberName = Array<std::string>(members);
    for (Array<int32_t>* numbers :
         {&guild.mMemberLevel, &guild.mMemberRole, &guild.mMemberLoginTime, &guild.mMemberBidMoney})
        *numbers = Array<int32_t>(members);
    for (int row = 0; row < members; ++row) {
        guild.mMemberName[row] = "Member " + std::to_string(row);
        guild.mMemberLevel[row] = 1 + row;
        guild.mMemberRole[row] = row == 0 ? 1 : 3;
    }
}

// Makes a new window each time and attaches it before Init and ActivateUI. The caller has to
// destroy it.
Ref<UIGuild_New> OpenWindow(const Ref<SceneObject>& root) {
    const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UI_Guild_New");
    made->Attach(root);
    const Ref<UIGuild_New> window = made->Get<UIGuild_New>();
    window->Init();
    window->ActivateUI();
    return window;
}

/// "open_ms" is what opening the guild's window adds to a frame, at most 8, "members_ms" what its list of members does,
/// and "change_ms" the news of one of these, at most 0.1. Layouts and pictures have been read before.
void OpenGuild(benchmark::State& state) {
    constexpr int32_t memberIsHere = 102;
    const Ref<SceneObject> root = OpenScreens();
    JoinGuildOf(int(state.range(0)));
    // Built once, outside the measured time. "Member 99" is the last row of a guild of 100, so a
    // smaller guild would have no such member.
    const std::string news = testworld::Message(memberIsHere, wire::Put("Cranes", 21), wire::Put("Member 99", 21), 1,
                                                50, 1, 0.f, 0.f, 0.f, 0, 0);
    double open = 1e9, list = 1e9, change = 1e9, frame = 1e9;
    std::string shown;
    for (auto _ : state) {
        RunFrame(FrameSeconds);
        // No guild window is open at this point, so "open_ms" and "members_ms" also contain what
        // the open window costs in a plain frame.
        frame = std::min(frame, Milliseconds([] { RunFrame(FrameSeconds); }));
        Ref<UIGuild_New> window;
        open = std::min(open, Milliseconds([&] {
                            window = OpenWindow(root);
                            RunFrame(FrameSeconds);
                        }));
        list = std::min(list, Milliseconds([&] {
                            window->GuildInfo->OnClick_MemberTab();
                            RunFrame(FrameSeconds);
                        }));
        // No frame runs in here, which is why nothing is subtracted from this time below.
        change = std::min(change, Milliseconds([&] {
                              Network().Receive({reinterpret_cast<const uint8_t*>(news.data()), news.size()});
                          }));
        // A reference into the window's own list, so the label has to be made before the window is
        // destroyed.
        const std::vector<GuildMemberData>& members = window->GuildInfo->MemberTab->Scrollview->listMember;
        shown = std::to_string(members.size()) + " members, " +
                std::to_string(std::ranges::count(members, true, &GuildMemberData::IsConnect)) + " of them here";
        Destroy(window->Object());
    }
    state.counters["open_ms"] = open - frame;
    state.counters["members_ms"] = list - frame;
    state.counters["change_ms"] = change;
    state.SetLabel(shown);
    CloseStage();
    Renderer::Close();
}
// The minimum of twenty passes leaves out the first one if it is slowed by loading.
BENCHMARK(OpenGuild)->Arg(100)->Iterations(20)->Unit(benchmark::kMillisecond);

} // namespace
