/*
 * Declares the success card and its row type. A caller either hands over the stat lists through
 * SetOptionUI, or calls Tell directly with changes it has already put into words.
 */
#pragma once

#include "ui/character/upgrade/AttemptResult.h"

#include <span>
#include <string>

class UIEnhanceEquipInfos;

/// One stat, before and after.
struct SuccessOpstionset {
    Ref<SceneObject> root;
    Ref<Label> nameLabel, beforeLabel, afterLabel;

    void SetActive(bool isActive) const;

    static void Describe(Description& d);
};

/// The reinforced item, and what it has gained.
class UIEnhanceSuccessEffect : public AttemptResult {
public:
    // From the layout

    Ref<Label> levelBeforeLabel, levelafterLabel;
    Ref<Sprite> successImgSprit;
    Ref<Grid> grid;
    // Its length limits how many changes one card can tell.
    Array<SuccessOpstionset> listOptionset;

    void SetOptionUI(const UIEnhanceEquipInfos& infos, int32_t slotType, int32_t beforeIndex, int32_t afterIndex);

    struct Change {
        std::string name, before, after;
    };
    // The changes are only read during the call; the card keeps no reference to them.
    void Tell(int32_t item, const std::string& before, const std::string& after, std::span<const Change> changes);

    static void Describe(Description& d);
};
