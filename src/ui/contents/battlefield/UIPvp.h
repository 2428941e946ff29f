#pragma once

#include "engine/Engine.h"
#include "records/ObjectId.h"

#include <optional>

/// A duel, from the question to its end: with whom, and its banners. A result gives way to the end by itself, and that
/// to nothing.
class UIPvp : public Component {
public:
    Array<Ref<Sprite>> PvpSpr;       // as Layer numbers them
    Array<Ref<Sprite>> CountSpr;     // the number, and what shows with it
    Array<Ref<Sprite>> localTextSpr; // pictures of words, in the player's language

    bool isActiveEndtPvp = false;                     // a result shows
    float pvpEndDelayT = 3, pvpCompleteEndDelayT = 1; // how long the result and the end still show

    std::optional<ObjectId> partner; // who was asked, or has asked

    /// The play screen's; missing outside it.
    static Ref<UIPvp> Instance();

    void Initialize();
    void Reset();
    void SetActiveCount(bool isActive, int32_t count);
    void SetActivateSTART(bool isActive);
    void SetActivateVICTORY(bool isActive);
    void SetActivateLOSE(bool isActive);
    void SetActivateEND(bool isActive);

    static void Describe(Description& d);

private:
    enum Layer : int32_t { Ground, Plate, Border, Victory, Defeat, Start, End, LayerCount };

    void Frame() override;
    void ShowParts(std::initializer_list<Layer> shown);
    void ShowCount(bool isActive, int32_t count);
    void ShowGround(std::string_view sprite);
    void ShowResult(bool isActive, Layer word, const Color& plate);
};
