/*
 * Declares the component that sets an item's stats beside those of a better one. A caller picks
 * the pair through one of the two setters, which replace both lists of stats and refill the rows;
 * other displays can then read the same lists through the getters.
 */
#pragma once

#include "core/VDStringTable.h"
#include "engine/Engine.h"

#include <utility>
#include <vector>

struct ITEM_DATA;

/// What an item can do now, beside what it could do once it is better.
class UIEnhanceEquipInfos : public Component {
public:
    /// Each is the text that names it.
    enum class E_STAT : int32_t {
        // The numbers serve twice: ShowRows looks up a row's name with them, and ValueText picks a
        // format by their range.
        AttackPower = 100150_text,
        DefensePower = 100151_text,
        Vitality = 100142_text,
        Ki = 100143_text,
        Strength = 100144_text,
        Wisdom = 100145_text,
        Stamina = 100102_text,
        Mana = 100103_text,
        AttackSucess = 100124_text,
        AttackBlock = 100152_text,
        ElementAttackPower = 100153_text,
        ElementDefensePower = 100154_text,
        Critical = 100155_text,
        StunIncrease = 12380_text,
        StunDecrease = 12381_text,
        CriticalDecrease = 12382_text,
        CriticalDamageIncrease = 12383_text,
        CriticalDamageDecrease = 12384_text,
        DamageIncrease = 12385_text,
        DamageDecrease = 12386_text,
        ElementIncrease = 12387_text,
        MoveSpeed = 12099_text,
    };
    using Stats = std::vector<std::pair<E_STAT, float>>; // in the order in which they show

    // One row of a column. Its methods are const because they change the objects it refers to, not
    // the references.
    struct BaseOptionset {
        Ref<SceneObject> root;
        Ref<Label> label, value;

        void SetActive(bool isActive) const;
        void SetText(const std::string& name, const std::string& value) const;
        void SetText(const std::string& name, const std::string& value, int32_t nameWidth) const;

        static void Describe(Description& d);
    };

    // From the layout

    Ref<Label> itemNameLabel, afterNameLabel;
    Array<BaseOptionset> beforeOptions, afterOptions;

    // Refers to the member itself, so the contents change with the next comparison.
    const Stats& GetBeforeOptionDatas() const { return beforeOptionDatas; }
    const Stats& GetAfterOptionDatas() const { return afterOptionDatas; }

    void SetOptions(int32_t itemIndex); // against the next of its line
    void SetComposeOptions(int32_t itemIndex, int32_t successIndex);

    static void Describe(Description& d);

private:
    // The title is the number of a text, unlike the two item indices before it.
    void Compare(int32_t item, int32_t better, int32_t title);

    Stats beforeOptionDatas, afterOptionDatas;
};
