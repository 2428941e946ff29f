#pragma once

#include "engine/Engine.h"
#include "engine/scene/Routine.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/Widgets.h"

/// A popup that asks the server for several things, each once the one before was confirmed:
/// `class UIGuildTaxPayment : public AsksInTurn<UISubPopupBase>`. It is blocked until the last was. What the server
/// refuses or leaves unanswered ends it too; whatever else is awaited meanwhile goes first.
template <class Popup> class AsksInTurn : public Popup {
public:
    Ref<SceneObject> BlockObj; // covers what would change the requests

    bool IsAsking() const { return asking.Running(); }

protected:
    /// Sends the next request: 1 when it was sent, and then it has been dealt with.
    virtual int32_t AskNext() = 0;
    virtual bool HasNext() const = 0;
    virtual void AllConfirmed() = 0;

    void AskAll(double pause) {
        if (!HasNext())
            return;
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, BlockObj);
        asking = Component::Run(AskInTurn(pause));
    }
    /// The server has done what was asked last.
    void Confirm() { confirmed = true; }

    // Who overrides this calls it.
    void Hidden() override {
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, BlockObj); // routines end with this, too
        Popup::Hidden();
    }

private:
    static bool IsFree() { return !Network().mWaitForPacketResult; }

    Routine AskInTurn(double pause) {
        for (confirmed = true; confirmed && HasNext();) {
            do
                co_await engine::Seconds(pause);
            while (!IsFree());
            confirmed = false;
            if (AskNext() == 1)
                co_await engine::Until([this] { return confirmed || IsFree(); });
        }
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, BlockObj);
        if (confirmed)
            AllConfirmed();
    }

    engine::RunningRoutine asking;
    bool confirmed = false;
};
