#pragma once

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/Engine.h"
#include "engine/scene/Routine.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/Widgets.h"

/// A popup that asks the server for something for one member after the other, each once the one before was confirmed:
/// `class UIGuildTaxPayment : public AsksInTurn<UISubPopupBase>`. It is blocked until the last was. Who closes it, and
/// what the server refuses or leaves unanswered, ends it too: then the player reads who was left out. Whatever else is
/// awaited meanwhile goes first.
template <class Popup> class AsksInTurn : public Popup {
public:
    Ref<SceneObject> BlockObj; // covers what would change the requests

    bool IsAsking() const { return asking.Running(); }

protected:
    /// Sends the next request: 1 when it was sent, and then it has been dealt with.
    virtual int32_t AskNext() = 0;
    virtual std::vector<std::string> Left() const = 0; // for whom it is to ask yet
    virtual void AllConfirmed() = 0;

    void AskAll(double pause) {
        if (Left().empty())
            return;
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, BlockObj);
        unfinished = true;
        asking = Component::Run(AskInTurn(pause));
    }
    /// The server has done what was asked last.
    void Confirm() { confirmed = true; }

    // Who overrides this calls it.
    void Hidden() override {
        if (std::exchange(unfinished, false))
            TellWhoIsLeft(Left());
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, BlockObj); // routines end with this, too
        Popup::Hidden();
    }

private:
    static bool IsFree() { return !Network().mWaitForPacketResult; }

    static void TellWhoIsLeft(const std::vector<std::string>& names) {
        constexpr size_t most = 5; // in a line
        std::string list;
        for (size_t i = 0; i < std::min(names.size(), most); ++i)
            list += (i == 0 ? "" : ", ") + engine::AsWritten(names[i]);
        if (!names.empty())
            Global().SHOW_MESSAGE_1(VDStringTable::Get(992867, list + (names.size() > most ? " ..." : "")));
    }

    Routine AskInTurn(double pause) {
        std::vector<std::string> names; // before the last request
        for (confirmed = true; confirmed && !(names = Left()).empty();) {
            do
                co_await engine::Seconds(pause);
            while (!IsFree());
            confirmed = false;
            if (AskNext() == 1)
                co_await engine::Until([this] { return confirmed || IsFree(); });
        }
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, BlockObj);
        unfinished = false;
        if (confirmed)
            AllConfirmed();
        else
            TellWhoIsLeft(names);
    }

    engine::RunningRoutine asking;
    bool confirmed = false, unfinished = false;
};
