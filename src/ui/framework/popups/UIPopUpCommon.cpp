/*
 * Fills one message box, again and again, with what the game has to ask or tell. Most forms look
 * up text numbers in a table by type, or build the texts, and hand a Form to Ask, which turns the
 * gauge off, keeps the caller's actions and then fills and shows the widgets. A press on a button
 * or the end of the gauge leads to Answer, which runs the kept action, or clears the popup if the
 * action's owner has gone. The widgets and actions carry over from one question to the next, so
 * StartGauge has to come after Ask, and Tell hides the buttons after it.
 */
#include "ui/framework/popups/UIPopUpCommon.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/TribeZones.h"
#include "ui/framework/Money.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/QuestionsOfOthers.h"
#include "ui/framework/popups/UICommonGauge.h"

using namespace engine;
using namespace Colours;

DESCRIBE(UIPopUpCommon, UIPopUpBase, LBCenterMsg, LBBottomMsg, LBItemName, USIcon, BtnRoot, CancelBtn, OKBtn, CommonObj,
         IconObj, dark, Guage, OnClickOK, OnClickCancel);

namespace {

// StartGauge uses it for the one who asks and the one who answers alike. The gauge draws up to 10
// seconds on a bar of 10, so at this value the bar starts full.
constexpr float SecondsToAnswer = 10;

constexpr int32_t TwoButtons = UIPopUpCommon::BTN_TYPE_TWO_BTN, ConfirmOnly = UIPopUpCommon::BTN_TYPE_CONFIRM_ONLY,
                  CancelOnly = UIPopUpCommon::BTN_TYPE_CANCEL_ONLY;

/// Texts by number; 0 is an empty one.
template <class Type> struct Question {
    // The key that FindType compares; a row's place in its table means nothing.
    Type type;
    int32_t title, center, bottom = 0;
    // A row that gives a colour must also give the bottom text, if only as 0, since the values are
    // set by position.
    Color color;
    int32_t buttons = TwoButtons;
};

using QA = QA_POPUP_TYPE;
// The enum jumps to 100 and 200, so a type cannot serve as an index here. A type without a row,
// such as NONE, takes the second path of SetActiveQAPopup. For LOG_OUT the text in the centre
// comes from LogOutText, not from its row.
constexpr Question<QA> Questions[] = {
    {QA::REGIST_ITEM, 100480_text, 100481_text, 100482_text},
    {QA::PARTY_BAN, 10948_text, 10949_text, 0, Yellow},
    {QA::PARTY_LEAVE, 10950_text, 10951_text, 0, Yellow},
    {QA::SELL_ITEM, 10952_text, 10953_text, 0, Yellow},
    {QA::MOVE_CHARACTER_SELECT, 10954_text, 10955_text, 0, Yellow},
    {QA::VERSION_INFO_ERROR, 10956_text, 10957_text, 0, Yellow, ConfirmOnly},
    {QA::LOG_OUT, 10958_text, 10959_text, 0, Yellow},
    {QA::TRIBE_WAR, 10960_text, 10961_text, 0, Yellow},
    {QA::SELL_IMPROVE_ITEM, 10952_text, 10962_text, 0, Yellow},
    {QA::CONSUME_PET_SIN, 12008_text, 12009_text},
    {QA::CONSUME_PET_HAS_EXP, 12008_text, 12086_text},
    {QA::CONSUME_PET_SIN_HAS_EXP, 12008_text, 12087_text},
    {QA::MEMBERSHIP_CANCEL, 12623_text, 12624_text, 0, Yellow},
    {QA::MEMBERSHIP_RESTORE, 12642_text, 12643_text, 0, Yellow},
    {QA::MEMBERSHIP_DELETED, 12645_text, 12646_text, 0, Yellow, ConfirmOnly},
    {QA::ENTER_DUNGEON, 10963_text, 100569_text, 0, Yellow},
    {QA::CHANGE_LANGUAGE, 12029_text, 12019_text},
};

using Guild = GUILD_POPUP_TYPE;
// The two expansion types have no row, because their texts depend on prices; GuildExpansion and
// GuildShopExpansion build them. SetActiveGuildCommonPopup passes on only the texts, so a colour
// or a button type set in a row here would have no effect.
constexpr Question<Guild> GuildQuestions[] = {
    {Guild::GUILD_LEAVE, 10965_text, 10966_text, 10967_text}, {Guild::GUILD_MEMBER_BAN, 10972_text, 10973_text},
    {Guild::WAR_SURRENDER, 10974_text, 10975_text},           {Guild::WAR_DECLARE, 10976_text, 10977_text, 10978_text},
    {Guild::DELEGATION_MASTER, 10983_text, 10984_text},       {Guild::DELEGATION_MASTER_CANCEL, 10985_text, 10986_text},
    {Guild::SET_SUB_MASTER, 10987_text, 10988_text},          {Guild::SET_SUB_MASTER_CANCEL, 10989_text, 10990_text},
    {Guild::DESTRUCTION_ALLIANCE, 10991_text, 10992_text},    {Guild::SIEGE_BIDDING_GIVE_UP, 10993_text, 10994_text},
};

// SetActiveCommonPopup takes the texts and the colour from here but not the button type, so these
// questions have two buttons.
constexpr Question<int32_t> CommonQuestions[] = {
    {1, 10996_text, 10997_text},
    {2, 10517_text, 12032_text},
    {3, 12089_text, 12068_text, 0, Yellow},
};

/// What the soul animals' trainer asks. A price, if there is one, stands between the first two texts.
struct TrainerQuestion {
    int32_t type;
    // An afterPrice of 0 marks a question without a price: the centre text then stands alone, and
    // the end is not used.
    int32_t title, center, afterPrice = 0, end = 0;
};
constexpr TrainerQuestion TrainerQuestions[] = {
    {0, 100600_text, 100601_text, 100602_text, 11054_text},
    {1, 100603_text, 100604_text, 100605_text, 11055_text},
    {2, 100610_text, 100611_text},
    {3, 100640_text, 100641_text},
    {4, 12221_text, 12222_text},
};
// For a type without a row: a title of its own over the texts of type 0, price included. Its -1 is
// not searched for, as this row is only handed out as the fallback.
constexpr TrainerQuestion OtherTrainerQuestion{-1, 11053_text, 100601_text, 100602_text, 11054_text};

/// What one player asks another: the box of the one who asks, and of the one who answers.
struct Community {
    // The callers' number for the kind of question; the same number picks the texts on both sides.
    int32_t type;
    int32_t requestTitle, requestCenter, responseTitle, responseCenter;
    bool runsOut = true; // without an answer
};
// Type 4 has no texts for the one who asks, so its request title and centre come out empty. Type 3
// is the one row that waits without a limit.
constexpr Community Communities[] = {
    {0, 11056_text, 11065_text, 11060_text, 11069_text},
    {1, 11057_text, 11066_text, 11061_text, 11070_text},
    {2, 11058_text, 11067_text, 11062_text, 11071_text},
    {3, 11059_text, 11068_text, 11063_text, 11072_text, false},
    {4, 0, 0, 11064_text, 11073_text},
};
// For an unknown type: its zeros become empty texts, and its false keeps the gauge from starting.
constexpr Community NoCommunity{-1, 0, 0, 0, 0, false};

/// The row of a type; null when there is none.
template <class Table, class Type> auto* FindType(const Table& table, Type type) {
    // The first match wins, so a second row with the same type would not be reached. The pointer
    // leads into the table itself, which must outlive its use; the tables here are constants of
    // the file.
    auto found = std::ranges::find_if(table, [&](const auto& row) { return row.type == type; });
    return found == std::end(table) ? nullptr : &*found;
}
// The result may refer to `otherwise` itself, so that has to be a lasting object such as
// NoCommunity; a temporary would be gone before the caller reads it.
template <class Table, class Row> const Row& FindType(const Table& table, int32_t type, const Row& otherwise) {
    const Row* found = FindType(table, type);
    return found ? *found : otherwise;
}

const Community& CommunityOf(int32_t type) {
    return FindType(Communities, type, NoCommunity);
}

// Turns the tables' 0 into an empty string without asking the string table; the values fill the
// places in the text.
template <class... Values> std::string Text(int32_t id, const Values&... values) {
    return id ? VDStringTable::Get(id, values...) : "";
}

// Guests and accounts of Apple and Facebook are each asked in words of their own; other logins get
// the text that also stands in the table's LOG_OUT row.
int32_t LogOutText(E_LOGIN_TYPE login) {
    switch (login) {
    case E_LOGIN_TYPE::E_GUEST:
        return 12037_text;
    case E_LOGIN_TYPE::E_APPLE:
        return 12036_text;
    case E_LOGIN_TYPE::E_FACEBOOK:
        return 12038_text;
    default:
        return 10959_text;
    }
}

/// The day on which the account was given up; the server names the end of the two weeks of grace.
DateTime DeletionDate() {
    // Counts in Unix seconds. The country's offset, in hours, is added so that the player's own
    // calendar day comes out: if the grace ends on the 20th at 22:00 UTC and the offset is 9,
    // going back 14 days gives the 6th at 22:00, and the shift makes it the 7th at 07:00.
    const int32_t end = Network().mG_MEMBER_INFO_FOR_PACKET.mBlockInfo;
    return DateTime::FromUnix(end) - TimeSpan::Days(14) + TimeSpan::Seconds(UtilitySetting::GetGMTByCountry() * 3600);
}

// Most texts take the name as a value. For PARTY_LEAVE and TRIBE_WAR it is put in front of the
// text instead, with a space only for the first; LOG_OUT and MEMBERSHIP_RESTORE do not use it.
std::string CenterOf(const Question<QA>& question, const std::string& name) {
    switch (question.type) {
    case QA::PARTY_LEAVE:
        return name + " " + Text(question.center);
    case QA::TRIBE_WAR:
        return name + Text(question.center);
    case QA::LOG_OUT:
        return Text(LogOutText(Global().mLoginType));
    case QA::MEMBERSHIP_RESTORE: {
        const DateTime date = DeletionDate();
        return VDStringTable::Get(question.center, date.Year(), date.Month(), date.Day());
    }
    default:
        return Text(question.center, name);
    }
}

} // namespace

// The parts of the box

void UIPopUpCommon::setTitleMsg(const std::string& titleMessage) {
    UtilitySetting::SET_LABEL(LBTitle, titleMessage);
}

void UIPopUpCommon::setCenterMsg(const std::string& contentMessage, const Color& textColor) {
    UtilitySetting::SET_LABEL(LBCenterMsg, contentMessage, textColor);
}

void UIPopUpCommon::setBottomMsg(const std::string& bottomMessage) {
    UtilitySetting::SET_LABEL(LBBottomMsg, bottomMessage);
}

// Tell switches the root off, so Show has to switch it on again for the next question, whatever
// setBtnEnable does to the single buttons.
void UIPopUpCommon::setActiveBtnRoot(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, BtnRoot);
}

// Two buttons stand at x = -100 and x = 100, and a single one moves to 0. With isActive false the
// buttons of the type are hidden but still placed; a button that the type does not use keeps its
// old position.
void UIPopUpCommon::setBtnEnable(bool isActive, int32_t type) {
    const auto place = [&](const Ref<SceneObject>& button, bool used, float x) {
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(used && isActive, button);
        if (button && used)
            button->SetPosition({x, -225, 0});
    };
    place(CancelBtn, type == TwoButtons || type == CancelOnly, type == TwoButtons ? -100 : 0);
    // Tests only against CancelOnly, so an unknown type ends up like ConfirmOnly, with OK alone in
    // the middle.
    place(OKBtn, type != CancelOnly, type == TwoButtons ? 100 : 0);
}

void UIPopUpCommon::setActive(bool isActive) {
    Object().SetActive(isActive);
}

// Passing {} does not clear an action. SetActiveOneButtonPopup, for one, leaves the earlier cancel
// action in place behind a hidden button.
void UIPopUpCommon::KeepActions(const Callback& confirm, const Callback& cancel) {
    if (confirm)
        confirmCallback = confirm;
    if (cancel)
        cancelCallback = cancel;
}

// Closing the box is the action's own job; when its owner has gone nobody would do it, so the
// popup is cleared here. The function is static and does nothing after the action, which may well
// clear the box.
void UIPopUpCommon::Answer(const Callback& action) {
    if (action.HasLostOwner())
        UIController::Instance()->ClearPopup();
    else
        action();
}

// Differs from a press on cancel only in the call to Miss, which comes before the action.
void UIPopUpCommon::OnFinishGauge() {
    QuestionsOfOthers::Miss();
    Answer(cancelCallback);
}

// Writes every part that a Form holds, the empty ones too, so that no text or button of the
// question before shows through. It touches neither the actions nor the gauge.
void UIPopUpCommon::Show(const Form& form) {
    setActiveBtnRoot(true);
    setTitleMsg(form.title);
    setCenterMsg(form.center, form.color);
    setBottomMsg(form.bottom);
    setBtnEnable(true, form.buttons);
    // Last, so that the box appears with its new content already in place.
    setActive(true);
}

// The gauge goes off first, so that time left from the question before does not run on under the
// new one. Forms that do not know their type call this alone and leave the texts as they are.
void UIPopUpCommon::Prepare(const Callback& confirm, const Callback& cancel) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Guage);
    KeepActions(confirm, cancel);
}

void UIPopUpCommon::Ask(const Form& form, const Callback& confirm, const Callback& cancel) {
    Prepare(confirm, cancel);
    Show(form);
}

// Ask shows the two buttons that a Form has by default, so they are hidden after it; the other way
// round they would come back. The actions of the question before stay kept, since both given here
// are empty.
void UIPopUpCommon::Tell(const Form& form) {
    Ask(form, {}, {});
    setActiveBtnRoot(false);
    setBtnEnable(false, TwoButtons);
}

void UIPopUpCommon::StartGauge() {
    if (!Guage)
        return;
    // Set before the count starts, because the gauge turns to its owner when the time is up.
    Guage->OwnerPopup = this;
    Guage->SetActive(true, SecondsToAnswer, "");
}

// Any text

void UIPopUpCommon::SetActiveConfrimPopup(const std::string& titleStr, const std::string& subString,
                                          const std::string& bottomString, const Callback& confirm,
                                          const Callback& cancel) {
    Ask({titleStr, subString, bottomString}, confirm, cancel);
}

void UIPopUpCommon::SetActive_ConfirmPopup(const std::string& title, const std::string& centerMsg,
                                           const std::string& bottomMsg, const Callback& confirm,
                                           const Callback& cancel) {
    Ask({title, centerMsg, bottomMsg}, confirm, cancel);
}

void UIPopUpCommon::SetActiveOneButtonPopup(const std::string& title, const std::string& centerMsg,
                                            const std::string& bottomMsg, const Callback& confirm) {
    Ask({title, centerMsg, bottomMsg, White, ConfirmOnly}, confirm, {});
}

void UIPopUpCommon::OpenCommonPopup(const std::string& title, const std::string& msg, const Color& msgColor,
                                    const Callback& onConfirm, const Callback& onCancel) {
    // Does not go through Prepare, so the gauge stays as it is.
    KeepActions(onConfirm, onCancel);
    // Without a confirm action there is only the cancel button, even if neither action is given.
    // With both there are two buttons, and with confirm alone only OK.
    Show({title, msg, "", msgColor, !onConfirm ? CancelOnly : onCancel ? TwoButtons : ConfirmOnly});
}

void UIPopUpCommon::SetActive_EventExchangePopup(const std::string& Msg, const Callback& confirm,
                                                 const Callback& cancel) {
    Ask({VDStringTable::Get(11052), Msg}, confirm, cancel);
}

// Questions

void UIPopUpCommon::SetActiveQAPopup(QA_POPUP_TYPE type, const std::string& targetAvatarName, const Callback& confirm,
                                     const Callback& cancel) {
    if (const auto* asked = FindType(Questions, type))
        return Ask(
            {Text(asked->title), CenterOf(*asked, targetAvatarName), Text(asked->bottom), asked->color, asked->buttons},
            confirm, cancel);
    // An unknown type still gets its actions kept and the box shown, but the texts and the single
    // buttons stay as the last form left them.
    Prepare(confirm, cancel);
    setActiveBtnRoot(true);
    setActive(true);
}

// Finds the next step by looking for a grade's text inside `name`, so the caller has to pass the
// grade as the string table words it. The first step that matches gives the score and the silver
// to ask for.
UIPopUpCommon::Form UIPopUpCommon::GuildExpansion(const std::string& name) {
    const struct {
        int32_t grade; // as the guild's list shows it
        int32_t score, silver;
    } steps[] = {
        {10088_text, UtilitySetting::GUILD_TO_HOE_SCORE, UtilitySetting::GUILD_TO_HOE_SILVER},
        {10089_text, UtilitySetting::GUILD_TO_MOON_SCORE, UtilitySetting::GUILD_TO_MOON_SILVER},
    };
    for (const auto& [grade, score, silver] : steps)
        if (name.find(Text(grade)) != name.npos)
            return {VDStringTable::Get(10968), VDStringTable::Get(10969, Grouped(score), Grouped(silver)),
                    VDStringTable::Get(10970)};
    // Neither grade was found, so there is nothing to agree to, and only cancel is offered.
    return {VDStringTable::Get(10968), VDStringTable::Get(10971), "", White, CancelOnly};
}

// A step cost of 0 means that there is nothing to buy: the text changes, and OK is left out so
// that the action cannot be confirmed.
UIPopUpCommon::Form UIPopUpCommon::GuildShopExpansion() {
    const int32_t cost = UtilitySetting::GetGuildShopStepCost();
    if (cost == 0)
        return {VDStringTable::Get(10979), VDStringTable::Get(10982), "", White, CancelOnly};
    return {VDStringTable::Get(10979), VDStringTable::Get(10980, Grouped(cost)), VDStringTable::Get(10981)};
}

void UIPopUpCommon::SetActiveGuildCommonPopup(GUILD_POPUP_TYPE type, const std::string& name, const Callback& confirm,
                                              const Callback& cancel) {
    // Both expansions are caught before the table is searched; without a row there, they would end
    // in the fallback below and show nothing.
    if (type == Guild::EXPANSION_GUILD)
        return Ask(GuildExpansion(name), confirm, cancel);
    if (type == Guild::EXPANSION_GUILD_SHOP)
        return Ask(GuildShopExpansion(), confirm, cancel);
    if (const auto* asked = FindType(GuildQuestions, type)) {
        // While content 314 is active, ending an alliance is asked with text 12302 instead of the
        // row's 10992; the title and the other types stay the same.
        const bool newAlliances = Contents().GET_CONTENTS_ACTIVE_DATA(314);
        const int32_t center = type == Guild::DESTRUCTION_ALLIANCE && newAlliances ? 12302_text : asked->center;
        return Ask({Text(asked->title), Text(center, AsWritten(name)), Text(asked->bottom, AsWritten(name))}, confirm,
                   cancel);
    }
    // Unlike SetActiveQAPopup, this does not show the box for an unknown type: only the gauge goes
    // off and the actions are kept.
    Prepare(confirm, cancel);
}

// The name is not used, as none of these texts has a place for it. An unknown type shows nothing,
// as with the guild's questions.
void UIPopUpCommon::SetActiveCommonPopup(int32_t type, const std::string&, const Callback& confirm,
                                         const Callback& cancel) {
    if (const auto* asked = FindType(CommonQuestions, type))
        return Ask({Text(asked->title), Text(asked->center), "", asked->color}, confirm, cancel);
    Prepare(confirm, cancel);
}

void UIPopUpCommon::SetActiveOutLawPopup(int32_t type, const Callback& confirm, const Callback& cancel) {
    // Text 100534 holds its line breaks as a backslash and an n, two characters, which are turned
    // into real breaks here. Any type but 0 takes 100533 as it is.
    const std::string center = type ? VDStringTable::Get(100533) : Replace(VDStringTable::Get(100534), "\\n", "\n");
    Ask({VDStringTable::Get(100532), center, "", Red}, confirm, cancel);
}

// Names the current character, so the one to be deleted must already be the current one when this
// is called.
void UIPopUpCommon::SetActiveCHARDeletePopup(const Callback& confirm, const Callback& cancel) {
    Ask({VDStringTable::Get(11048),
         VDStringTable::Get(100543, AsWritten(UtilitySetting::GET_CURRENT_AVATAR().mAvatarName)),
         VDStringTable::Get(11049)},
        confirm, cancel);
}

void UIPopUpCommon::SetActiveSelectLeaderCharacterPopup(const Callback& confirm, const Callback& cancel) {
    Ask({VDStringTable::Get(11050), VDStringTable::Get(11051)}, confirm, cancel);
}

void UIPopUpCommon::SetActiveServerTransferPopup(const Callback& confirm, const Callback& cancel) {
    Ask({VDStringTable::Get(12333), VDStringTable::Get(12334)}, confirm, cancel);
}

void UIPopUpCommon::SetActiveRestartPopup(const Callback& confirm) {
    Ask({VDStringTable::Get(12442), VDStringTable::Get(12443), "", White, ConfirmOnly}, confirm, {});
}

std::string UIPopUpCommon::getSoulAnimalTitleString(int32_t popupType) {
    return Text(FindType(TrainerQuestions, popupType, OtherTrainerQuestion).title);
}

// Joins the pieces into one pattern and fills in the price last, in red and with its thousands
// grouped: 12500 comes out as 12,500. As the pattern is formatted whole, braces in any of the
// texts would be read as places for values.
std::string UIPopUpCommon::getSoulAnimalCenterString(int32_t popupType, int32_t costGold) {
    const TrainerQuestion& asked = FindType(TrainerQuestions, popupType, OtherTrainerQuestion);
    // Types 2 to 4 end here, and costGold is ignored. An unknown type does not, since its fallback
    // row has a price.
    if (!asked.afterPrice)
        return Text(asked.center);
    return Format(Text(asked.center) + " [ff0000ff]{0:n0}[-] " + Text(asked.afterPrice) + Text(asked.end), costGold);
}

void UIPopUpCommon::setActiveSoulAnimalTrainerPopup(int32_t popupType, int32_t costGold, const Callback& confirm,
                                                    const Callback& cancel) {
    Ask({getSoulAnimalTitleString(popupType), getSoulAnimalCenterString(popupType, costGold)}, confirm, cancel);
}

// Between two players

std::string UIPopUpCommon::getRequestTitleMessagebyType(int32_t type) {
    return Text(CommunityOf(type).requestTitle);
}

std::string UIPopUpCommon::getRequestCenterMessagebyType(int32_t type, const std::string& targetAvatarName) {
    return Text(CommunityOf(type).requestCenter, AsWritten(targetAvatarName));
}

std::string UIPopUpCommon::getResponseTitleMessagebyType(int32_t type) {
    return Text(CommunityOf(type).responseTitle);
}

std::string UIPopUpCommon::getResponseCenterMessagebyType(int32_t type, const std::string& requesterAvatarName) {
    return Text(CommunityOf(type).responseCenter, AsWritten(requesterAvatarName));
}

// No gauge yet: the asking player may take any time to confirm. The count starts with
// SetChagneRequestPopupState.
void UIPopUpCommon::SetActiveCommunityRequestPopup(int32_t type, const std::string& targetAvatarName,
                                                   const Callback& confirm, const Callback& cancel) {
    Ask({getRequestTitleMessagebyType(type), getRequestCenterMessagebyType(type, targetAvatarName),
         VDStringTable::Get(10947)},
        confirm, cancel);
}

// Changes the box in place without Ask, so the cancel action given with the request stays, and
// both the cancel button and the end of the gauge run it. It does not show the box, which has to
// be open already.
void UIPopUpCommon::SetChagneRequestPopupState(int32_t type) {
    setTitleMsg(getRequestTitleMessagebyType(type));
    setCenterMsg(VDStringTable::Get(10964), White);
    setBottomMsg(VDStringTable::Get(10947));
    // Hides OK, so that the request cannot be confirmed twice, and moves cancel to the middle.
    setBtnEnable(true, CancelOnly);
    StartGauge();
}

void UIPopUpCommon::SetActiveCommunityResponsePopup(int32_t type, const std::string& requesterAvatarName,
                                                    const Callback& confirm, const Callback& cancel) {
    Ask({getResponseTitleMessagebyType(type), getResponseCenterMessagebyType(type, requesterAvatarName), " "}, confirm,
        cancel);
    // After Ask, whose Prepare would switch the gauge off again. Type 3 and unknown types wait
    // until a button is pressed.
    if (CommunityOf(type).runsOut)
        StartGauge();
}

// News without buttons

void UIPopUpCommon::SetActiveRaidKickPopup() {
    Tell({VDStringTable::Get(100597), VDStringTable::Get(100598), VDStringTable::Get(100599), Red});
}

// Writes the number once; nothing here counts it down, so each new value needs another call. The
// first parameter is not used.
void UIPopUpCommon::SetActiveDeadCommonPopup(int32_t, int32_t Cnt) {
    Tell({VDStringTable::Get(10944), VDStringTable::Get(10945, Cnt), VDStringTable::Get(10946)});
}
