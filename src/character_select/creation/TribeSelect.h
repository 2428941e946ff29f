#pragma once

#include "engine/Engine.h"

#include <array>

class CHARCREATEPanelUI;
class CharPreset;
class TribeInfo;
class TribeUI;

/// The choice of a tribe, with the chosen one's character on the stage. The server closes tribes: each time this
/// shows, it looks which are open and chooses the first.
class TribeSelect : public Component {
public:
    void Initialize() { reset(); }
    /// Takes the character off the stage, too.
    void Reset();
    void SetActive(bool isActive);

    int32_t CurrSelectTribeIndex() const { return currSelectTribeIndex; } // -1 for none
    /// Whose looks a vagabond takes.
    int32_t CurrSelectVagabondTribeIndex() const { return currSelectVagabondTribeIndex; }

    void OnClickJUNGPABtn() { ClickTribe(0); }
    void OnclickSAPABtn() { ClickTribe(1); }
    void OnClickMAGYOBtn() { ClickTribe(2); }
    void OnClickVagabondBtn() { ClickTribe(3); }
    void OnClickVagabondJUNGPABtn() { ChooseLooks(0); }
    void OnClickVagabondSAPABtn() { ChooseLooks(1); }
    void OnClickVagabondMAGYOBtn() { ChooseLooks(2); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void reset();
    void ReadLimits();
    void MarkFirstOpen();
    void MarkButtons(int32_t chosen);
    void ClickTribe(int32_t tribe);
    void setSelectTribeUI(int32_t tribe);
    void MarkLooks(int32_t tribe);
    void ChooseLooks(int32_t tribe);

    Ref<Label> MiddleDescLabel, TribeDescLabel;
    Array<Ref<TribeUI>> TribeBtnUI;
    Ref<TribeInfo> TribeInfoUI;
    Ref<::CharPreset> CharPreset;
    Ref<CHARCREATEPanelUI> OwnerPanel;
    Ref<SceneObject> VagabondTribeSelectObj;
    Array<Ref<SceneObject>> VagabondTribeSelectUI;

    std::array<int32_t, 4> LimitList{}; // by tribe; 0: open, 1: closed
    int32_t tempTribeIndex = 0;
    int32_t currSelectTribeIndex = -1, currSelectVagabondTribeIndex = 0;
};
