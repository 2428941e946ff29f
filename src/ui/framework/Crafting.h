#pragma once

#include "core/BroadCastMessenger.h"
#include "core/SELECT_ITEM_DATA.h"
#include "engine/Engine.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/ITEM_FACTOR.h"

#include <vector>

/// What the player wears and carries, as it is now.
std::vector<ITEM_FACTOR> CopyBelongings();
/// Tells, once nothing is awaited any more, what of it is new, more or better since then.
void TellWhatCame(std::vector<ITEM_FACTOR> before);

/// The player is led to another zone, and hears no answer any more: what came of his last request waits.
void KeepUntold();
void TellUntold(); // he has arrived
void ForgetUntold();

/// A screen on which the server makes items better: `class UIJewelMelt : public Crafting<Component>`. From the press
/// until the player has seen what came of it, it is busy: it covers itself, and no other press counts.
///
///     void UIJewelMelt::OnClick_Melt() {
///         if (IsBusy())
///             return;
///         if (const int32_t reason = ReasonNotToMelt())
///             return Refuse(reason);
///         Await(Network().T_ITEM_LEVEL_UP(-1, slot, material, 0, 0, 0));
///     }
///     void UIJewelMelt::Set_Result(int32_t result) { // hears the answer
///         Reveal(&UIJewelMelt::Process_Fail);
///     }
///     void UIJewelMelt::OnClick_CloseResultPop() { EndCraft(); }
///
/// What else ends it is here, so that no answer, nor the lack of one, leaves a screen covered: the server refuses the
/// use of an item, no reply comes, one comes without a result, the screen is hidden. What came of it then is told.
template <class Screen> class Crafting : public Screen {
public:
    bool IsBusy() const { return step != Ready; }
    /// Its own request is out: what is answered now is meant for it.
    bool IsAwaiting() const { return step == Awaiting; }

protected:
    /// Follows a request. One that was not sent changes nothing.
    bool Await(int32_t sent) {
        if (sent == 0)
            return false;
        step = Awaiting;
        before = CopyBelongings();
        if (!Component::Object().Visible()) { // its question has outlived it
            step = Ready;
            TellUnseen();
            return true;
        }
        Component::CancelCalls(&Crafting::EndOverdue);
        Component::CallLater(&Crafting::EndOverdue, S02_NETWORK_OBJECT::LongestWait);
        Cover(true);
        return true;
    }
    /// Shows what came of the request, with a routine of the screen. An answer that it does not await is none.
    template <class Own, class... Parameters, class... Values>
    void Reveal(Routine (Own::*result)(Parameters...), const Values&... values) {
        if (step != Awaiting)
            return;
        step = Revealing;
        revealed = Component::Run(Play((static_cast<Own*>(this)->*result)(values...)));
    }
    /// The player sees what came of it, whatever still plays.
    void MarkSeen() {
        if (step == Revealing)
            step = Revealed;
    }
    /// The player may go on. Whatever still plays ends.
    void EndCraft() {
        revealed.Stop();
        step = Ready;
        Cover(false);
    }
    /// Shows that it is busy, or no longer: dims what cannot be pressed, takes the way out away. May be told twice.
    virtual void Cover(bool isBusy) = 0;
    /// The screen is gone before it has shown what came of the request.
    virtual void TellUnseen() { TellWhatCame(std::move(before)); }

    // Who overrides these calls them.

    void Shown() override {
        BroadCastMessenger::AddListener(BCMsgID::SERVER_NO_REPLY, this, &Crafting::EndUnanswered);
        BroadCastMessenger::AddListener(BCMsgID::UI_USE_INVEN_ITEM, this, &Crafting::OnItemUsed);
    }
    void Hidden() override {
        BroadCastMessenger::RemoveListeners(this);
        if (step == Awaiting || step == Revealing)
            TellUnseen();
        EndCraft();
    }

private:
    enum Step { Ready, Awaiting, Revealing, Revealed };

    Routine Play(Routine result) {
        co_await std::move(result);
        MarkSeen();
    }

    /// While the request is still out, the answer may come.
    void EndOverdue() {
        constexpr float again = 1;
        if (step == Awaiting && Network().CHECK_NETWORK_LOCK_FOR_ITEM())
            Component::CallLater(&Crafting::EndOverdue, again);
        else
            EndUnanswered();
    }
    void EndUnanswered() {
        if (step == Awaiting)
            EndCraft();
    }
    /// What a refused use means for a screen, it may hear right after this.
    void OnItemUsed(int32_t result) {
        if (result != 0 && step == Awaiting)
            Component::CallLater(&Crafting::EndUnanswered, 0);
    }

    Step step = Ready;
    std::vector<ITEM_FACTOR> before; // it asked
    engine::RunningRoutine revealed;
};

/// Plays a clip from its start, and ends with it: at once where there is none.
engine::Routine PlayThrough(Ref<ClipPlayer> player, const char* clip);

/// Whether a slot still holds what was chosen there, of which one keeps a CopyOf. It may have gone, or be another one
/// by now, with other jewels or more experience.
bool IsStillThere(const SELECT_ITEM_DATA& place, const ITEM_FACTOR& chosen);
