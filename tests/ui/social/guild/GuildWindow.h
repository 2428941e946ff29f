#pragma once

#include "engine/ui/Label.h"
#include "records/CopyOf.h"
#include "records/G_GUILD_INFO.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/social/guild/UIGuild_New.h"

/// The page of guilds before Baekho, who leads the Cranes with two members. Texts show as their numbers.
class GuildWindow : public PlayScreenTest {
protected:
    GuildWindow() {
        Enter();
        character.mAvatarName = "Baekho";
        character.mLevel = 60;
        character.mInventorySilverMoney = 5000000;
        guild.Initialize();
        guild.mGrade = 1;
        guild.mTribe = 1;
        guild.mMaster = "Baekho";
        for (int32_t row = 0; row < 3; ++row) {
            guild.mMemberName[row] = std::array{"Baekho", "Sohee", "Mujin"}[size_t(row)];
            guild.mMemberRole[row] = row == 0 ? 1 : 3;
            guild.mMemberLevel[row] = 10 * row;
        }
        Notices();
    }
    /// In the own guild, or in none.
    UIGuild_New& Open(const std::string& name) {
        character.mGuildName = guild.mGuildName = name;
        character.mGuildMemberRole = name.empty() ? 0 : 1;
        const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UI_Guild_New");
        made->Attach(root);
        window = made->Get<UIGuild_New>();
        window->Init();
        window->ActivateUI();
        Frames(0.05f);
        FindGuilds({}, 0); // the first page has asked for the ally
        Heard();
        return *window;
    }
    void Free() { net.mWaitForPacketResult = false; }
    /// The numbers of the first notice since the last call, and then nothing is waited for any more.
    std::string Told() {
        Free();
        const std::vector<std::string> notices = Notices();
        return notices.empty() ? "" : notices.front().substr(0, notices.front().find('_'));
    }
    /// The bytes of the first such request, without its id.
    std::string Sent(int32_t request) {
        std::string sent;
        for (const auto& heard : Heard())
            if (heard.kind.id == request && sent.empty())
                sent = heard.bytes.substr(4);
        Free();
        return sent;
    }
    static std::string Bytes(const auto&... fields) {
        std::string bytes;
        wire::WireWriter write(bytes);
        (write(fields), ...);
        return bytes;
    }
    static std::string TextOf(const Ref<Label>& label) { return label ? label->Text() : "no label"; }
    static bool Shows(const Ref<SceneObject>& object) { return object && object->Active(); }

    G_GUILD_INFO& guild = Global().mG_GUILD_INFO;
    Ref<UIGuild_New> window;
};
