#pragma once

#include "engine/Engine.h"

/// One of the languages that the player can choose. The game then starts again at his characters, in that language.
class UILanguageCheckBox : public Component {
public:
    // From the layout

    Ref<engine::Label> Label; // the language's own name for itself
    Ref<SceneObject> CheckObj;
    int32_t Lang = 0; // a code of VDLocalization

    bool IsChecked = false;

    void UpdateUI(int32_t lang);

    void OnClickChangeLanguageTW() { Ask(41); }
    void OnClickChangeLanguageKR() { Ask(23); }
    void OnClickChangeLanguageEN() { Ask(10); }
    void OnClickChangeLanguageRUS() { Ask(30); }
    void OnClickChangeLanguageTUR() { Ask(37); }
    void ChangeLanguage(int32_t lang);
    void ChangeLanguageCancel();

    static void Describe(Description& d);

private:
    void Ask(int32_t lang);
};
