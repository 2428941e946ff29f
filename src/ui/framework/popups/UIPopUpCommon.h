#pragma once

#include "engine/scene/Callback.h"
#include "ui/framework/popups/UIPopUpBase.h"

class UICommonGauge;

/// What the box asks in SetActiveQAPopup.
enum class QA_POPUP_TYPE : int32_t {
    NONE = -1,
    REGIST_ITEM,
    PARTY_BAN,
    PARTY_LEAVE,
    SELL_ITEM,
    MOVE_CHARACTER_SELECT,
    VERSION_INFO_ERROR,
    LOG_OUT,
    TRIBE_WAR,
    SELL_IMPROVE_ITEM,
    CONSUME_PET_SIN,
    CONSUME_PET_HAS_EXP,
    CONSUME_PET_SIN_HAS_EXP,
    MEMBERSHIP_CANCEL,
    MEMBERSHIP_RESTORE,
    MEMBERSHIP_DELETED,
    ENTER_DUNGEON = 100,
    CHANGE_LANGUAGE = 200,
};

/// What it asks in SetActiveGuildCommonPopup.
enum class GUILD_POPUP_TYPE : int32_t {
    NONE,
    GUILD_LEAVE,
    EXPANSION_GUILD,
    GUILD_MEMBER_BAN,
    WAR_SURRENDER,
    WAR_DECLARE,
    EXPANSION_GUILD_SHOP,
    DELEGATION_MASTER,
    DELEGATION_MASTER_CANCEL,
    SET_SUB_MASTER,
    SET_SUB_MASTER_CANCEL,
    DESTRUCTION_ALLIANCE,
    SIEGE_BIDDING_GIVE_UP,
};

/// The message box of a scene: a title, a text, a line below, one or two buttons, and a gauge for the time in
/// which another player may answer. Ask for it through UIController, which makes it, fills it again for the
/// next question, and destroys it.
///
/// Its buttons run the caller's actions, and those clear it; it closes by itself only when the caller has gone. An
/// action that a form is not given stays as the form before left it.
class UIPopUpCommon : public UIPopUpBase {
public:
    Ref<Label> LBCenterMsg, LBBottomMsg, LBItemName;
    Ref<Sprite> USIcon;
    Ref<SceneObject> BtnRoot, CancelBtn, OKBtn, CommonObj, IconObj;
    Ref<SceneObject> dark; // lies over all that is behind the box
    Ref<UICommonGauge> Guage;
    Callback confirmCallback, cancelCallback;

    // Any text

    void SetActiveConfrimPopup(const std::string& titleStr, const std::string& subString,
                               const std::string& bottomString, const Callback& confirm, const Callback& cancel);
    void SetActive_ConfirmPopup(const std::string& title, const std::string& centerMsg, const std::string& bottomMsg,
                                const Callback& confirm, const Callback& cancel);
    void SetActiveOneButtonPopup(const std::string& title, const std::string& centerMsg, const std::string& bottomMsg,
                                 const Callback& confirm);
    /// Has a button for each action given.
    void OpenCommonPopup(const std::string& title, const std::string& msg, const Color& msgColor,
                         const Callback& onConfirm, const Callback& onCancel);
    void SetActive_EventExchangePopup(const std::string& Msg, const Callback& confirm, const Callback& cancel);

    // Questions. A type that a form does not know keeps the present texts, or shows nothing.

    void SetActiveQAPopup(QA_POPUP_TYPE type, const std::string& targetAvatarName, const Callback& confirm,
                          const Callback& cancel);
    void SetActiveGuildCommonPopup(GUILD_POPUP_TYPE type, const std::string& name, const Callback& confirm,
                                   const Callback& cancel);
    void SetActiveCommonPopup(int32_t type, const std::string& name, const Callback& confirm, const Callback& cancel);
    void SetActiveOutLawPopup(int32_t type, const Callback& confirm, const Callback& cancel);
    void SetActiveCHARDeletePopup(const Callback& confirm, const Callback& cancel);
    void SetActiveSelectLeaderCharacterPopup(const Callback& confirm, const Callback& cancel);
    void SetActiveServerTransferPopup(const Callback& confirm, const Callback& cancel);
    void SetActiveRestartPopup(const Callback& confirm);
    void setActiveSoulAnimalTrainerPopup(int32_t popupType, int32_t costGold, const Callback& confirm,
                                         const Callback& cancel);

    // Between two players: 0 a duel, 1 trade, 2 friendship, 3 a party, 4 the guild master's summons

    static constexpr int32_t GuildSummons = 4;
    void SetActiveCommunityRequestPopup(int32_t type, const std::string& targetAvatarName, const Callback& confirm,
                                        const Callback& cancel);
    /// The request has gone out: from now on it can only be cancelled, and is after 10 seconds.
    void SetChagneRequestPopupState(int32_t type);
    /// Without an answer all but a party's invitation are cancelled after 10 seconds.
    void SetActiveCommunityResponsePopup(int32_t type, const std::string& requesterAvatarName, const Callback& confirm,
                                         const Callback& cancel);

    // News without buttons

    void SetActiveRaidKickPopup();
    void SetActiveDeadCommonPopup(int32_t type, int32_t Cnt);

    // Purchases (ui/economy/store/PurchaseForms.cpp). Results also ask for the mail, which brings what was bought.

    void SetActiveBuyGoldMoneyPopup(int32_t buyShopItemIndex, const Callback& confirm, const Callback& cancel);
    void SetActiveGuerillaBuyGoldMoneyPopup(int32_t buyShopItemIndex, const Callback& confirm, const Callback& cancel);
    void SetActiveResultBuyGoldMoneyPopup(int32_t shopIndex, int32_t resultType, int32_t sortType,
                                          const Callback& confirm);
    void SetActiveResultGuerillaBuyGoldMoneyPopup(int32_t shopIndex, int32_t resultType, int32_t sortType,
                                                  const Callback& confirm);
    void SetActiveFailBuyGoldMoneyPopup(int32_t failureReason, const Callback& confirm);
    void SetActiveFailGuerillaBuyGoldMoneyPopup(int32_t failureReason, const Callback& confirm);

    /// The question before a purchase, and the number of its title.
    static std::string get_TitleMsg(int32_t buyShopItemIndex, int32_t& titleIndex);
    static std::string get_GuerillaTitleMsg(int32_t buyShopItemIndex, int32_t& titleIndex);
    static int32_t Get_ShopProductAmount(int32_t shopIndex); // -1 for an unknown product
    static int32_t Get_GuerillaShopProductAmount(int32_t shopIndex);
    // What a good end says. The makers' statistics learn of the first gold that anybody buys here.
    static std::string get_GoldBuyFinishPopup(int32_t sortType, int32_t shopIndex, int32_t productAmount);
    static std::string get_GuerillaGoldBuyFinishPopup(int32_t sortType, int32_t productAmount);

    // The texts of some forms

    static std::string getRequestTitleMessagebyType(int32_t type);
    static std::string getRequestCenterMessagebyType(int32_t type, const std::string& targetAvatarName);
    static std::string getResponseTitleMessagebyType(int32_t type);
    static std::string getResponseCenterMessagebyType(int32_t type, const std::string& requesterAvatarName);
    static std::string getSoulAnimalTitleString(int32_t popupType);
    static std::string getSoulAnimalCenterString(int32_t popupType, int32_t costGold);

    // What the forms are made of

    static constexpr int32_t BTN_TYPE_TWO_BTN = 2, BTN_TYPE_CANCEL_ONLY = 3, BTN_TYPE_CONFIRM_ONLY = 4;

    void setTitleMsg(const std::string& titleMessage);
    void setCenterMsg(const std::string& contentMessage, const Color& textColor);
    void setBottomMsg(const std::string& bottomMessage);
    void setActiveBtnRoot(bool isActive);
    void setBtnEnable(bool isActive, int32_t type);
    void setActive(bool isActive);

    void OnClickOK() { Answer(confirmCallback); }
    void OnClickCancel() { Answer(cancelCallback); }
    void OnFinishGauge();

    static void Describe(Description& d);

private:
    /// What the box shows at one time.
    struct Form {
        std::string title, center, bottom;
        Color color; // of the text in the centre
        int32_t buttons = BTN_TYPE_TWO_BTN;
    };

    void Ask(const Form& form, const Callback& confirm, const Callback& cancel);
    void Tell(const Form& form); // without buttons
    // What Ask does, one after the other
    void Prepare(const Callback& confirm, const Callback& cancel);
    void Show(const Form& form);

    void KeepActions(const Callback& confirm, const Callback& cancel);
    static void Answer(const Callback& action);
    void StartGauge();
    void AskToBuy(int32_t title, const std::string& question, const Callback& confirm, const Callback& cancel);
    void TellOfPurchase(const std::string& title, const std::string& end, const Callback& confirm);
    static Form GuildExpansion(const std::string& name);
    static Form GuildShopExpansion();
};
