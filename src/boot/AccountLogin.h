/*
 * Declares a component that takes an account from two text fields and signs in through a routine,
 * with one shared method for refusals.
 */
#pragma once

#include "engine/Engine.h"

/// Signs in with an id and a password.
class AccountLogin : public Component {
public:
    void Initialize();
    void SetActive(bool isActive);

    static void Describe(Description& d);

private:
    void OnClickAccountLogin();
    Routine SignIn(std::string id, std::string password);
    void setBGSprite();
    void Refuse(const std::string& message);

    Ref<Sprite> logoSprite;
    Ref<TextInput> IdInput, PwInput;
    Ref<Sprite> IDBG, PWBG, LOGINBG;
};
