#pragma once

#include "engine/Engine.h"

#include <vector>

/// What a screen on the stack is.
enum class UI_TYPE : int32_t {
    E_NONE,
    E_LOGIN,
    E_CHANNEL,
    E_CONTROLL,
    E_MENU,
    E_MAIN_CHARACTER_INFO,
    E_SKILL_BTNS,
    E_MINI_MAP,
    E_LARGE_MAP,
    E_INVEN,
    E_SKILL_ENHANCE,
    E_EQUIPMENT_ENHANCE,
    E_STAT_ENHANCE,
    E_GUILD,
    E_GUILD_INFO,
    E_GUILD_MEMBERS,
    E_GUILD_WAR_PROCLAIM,
    E_GUILD_WAR_YIELD,
    E_GUILD_JOIN_MEMBER,
    E_GUILD_LEAVE_MEMBER,
    E_GUILD_BREAK,
    E_CHAT,
    E_MYSTICAL_CREATURE,
    E_VEHICLE,
    E_QUEST,
    E_CHARACTER_DETAIL_INFO,
    E_OPTION,
    E_SHOP,
    E_BUNDLE_PATCH,
    E_EXIT,
    _MAX,
};

/// Keeps a stack of screens over all scenes, which UI_Prefab_Pool_Manager changes. The game's own screens are with
/// the UIController.
class UIManager : public Component {
public:
    struct Entry {
        UI_TYPE type;
        Ref<SceneObject> screen; // with a UIPrefabInfo
    };
    std::vector<Entry> DicUIStack; // each type once

    static UIManager& Instance();

    /// Logs the depths of the stack.
    void SetText() const;

    // Nothing shows these.
    int32_t HP() const { return 0; }
    int32_t MP() const { return 0; }
    void SetHP(int32_t /*hp*/) {}
    void SetMP(int32_t /*mp*/) {}
    void SetGameMoney(int32_t /*gameMoney*/) {}
    void SetCashMoney(int32_t /*cashMoney*/) {}

private:
    void Started() override;
};
