/*
 * Holds the player's choices as plain numbers, with their defaults, and offers typed access to
 * them. Setters change memory only; the file is written by OptionData. A new option needs a
 * default here and an entry in Fields, otherwise it is lost at the next start.
 */
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

/// What the player has chosen. Flags are 1 for on and 0 for off, as the file has them.
struct Options {
    // The flags are numbers because reading accepts integers only. Their getters take whatever is
    // not 0 as on.
    int32_t EnableShadow = 1;
    int32_t EnableEffect = 1;
    // The file uses this spelling as its key, while the accessors below say EnviromentEffect.
    int32_t EnableEnviroment = 1;
    int32_t BattleHudEffect = 1; // floating battle texts
    int32_t BattleExpEffect = 1; // floating experience texts
    int32_t EnableEffectSound = 1;
    int32_t EnableBgmSound = 1;
    // Both push flags start off, unlike the other flags.
    int32_t EnablePush = 0;
    int32_t EnableNightPush = 0;
    int32_t ReceiveJoinFriendRequest = 1;
    int32_t ReceiveJoinGuildRequest = 1;
    int32_t VisibleGuildFlag = 1;
    int32_t ReceiveJoinPartyRequest = 1;
    int32_t ReceiveJoinRequestEnable = 1;
    // No flag despite its neighbours: it has three values, and its accessors pass the number on.
    int32_t ReceiveJoinWisperRequest = 1; // whispers from 0 everybody, 1 friends and a few more, 2 nobody
    int32_t ReceiveJoinTradeRequest = 1;
    int32_t ReceiveJoinPvpRequest = 1;

    // Automatic hunting

    int32_t OneTargetAttackSkillIndex = 0;
    // 0 stands for no skill, since the setter turns smaller numbers than 2 into it.
    int32_t MultiTargetAttackSkillIndex = 0;
    // Always four places, so a position in the file's array is the index that the accessors take.
    std::array<int32_t, 4> BuffSkillIndex{};
    int32_t AttackPlaneIdx = 0;                       // counted from 1; 0 for none
    int32_t MultiTargetSkillActiveConditionIndex = 0; // counted from 1; 0 for none
    std::array<int32_t, 4> ItemLootingConditionIndex{};

    // Worked out anew for each Options that is made. A file without a usable Language therefore
    // gets the device's language at the time of reading.
    int32_t Language = DefaultLanguage(); // a code of VDLocalization

    // Assigns a fresh Options, so the defaults above apply to every field, the language included.
    // The file keeps the old values until somebody saves.
    void defaultSetting() { *this = {}; }

    bool GetEnableShadow() const { return EnableShadow; }
    // A bool becomes exactly 1 or 0. A 5 from the file counts as on and stays 5 until a setter
    // runs.
    void SetEnableShadow(bool on) { EnableShadow = on; }
    bool GetEnableEffect() const { return EnableEffect; }
    void SetEnableEffect(bool on) { EnableEffect = on; }
    bool GetEnableEnviromentEffect() const { return EnableEnviroment; }
    void SetEnableEnviromentEffect(bool on) { EnableEnviroment = on; }
    bool GetEnableBattleHudEffect() const { return BattleHudEffect; }
    void SetEnableBattleHudEffect(bool on) { BattleHudEffect = on; }
    bool GetEnableBattleExpEffect() const { return BattleExpEffect; }
    void SetEnableBattleExpEffect(bool on) { BattleExpEffect = on; }
    bool GetEnableEffectSound() const { return EnableEffectSound; }
    void SetEnableEffectSound(bool on) { EnableEffectSound = on; }
    bool GetEnableBgmSound() const { return EnableBgmSound; }
    void SetEnableBgmSound(bool on) { EnableBgmSound = on; }
    bool GetEnablePush() const { return EnablePush; }
    void SetEnablePush(bool on) { EnablePush = on; }
    bool GetEnableNightPush() const { return EnableNightPush; }
    void SetEnableNightPush(bool on) { EnableNightPush = on; }
    bool GetEnableJoinFriendRequest() const { return ReceiveJoinFriendRequest; }
    void SetEnableJoinFriendRequest(bool on) { ReceiveJoinFriendRequest = on; }
    bool GetEnableJoinGuildRequest() const { return ReceiveJoinGuildRequest; }
    void SetEnableJoinGuildRequest(bool on) { ReceiveJoinGuildRequest = on; }
    bool GetEnableGuildFlagVisible() const { return VisibleGuildFlag; }
    void SetEnableGuildFlagVisible(bool on) { VisibleGuildFlag = on; }
    bool GetEnableJoinPartyRequest() const { return ReceiveJoinPartyRequest; }
    void SetEnableJoinPartyRequest(bool on) { ReceiveJoinPartyRequest = on; }
    bool GetEnableJoinRequest() const { return ReceiveJoinRequestEnable; }
    void SetEnableJoinRequest(bool on) { ReceiveJoinRequestEnable = on; }
    bool GetEnableTradeRequest() const { return ReceiveJoinTradeRequest; }
    void SetEnableTradeRequest(bool on) { ReceiveJoinTradeRequest = on; }
    bool GetEnablePvpRequest() const { return ReceiveJoinPvpRequest; }
    void SetEnablePvpRequest(bool on) { ReceiveJoinPvpRequest = on; }

    int32_t GetEnableWisperRequest() const { return ReceiveJoinWisperRequest; }
    // Takes a choice from 0 to 2 and stores it unchecked. Passing it through a bool would turn 2,
    // nobody, into 1.
    void SetEnableWisperRequest(int32_t choice) { ReceiveJoinWisperRequest = choice; }

    // The first skill that can be chosen is 2.
    int32_t GetOneTargetSkillIndex() const { return OneTargetAttackSkillIndex; }
    // 1, 0 and negative numbers all become 0, while 2 stays 2. FromJson writes the field directly,
    // so a 1 in the file passes unchanged.
    void SetOneTargetSkillIndex(int32_t skill) { OneTargetAttackSkillIndex = skill < 2 ? 0 : skill; }
    int32_t GetMultiTargetSkillIndex() const { return MultiTargetAttackSkillIndex; }
    // The same lower limit as for the single target.
    void SetMultiTargetSkillIndex(int32_t skill) { MultiTargetAttackSkillIndex = skill < 2 ? 0 : skill; }

    // An index that does not exist gives -1 and takes nothing.
    int32_t GetBuffSkillIndexs(int32_t index) const { return Item(BuffSkillIndex, index); }
    // Only the index is checked. The skill is stored as given, without the lower limit of 2 used
    // above.
    void SetBuffSkillIndexs(int32_t index, int32_t skill) { SetItem(BuffSkillIndex, index, skill); }
    int32_t GetItemLootingCondition(int32_t index) const { return Item(ItemLootingConditionIndex, index); }
    // Valid indexes are 0 to 3; with 4 the call has no effect and reports nothing.
    void SetItemLootingConditionIndex(int32_t index, int32_t condition) {
        SetItem(ItemLootingConditionIndex, index, condition);
    }

    int32_t GetAttackPlaneIdx() const { return AttackPlaneIdx; }
    // Stored unchecked and counted from 1, so whoever uses it as an array index must handle 0 and
    // subtract 1.
    void SetAttackPlaneIdx(int32_t plan) { AttackPlaneIdx = plan; }
    int32_t GetMultiTargetSkillActiveConditionIndex() const { return MultiTargetSkillActiveConditionIndex; }
    // Counted from 1 as well, with 0 switching the condition off.
    void SetMultiTargetSkillActiveConditionIndex(int32_t condition) {
        MultiTargetSkillActiveConditionIndex = condition;
    }

    int32_t GetLangugae() const { return Language; }
    // Does not ask VDLocalization whether it has the language; only the default is checked that
    // way.
    void SetLanguage(int32_t code) { Language = code; }

    /// One JSON object with every field in the order above.
    std::string ToJson() const;
    /// A value that is missing or of no use keeps its default. Throws Failure when the text is no JSON object.
    static Options FromJson(std::string_view text);

private:
    using Four = std::array<int32_t, 4>;

    /// The device's, if there are texts in it.
    static int32_t DefaultLanguage();
    // As an unsigned number -1 becomes 4294967295, so one comparison rejects negative indexes and
    // those past the end.
    static int32_t Item(const Four& list, int32_t index) { return uint32_t(index) < list.size() ? list[index] : -1; }
    static void SetItem(Four& list, int32_t index, int32_t value) {
        // The same test as in Item, so whatever can be read can be written.
        if (uint32_t(index) < list.size())
            list[index] = value;
    }
    // Defined in Options.cpp, where both of its users are; other sources cannot instantiate it.
    template <class Visit, class Self> static void Fields(Visit&& visit, Self& self);
};
