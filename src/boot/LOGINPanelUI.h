#pragma once

#include "ui/framework/UIObj.h"

class AccountLogin;
class PlatformLogin;

/// The title's first step: the player signs in, and the servers are asked for.
class LOGINPanelUI : public UIObj {
public:
    // Where the form's entries are stored: the id among the settings, the password with the credentials
    static constexpr const char* StoredId = "mI_ID";
    static constexpr const char* StoredPassword = "mI_PASSWORDID";
    static constexpr const char* StoredGuest = "GuestID"; // what a guest is known by, among the settings

    void Initialize(int32_t depth) override;

    enum Step { AskForServers, ShowForm };
    void ChangeStep(int32_t nextStep);
    /// Remembers what was entered; an empty value leaves the former one.
    void SetAccountData(const std::string& id, const std::string& pw);

    /// Why the list of servers did not come.
    static std::string NET_ErrorMessage(int32_t resultIndex);

    static void Describe(Description& d);

private:
    Routine CoLogin();
    void onCallbackConfirmUpdateOk();

    Ref<AccountLogin> TestLoginRoot;
    Ref<PlatformLogin> LoginRoot;
    std::string ID, PW;
};
