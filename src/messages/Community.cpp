/*
 * Turns the server's community results into what the player sees and hears of them. R_COMMUNITY_OK
 * reads a code, a sort and an id, finds the row for that pair in Rows, and lets the row decide
 * whether a pending request is freed, which text shows, what becomes of the request box and which
 * function runs last. Questions from other players go through QuestionsOfOthers, under the sort of
 * the answer they wait for, so that later results can find and withdraw them by the same sort and
 * id. R_OBJECT_COMMUNITY_INFO stands apart and only stores what is known of one player's community
 * state.
 */
#include "actors/effects/EffectKind.h"
#include "actors/player/PlayerActor.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "net/Waiting.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Colours.h"
#include "ui/contents/battlefield/UIPvp.h"
#include "ui/economy/trade/UITrade.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/QuestionsOfOthers.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameUseItem.h"
#include "world/InGameManager.h"

using namespace engine;

// What players ask each other for, and what comes of it: duels, trades, friendship and places in a party.

namespace {

/// What a result is about. An answer says whether a player agrees.
enum Sort : int32_t {
    // These are the numbers the server sends, so Duel is 1 and PartyAnswer 17. The order counts as
    // well: FormOf sorts them into groups by comparing with the last or first of a group, so a
    // value put in the middle shifts the numbers and may land in the wrong form.
    Duel = 1,
    StopDuel,
    DuelAnswer,
    Trade,
    StopTrade,
    TradeAnswer,
    EndTrade,
    Goods,
    Approval,
    Friendship,
    StopFriendship,
    FriendAnswer,
    DropFriend,
    SeeFriends,
    Party,
    StopParty,
    PartyAnswer,
};

// Handed to each function a row can name. The sort stays with the id, so one function can serve
// several kinds of request, as Settle and RefuseAgain do.
struct Result {
    int32_t sort;
    ObjectId other; // who asked, the partner, or who has won
};

// The message box: what the player asks shows in one form, what he is asked in another

enum Box : uint8_t { Stays, CloseRequest, Withdraw, Waits };

/// Which of the box's forms asks about it.
int32_t FormOf(int32_t sort) {
    // The values are handed to the popup as form numbers and are also the places in AnswerByForm,
    // so both must keep this order.
    enum Form { AboutDuel, AboutTrade, AboutFriendship, AboutParty };
    // Works by ranges. EndTrade is 7, which is above DuelAnswer (3) but not above Approval (9), so
    // it gives AboutTrade; FriendAnswer is 12, below Party (15), so it gives AboutFriendship.
    // Whatever is Party or higher counts as a party.
    return sort <= DuelAnswer ? AboutDuel : sort <= Approval ? AboutTrade : sort < Party ? AboutFriendship : AboutParty;
}
// Leads from any sort of a group to the one its question is filed under: Trade (4) and StopTrade
// (5) both have form 1 and so give TradeAnswer (6).
constexpr Sort AnswerByForm[] = {DuelAnswer, TradeAnswer, FriendAnswer, PartyAnswer};

// Applies a row's box change. Withdraw concerns a question another player has put, the other
// values concern the box of the player's own request.
void Change(Box box, const Result& result) {
    // Comes before the look at the screens, because a question has to be taken back even when no
    // request box is open.
    if (box == Withdraw)
        return QuestionsOfOthers::Withdraw(AnswerByForm[FormOf(result.sort)], result.other);
    // With no request box open there is nothing to close or to set waiting, so the late result of
    // a box already gone does no harm here.
    const Ref<UIController> screens = UIController::Instance();
    if (!screens || !screens->IsActiveCommunityRequestPopup())
        return;
    if (box == CloseRequest)
        screens->ClearPopup();
    // The request was passed on: the box stays open and changes to the waiting state of its form.
    if (box == Waits)
        screens->SetChangeRequestPopupState(FormOf(result.sort));
}

/// After a box that took its place
void ShowDeathAgain(const Result&) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->DeadPopupReopen();
}

// Others ask the player

/// What the player has said in his options.
enum Option : int32_t { Always, Duels, Trades, Friends };

// The general switch comes first and closes the door to everything. After it the option's value is
// the place in mCommunityOptionInfo, so Trades looks at place 2, where 1 means yes. Always skips
// that second look.
bool IsWelcome(Option option) {
    return OptionData::Instance().OptionSetting.GetEnableJoinRequest() &&
           (option == Always || OwnCharacter().mCommunityOptionInfo[option] == 1);
}

// Ties a kind of question to the option that admits it and to the two network calls behind its
// buttons. The calls are kept as member pointers and meet the network object only in Ask.
struct Question {
    Option option;
    void (S02_NETWORK_OBJECT::*accept)();
    void (S02_NETWORK_OBJECT::*refuse)();
};
using Net = S02_NETWORK_OBJECT;
// These constants are template arguments of Ask, which takes them by reference, so they have to
// stay objects with static storage and cannot move into a function.
constexpr Question DuelQuestion{Duels, &Net::onCallbackPvpResponseOk, &Net::onCallbackPvpResponseCancel};
constexpr Question TradeQuestion{Trades, &Net::onCallbackTradeResponseOk, &Net::onCallbackTradeResponseCancel};
constexpr Question FriendQuestion{Friends, &Net::onCallbackFriendRequestResponseOK,
                                  &Net::onCallbackFriendRequestResponseCancel};
// Parties have no option of their own, so only the general switch can keep them out.
constexpr Question PartyQuestion{Always, &Net::onCallbackPartyResponseOk, &Net::onCallbackPartyResponseCancel};

// Gives an empty name when the game manager is missing or the player is not among those known
// here.
std::string NameOf(ObjectId id) {
    const Ref<PlayerActor> player = InGameManager::Instance() ? Find(Network().PlayerActors, id) : nullptr;
    return player ? player->AvatarInfo.mAvatarName : "";
}

/// Who is not welcome is refused without a word.
template <const Question& question> void Ask(const Result& result) {
    // The sort that arrives is the request, such as Trade (4). The form made from it serves both
    // the popup and, through AnswerByForm, the sort under which the question is filed.
    const int32_t form = FormOf(result.sort);
    // Form, id and name are captured by value, because the function may run after this call has
    // ended and the result is gone. The name is therefore the one known when the question arrived,
    // even if the player has left by the time it shows.
    const auto ask = [form, other = result.other, name = NameOf(result.other)] {
        UIController::Instance()->SetActiveCommunityResponsePopup(form, name, Callback(&Network(), question.accept),
                                                                  Callback(&Network(), question.refuse));
        // Only a duel needs its partner noted, and only once the question really shows; a refused
        // one never gets here.
        if (const Ref<UIPvp> duel = UIPvp::Instance(); duel && question.option == Duels)
            duel->partner = other;
    };
    // An empty function in the third place stands for an unwelcome question: there is nothing to
    // show. The id goes along in both cases.
    QuestionsOfOthers::Ask(
        {AnswerByForm[form], result.other, IsWelcome(question.option) ? std::function<void()>(ask) : nullptr});
}

/// The other has agreed. Whether he has asked for the same meanwhile is no question any more.
void Settle(const Result& result) {
    // Only rows of answers lead here, so the sort is already the one Ask has filed the question
    // under and needs no AnswerByForm. A friendship that has come about answers the other's own
    // question with yes; for duels, trades and parties it is no.
    const auto answer = result.sort == FriendAnswer ? QuestionsOfOthers::Yes : QuestionsOfOthers::No;
    QuestionsOfOthers::Withdraw(result.sort, result.other, answer);
}

// Files a question with no function to show it, the way Ask does for an unwelcome one. The sort is
// used as it is, since the rows that name this function are all answers.
void RefuseAgain(const Result& result) {
    QuestionsOfOthers::Ask({result.sort, result.other});
}

// Duels

void UsePotions() {
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIUseItem)
        hud->UIUseItem->SetEnable(true);
}

// Runs for both codes that start a duel, 5 and 6 of DuelAnswer, so it must not depend on who
// asked. The effect needs the own player's ids and action, and is left out while he has no actor.
void BeginDuel(const Result& result) {
    Settle(result);
    UsePotions();
    const Ref<InGameManager> play = InGameManager::Instance();
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        play->CREATE_EFFECT_OBJECT(EffectKind::AtFeet, EffectKind::Duel, own->ClientIndex, InGameManager::PlayerSort,
                                   own->ObjectIndex, own->UniqueNumber, own->AvatarInfo.mG_ACTION_INFO, 0, true);
}

// The seconds are a template argument so that Count<4> or Count<1> is a plain function that fits
// the last field of a row.
template <int32_t seconds> void Count(const Result&) {
    if (const Ref<UIPvp> banners = UIPvp::Instance())
        banners->SetActiveCount(true, seconds);
}

// The first step of the count. Codes 7 to 11 show 5, 4, 3, 2 and 1, and code 12 calls StartDuel.
// The START banner is switched on here with the 5 and stays until StartDuel switches it off.
void CountDown(const Result& result) {
    Count<5>(result);
    if (const Ref<UIPvp> banners = UIPvp::Instance())
        banners->SetActivateSTART(true);
}

void StartDuel(const Result&) {
    if (const Ref<UIPvp> banners = UIPvp::Instance())
        banners->SetActivateSTART(false);
}

// The id in this result names the winner, not the partner, so comparing it with the own id tells
// victory from defeat.
void EndDuel(const Result& result) {
    UsePotions();
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own)
        return;
    // Done before the banners are looked for, so combat ends even when there is no screen to show
    // the outcome on.
    own->CombatMode = false;
    if (const Ref<UIPvp> banners = UIPvp::Instance())
        (*banners.*(IsOwn(result.other) ? &UIPvp::SetActivateVICTORY : &UIPvp::SetActivateLOSE))(true);
}

// Trades

void OpenTrade(const Result& result) {
    // Runs for both trade codes that open a trade. The old question is settled first, then the
    // slots are emptied, and only then does the window open for the partner.
    Settle(result);
    constexpr int32_t Slots = 5;
    // An index of 0 marks an empty slot, which is the very test TellWhatIsLeft makes later. Goods
    // of an earlier trade left in the record would otherwise count as left over from this one.
    for (int32_t slot = 0; slot < Slots; ++slot)
        OwnCharacter().mTradeInfo[slot].mIndex = 0;
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->SetActiveTradeInfo(result.other.index, result.other.unique);
}

/// What finds no room with him stays where the next trade would begin.
void TellWhatIsLeft() {
    // One message covers both cases: silver still lying in the trade, or any slot whose index is
    // not 0.
    const G_AVATAR_INFO& own = OwnCharacter();
    if (own.mTradeSilverMoney > 0 ||
        std::ranges::any_of(own.mTradeInfo, [](const ITEM_FACTOR& goods) { return goods.mIndex != 0; }))
        Global().SHOW_MESSAGE_1(994201);
}

// The common end of a trade, whether it was broken off or completed. The window closes first, so
// that the message about leftovers and a reopened death popup do not come up behind it.
void CloseTrade(const Result& result) {
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->CloseTradeInfo();
    TellWhatIsLeft();
    ShowDeathAgain(result);
}

// The row for Approval 3 has no text of its own, because two table texts are joined here into one
// message. The rest is the same as for a trade that was broken off.
void CompleteTrade(const Result& result) {
    Global().SHOW_MESSAGE_1(VDStringTable::Get(100485) + " \n " + VDStringTable::Get(100493));
    CloseTrade(result);
}

// The window's method is a template argument, so one function serves the rows for registered
// goods, acceptance and refusal. When no trade window is found the result passes without effect.
template <void (UITrade::*change)(int32_t, int32_t)> void TellTrade(const Result& result) {
    Guard("the trade", [&] {
        if (const Ref<UITrade> trade = UIController::Find<UITrade>("UITrade"))
            (*trade.*change)(result.other.index, result.other.unique);
    });
}

// All results

enum Lock : uint8_t { Kept, Frees }; // only what answers the player's own request frees it
// Chooses between the plain message and the red one in Show.
enum Tone : uint8_t { News, Refusal };

// The defaults describe a row that does nothing, so an entry names only what differs. {Duel, -1,
// Frees} frees the request and neither speaks nor touches the box.
struct Row {
    int32_t sort, result;
    Lock lock = Kept;
    // 0 means that nothing is said.
    int32_t text = 0;
    Tone tone = News;
    Box box = Stays;
    // Runs last, after text and box, and may be empty.
    void (*then)(const Result& result) = nullptr;
};

// Searched from the top for sort and code together, and the first match wins, so a pair must not
// appear twice. Code -1 only frees the request, for every sort. Other codes mean different things
// under different sorts: 4 is a new question under Trade but a refusal under Party, where the
// question is 5. Pairs such as DuelAnswer 5 and 6 have the same outcome for the two sides: 5
// closes the request box and keeps the lock, 6 frees it and leaves the box alone.
constexpr Row Rows[] = {
    {Duel, -1, Frees},
    {Duel, 0, Frees, 100458_text, News, Waits},
    {Duel, 1, Frees, 100459_text, Refusal, CloseRequest},
    {Duel, 2, Frees, 100460_text, Refusal, CloseRequest},
    {Duel, 3, Frees, 100461_text, Refusal, CloseRequest},
    {Duel, 4, Kept, 0, News, Stays, Ask<DuelQuestion>},
    {StopDuel, -1, Frees},
    {StopDuel, 0, Frees, 100462_text, News, CloseRequest},
    {StopDuel, 1, Frees, 100463_text, Refusal, CloseRequest},
    {StopDuel, 2, Kept, 100464_text, News, Withdraw},
    {DuelAnswer, -1, Frees},
    {DuelAnswer, 0, Frees, 100466_text, Refusal, CloseRequest},
    {DuelAnswer, 1, Kept, 100467_text, News, CloseRequest},
    {DuelAnswer, 2, Frees, 100468_text},
    {DuelAnswer, 3, Kept, 100468_text, News, CloseRequest, RefuseAgain},
    {DuelAnswer, 4, Frees, 100468_text},
    {DuelAnswer, 5, Kept, 100469_text, News, CloseRequest, BeginDuel},
    {DuelAnswer, 6, Frees, 100469_text, News, Stays, BeginDuel},
    {DuelAnswer, 7, Kept, 0, News, Stays, CountDown},
    {DuelAnswer, 8, Kept, 0, News, Stays, Count<4>},
    {DuelAnswer, 9, Kept, 0, News, Stays, Count<3>},
    {DuelAnswer, 10, Kept, 0, News, Stays, Count<2>},
    {DuelAnswer, 11, Kept, 0, News, Stays, Count<1>},
    {DuelAnswer, 12, Kept, 0, News, Stays, StartDuel},
    {DuelAnswer, 13, Kept, 0, News, Stays, EndDuel},

    {Trade, -1, Frees},
    {Trade, 0, Frees, 100470_text, News, Waits},
    {Trade, 1, Frees, 100459_text, Refusal, CloseRequest},
    {Trade, 2, Frees, 100460_text, Refusal, CloseRequest},
    {Trade, 3, Frees, 100461_text, Refusal, CloseRequest},
    {Trade, 4, Kept, 0, News, Stays, Ask<TradeQuestion>},
    {StopTrade, -1, Frees},
    {StopTrade, 0, Frees, 100462_text, News, CloseRequest},
    {StopTrade, 1, Frees, 100463_text, Refusal, CloseRequest},
    {StopTrade, 2, Kept, 100464_text, News, Withdraw, ShowDeathAgain},
    {TradeAnswer, -1, Frees},
    {TradeAnswer, 0, Frees, 100466_text, Refusal, CloseRequest},
    {TradeAnswer, 1, Kept, 100471_text, News, CloseRequest},
    {TradeAnswer, 2, Frees, 100472_text, News, Stays, ShowDeathAgain},
    {TradeAnswer, 3, Kept, 100471_text, News, CloseRequest, RefuseAgain},
    {TradeAnswer, 4, Frees, 100471_text, News, Stays, ShowDeathAgain},
    {TradeAnswer, 5, Kept, 100476_text, News, CloseRequest, OpenTrade},
    {TradeAnswer, 6, Frees, 100476_text, News, Stays, OpenTrade},
    {EndTrade, -1, Frees},
    {EndTrade, 0, Frees, 100472_text, News, Stays, CloseTrade},
    {EndTrade, 1, Frees, 100463_text, Refusal, CloseRequest},
    {EndTrade, 2, Kept, 100472_text, News, Stays, CloseTrade},
    {EndTrade, 3, Kept, 100486_text, News, Stays, CloseTrade},
    {EndTrade, 4, Kept, 11977_text, News, Stays, CloseTrade},
    {EndTrade, 5, Kept, 100474_text, News, Stays, CloseTrade},
    {Goods, -1, Frees},
    {Goods, 0, Frees, 100491_text, Refusal, Stays, TellTrade<&UITrade::SetRegisterItemsComplete>},
    {Goods, 1, Frees, 100478_text, Refusal},
    {Goods, 2, Frees, 100492_text, Refusal},
    {Approval, -1, Frees},
    {Approval, 0, Frees, 100484_text, News, Stays, TellTrade<&UITrade::SetAcceptingTrade>},
    {Approval, 1, Frees, 100489_text, Refusal, Stays, TellTrade<&UITrade::SetRefused>},
    {Approval, 2, Frees, 100490_text, Refusal, Stays, TellTrade<&UITrade::SetRefused>},
    {Approval, 3, Kept, 0, News, Stays, CompleteTrade},

    {Friendship, -1, Frees},
    {Friendship, 0, Frees, 100495_text, News, Waits},
    {Friendship, 1, Frees, 100459_text, Refusal, CloseRequest},
    {Friendship, 2, Frees, 100460_text, Refusal, CloseRequest},
    {Friendship, 3, Frees, 100461_text, Refusal, CloseRequest},
    {Friendship, 4, Kept, 0, News, Stays, Ask<FriendQuestion>},
    {Friendship, 5, Frees, 100496_text, Refusal, CloseRequest},
    {Friendship, 6, Frees, 100497_text, Refusal, CloseRequest},
    {Friendship, 7, Frees, 100496_text, Refusal, CloseRequest},
    {Friendship, 8, Frees, 100498_text, Refusal, CloseRequest},
    {StopFriendship, -1, Frees},
    {StopFriendship, 0, Frees, 100462_text, News, CloseRequest},
    {StopFriendship, 1, Frees, 100463_text, News, CloseRequest},
    {StopFriendship, 2, Kept, 100464_text, News, Withdraw},
    {FriendAnswer, -1, Frees},
    {FriendAnswer, 0, Frees, 100466_text, News, CloseRequest},
    {FriendAnswer, 1, Kept, 100499_text, News, CloseRequest},
    {FriendAnswer, 2, Frees, 100500_text},
    {FriendAnswer, 3, Kept, 100500_text, News, CloseRequest, RefuseAgain},
    {FriendAnswer, 4, Frees, 100500_text},
    {FriendAnswer, 5, Kept, 100501_text, News, CloseRequest, Settle},
    {FriendAnswer, 6, Frees, 100501_text},
    {DropFriend, -1, Frees},
    {DropFriend, 0, Frees, 100502_text},
    {DropFriend, 1, Frees, 100460_text, Refusal},
    {DropFriend, 2, Frees, 100503_text, Refusal},
    {SeeFriends, -1, Frees},
    {SeeFriends, 0, Frees, 100504_text},

    {Party, -1, Frees},
    {Party, 0, Frees, 100517_text, News, CloseRequest},
    {Party, 1, Frees, 100459_text, Refusal, CloseRequest},
    {Party, 2, Frees, 100460_text, Refusal, CloseRequest},
    {Party, 3, Frees, 100461_text, Refusal, CloseRequest},
    {Party, 4, Frees, 100518_text, Refusal, CloseRequest},
    {Party, 5, Kept, 0, News, Stays, Ask<PartyQuestion>},
    {StopParty, -1, Frees},
    {StopParty, 0, Frees, 100462_text, News, CloseRequest},
    {StopParty, 1, Frees, 100463_text, News, CloseRequest},
    {StopParty, 2, Kept, 100464_text, News, Withdraw},
    {PartyAnswer, -1, Frees},
    {PartyAnswer, 0, Frees, 100466_text, News, CloseRequest},
    {PartyAnswer, 1, Kept, 100519_text, News, CloseRequest},
    {PartyAnswer, 2, Frees, 100520_text},
    {PartyAnswer, 3, Kept, 100519_text, News, CloseRequest, RefuseAgain},
    {PartyAnswer, 4, Frees, 100520_text},
    {PartyAnswer, 5, Frees, 100466_text, News, CloseRequest},
    {PartyAnswer, 6, Kept, 100521_text, News, CloseRequest, Settle},
    {PartyAnswer, 7, Frees, 100521_text},
};

// The tone matters only when there is a text.
void Show(const Row& row) {
    if (row.text == 0)
        return;
    if (row.tone == Refusal)
        Global().SHOW_MESSAGE_2(row.text, Colours::Red);
    else
        Global().SHOW_MESSAGE_1(row.text);
}

} // namespace

void S02_NETWORK_OBJECT::R_COMMUNITY_OK(wire::WireReader& message) {
    constexpr int32_t communityIsAnswered = 65;
    // The code comes first and the sort second, the reverse of the order in Rows. Both are read in
    // one declaration, which keeps them in sequence; as arguments of one call their order would
    // not be fixed.
    const auto code = message.Read<int32_t>(), sort = message.Read<int32_t>();
    const Result result{sort, ReadId(message)};
    const auto row =
        std::ranges::find_if(Rows, [&](const Row& each) { return each.sort == sort && each.result == code; });
    // A pair without a row is dropped entirely; it does not free a request either. A new code from
    // the server therefore needs a row even if it has nothing to show.
    if (row == std::end(Rows))
        return;
    // The request is freed before QuestionsOfOthers is asked. When Heard returns false the result
    // goes no further, so text, box and function are skipped, but the player can already ask
    // again.
    if (row->lock == Frees) {
        Answered(communityIsAnswered, sort);
        if (!QuestionsOfOthers::Heard(sort))
            return;
    }
    // The order is part of what the rows rely on. StopTrade 2 withdraws the question and only then
    // reopens the death popup, and an answer with code 3 closes the request box before RefuseAgain
    // files its refusal. A Trade result with code 4 passes the first two steps without effect and
    // ends in Ask.
    Show(*row);
    Change(row->box, result);
    if (row->then)
        row->then(result);
}

void S02_NETWORK_OBJECT::R_OBJECT_COMMUNITY_INFO(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    // The place in the array is kept rather than the actor alone, since the trade window is told
    // the place at the end. For an unknown player the rest of the message stays unread.
    const int32_t place = PlaceOf(PlayerActors, id.index, id.unique);
    if (place == -1)
        return;
    G_OBJECT_FOR_AVATAR& player = PlayerActors[place]->AvatarInfo;
    // Four numbers, a text of 21 and three coordinates, in the order of the message. Changing a
    // size or the order would make the fields after it read the wrong part.
    message(player.mCommunityObjectInfo, wire::Size(4));
    message(player.mCommunityObjectName, wire::Text(21));
    message(player.mCommunityCoordInfo, wire::Size(3));
    // Only after the record is filled, so that the window finds the new state when it looks at
    // this place.
    Guard("the trade", [&] {
        if (const Ref<UITrade> trade = UIController::Find<UITrade>("UITrade"))
            trade->UpdateTradeState(place);
    });
}
