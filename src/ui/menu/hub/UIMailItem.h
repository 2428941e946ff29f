#pragma once

#include "engine/Engine.h"

#include <string>

/// A mail as the list shows it.
struct UIMailItemInfo {
    int32_t Index = 0; // its place in the whole mailbox, by which the server knows it
    int32_t SendTime = 0;
    std::string Title;
    int32_t RemainTime = 0; // in minutes
    int32_t ItemIndex = 0;
    std::string ItemName;
    int32_t ItemCount = 0;

    int32_t ReasonNotToReceive() const; // it finds no room; 0 when it does
    bool Fits() const { return ReasonNotToReceive() == 0; }
    /// Asks for what lies in it. False when it was not asked for: without room, which the player is told, or while
    /// something else is awaited.
    bool Receive() const;
};

/// A row of the mailbox.
class UIMailItem : public Component {
public:
    UIMailItemInfo _ItemInfo;
    Ref<Button> ReceiveButton;
    Ref<Label> TitleLabel, ItemNameLabel, RemainTimeLabel, ItemCountLabel;
    Ref<Sprite> ItemSprite, GradeSprite;
    Ref<SceneObject> LockIconObj;

    void SetItemInfo(const UIMailItemInfo& info);
    void UpdateUI();
    void OnClickReceiveButton();

    static void Describe(Description& d);
};
