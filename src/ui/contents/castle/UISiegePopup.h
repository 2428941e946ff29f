#pragma once

#include "ui/framework/UIObj.h"

#include <map>
#include <vector>

struct FoundGuilds;

/// What the people of a castle under siege do for the player: it opens with one page of several, also to tell who has
/// won. The menu learns that it has closed.
class UISiegePopup : public UIObj {
public:
    enum Page : int32_t { Closed = -1, Prison, WayOut, Gates, Throne, Guards, Won, Lost };

    // From the layout

    Array<Ref<SceneObject>> pages;
    Array<Ref<Sprite>> localTextSprs; // words that are drawn

    // The gates. The first row commands all of them, each other row one.
    Array<Ref<SceneObject>> onObjs;                // a row's buttons
    Array<Ref<SceneObject>> gateAuthorizationObjs; // over a row that cannot be used
    Array<Ref<SceneObject>> checks;                // two a row: it is open, it is closed
    Array<Ref<SceneObject>> mapGates;              // with pictures: open, closed, and both for the one that is near
    Ref<SceneObject> openingObj;                   // while one moves

    Ref<SceneObject> RespawnBlockObj;
    Ref<Label> lbRespawnGateTimer, lbCastleCaptureDec;
    Ref<Label> lbMeleeCount, lbRangeCount;
    Ref<SceneObject> meleeBlock, rangeBlock; // the other captain summons these
    Ref<Label> winGuild, winMaster;

    int32_t popupType = Closed;
    int32_t curGateType = -1; // the row that the player stands near enough for
    int32_t npcIndex = 0, npcObjectIndex = 0;
    int32_t meleeGuard = 0, rangeGuard = 0; // how many there are

    void Initialize(int32_t depth) override;
    using UIObj::ActivateUI;
    void ActivateUI(int32_t pageOption, int32_t npc, int32_t opjectIndex);
    void DeActivateUI() override;
    void OnClick_Close();

    void OnClick_OpenRespawnGate();
    void OnClick_ToOutCastle();
    void OnClick_CastleCapture();
    void OnClick_SummonMelee();
    void OnClick_SummonRange();
    /// The button's name holds the number of its row.
    void OnClick_OpenGate(Ref<SceneObject> button);
    void OnClick_CloseGate(Ref<SceneObject> button);

    void Server_R_PrisonState(int32_t state, int32_t time);
    void Server_GuildSearchInfo(const FoundGuilds& found);

    static void Describe(Description& d);

private:
    struct Summons;

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Frame() override;

    void Prepare(int32_t page);
    void reset();
    void refresh_GuardInfo();
    int32_t Refusal(const Summons& guards) const; // a text; 0 when he may
    void Summon(const Summons& guards);

    // Gates (UISiegePopup/Gates.cpp)

    void ChooseGate();
    void UpdateGate();
    void UpdateMap();
    void MoveGate(int32_t row, bool opens);

    std::map<int32_t, std::vector<Ref<Sprite>>> mGateStateImages; // by rows
};
