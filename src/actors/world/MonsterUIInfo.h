#pragma once

#include "engine/Engine.h"

#include <string>

struct G_OBJECT_FOR_MONSTER;

/// The name plate over a player, an NPC or a summoned monster. Whoever it belongs to fills it, lets it follow him
/// and destroys it.
class MonsterUIInfo : public Component {
public:
    /// A new one among all others; missing where there are no screens.
    static Ref<MonsterUIInfo> Make();
    /// Beside where the camera sees this point, so far below it. False when it lies behind the camera. Far away it is
    /// smaller and fades, and an NPC's tells only the trade.
    bool Follow(const Vec3& point, float below = 0.3f);

    std::string targetName, targetCallName; // as they are shown, with their colours
    int32_t npcIndex = 0, monsterIndex = 0;
    std::string summonerName;

    /// Of a player or an NPC. Without a title the badges move up to the name.
    void SetNameHUD(const std::string& name, const std::string& callName);
    /// Of a monster, with the time left when the own character has summoned it.
    void SetMonsterNameHUD(const std::string& pSummonerName, const G_OBJECT_FOR_MONSTER& pMonsterInfo);
    /// To be told after SetNameHUD, each time an NPC's plate appears: prison guards name the time left to serve.
    void SetNPCIndex(int32_t index);
    void Refresh_PrisonTimer(int32_t tState, int32_t tTime);

    /// The crown of a battle field's winner, by his points.
    void SetBattleFieldWinnerIcon(const std::string& name, bool isGuild);
    /// Moves it beside the badges that show.
    void SerBattlePointIconPos();
    /// Leaves only the name.
    void BattleFieldModeOffUI();

    Ref<Widget> whole; // carries all of the following
    Ref<Label> CallLabel, NameLabel;
    Ref<SceneObject> Obj_GuildIcon;
    Ref<Sprite> Sp_TribeBG, Sp_GuildIcon;
    Ref<SceneObject> Obj_PartyIcon;
    Ref<SceneObject> LockOnIcon, LockOnIcon2; // of the own character's target; the second when it has a guild
    Ref<SceneObject> GuildWarIcon, GuildDeclareIcon;
    Ref<Slider> progressSlider;
    Ref<Sprite> siegeBgIcon, siegeRelatedIcon, battlePointIcon;
    Ref<SceneObject> pos1, pos2; // where badges stand beside a title and a name, and beside a name alone

    static void Describe(Description& d);

private:
    void Hidden() override;
    void ShowFrom(float distance);
    bool TellsPrisonTime() const;
    void PlaceBadges();

    float farness = -1; // 0 near, 1 too far to be read; below 0 before it is known
};
