#pragma once

#include "core/PCallback.h"
#include "engine/Engine.h"

#include <string>
#include <string_view>
#include <vector>

/// What the action buttons call, without knowing who acts: the play scene registers its handlers at every zone
/// entry. A command runs the first handler whose name contains the command's word, so their order counts:
/// BUFFSKILL is also part of On_ACTIVE_HIGH_BUFFSKILL. A handler's failure is logged.
class InputManager : public engine::Tracked {
public:
    /// The buttons call the latest one from now on.
    InputManager();
    /// Missing before the first zone entry.
    static Ref<InputManager> Instance();

    template <class... Values> struct Handler {
        std::string name;
        PCallback<Values...> act;
    };

    bool IsPressAuto = false; // the button for automatic combat has been held: its release switches nothing

    void RESERVE_NORMAL_ATK(const Handler<>& handler) { Add(handler); }
    void RESERVE_SKILL_SLOT(const Handler<int32_t>& handler) { Add(handler); }
    void RESERVE_LJUMP(const Handler<>& handler) { Add(handler); }
    void RESERVE_SJUMP(const Handler<>& handler) { Add(handler); }
    void RESERVE_AIRJUMP(const Handler<>& handler) { Add(handler); }
    void RESERVE_DICE(const Handler<>& handler) { Add(handler); }
    void RESERVE_PICKUP(const Handler<>& handler) { Add(handler); }
    void RESERVE_GREET(const Handler<>& handler) { Add(handler); }
    void RESERVE_CHARGESIGN(const Handler<>& handler) { Add(handler); }
    void RESERVE_CHEER(const Handler<>& handler) { Add(handler); }
    void RESERVE_SITDOWN(const Handler<>& handler) { Add(handler); }
    void RESERVE_DRINK(const Handler<>& handler) { Add(handler); }
    void RESERVE_AUTOCOMBAT(const Handler<>& handler) { Add(handler); }
    void RESERVE_BUFFSKILL(const Handler<>& handler) { Add(handler); }
    void RESERVE_HIGH_BUFFSKILL(const Handler<>& handler) { Add(handler); }
    void RESERVE_CHARGINGSKILL(const Handler<>& handler) { Add(handler); }

    void ACT_NORMAL_ATK() { Act("NORMAL"); }
    void ACT_SKILL(int32_t skillIndex);
    void ACT_LJUMP() { Act("LJUMP"); }
    void ACT_SJUMP() { Act("SJUMP"); }
    void ACT_DICE() { Act("DICE"); }
    void ACT_PICKUP() { Act("PICKUP"); }
    void ACT_GREET() { Act("GREET"); }
    void ACT_CHARGE_SIGN() { Act("CHARGESIGN"); }
    void ACT_CHEER() { Act("CHEER"); }
    void ACT_SITDOWN() { Act("SITDOWN"); }
    void ACT_DRINK() { Act("DRINK"); }
    void ACT_AUTOCOMBAT() { Act("AUTOCOMBAT"); }
    void ACT_BUFFSKILL() { Act("BUFFSKILL"); }
    void ACT_HIGH_BUFFSKILL() { Act("HIGH_BUFFSKILL"); }
    void ACT_CHARGINGSKILL() { Act("CHARGINGSKILL"); }
    void ACT_GETUP() {}

private:
    struct Entry {
        std::string name;
        Listener act;
    };

    void Add(const Entry& entry);
    template <class... Values> void Add(const Handler<Values...>& handler) { Add(Entry{handler.name, handler.act}); }
    void Act(std::string_view word) const;

    std::vector<Entry> OnACT;
};
