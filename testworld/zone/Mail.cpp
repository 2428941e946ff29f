#include "testworld/zone/Mail.h"

#include "data/ITEM_DATA.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Market.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

/// What waits for who comes for the first time, and has made his way: things, and how many.
constexpr std::pair<int32_t, int32_t> FirstLetters[] = {{2080, 2}, {2004, 5}, {1019, 50}, {2501, 1},
                                                        {2005, 3}, {1106, 1}, {1052, 10}};

bool IsFree(const MAILBOX_FACTOR& mail) {
    return mail.mSender.empty() || mail.mSendTime + mail.mLimitTime <= Now();
}

/// What the goods of a mail are called there.
constexpr std::pair<int32_t MAILBOX_FACTOR::*, int32_t ITEM_FACTOR::*> Goods[] = {
    {&MAILBOX_FACTOR::mItemIndex, &ITEM_FACTOR::mIndex},
    {&MAILBOX_FACTOR::mItemDuplication, &ITEM_FACTOR::mDuplication},
    {&MAILBOX_FACTOR::mItemImprove, &ITEM_FACTOR::mImprove},
    {&MAILBOX_FACTOR::mItemMelt, &ITEM_FACTOR::mMelt},
    {&MAILBOX_FACTOR::mItemImproveSafeNum, &ITEM_FACTOR::mImproveSafeNum},
    {&MAILBOX_FACTOR::mItemImproveSafeDate, &ITEM_FACTOR::mImproveSafeDate},
    {&MAILBOX_FACTOR::mItemExperience, &ITEM_FACTOR::mExperience}};

ITEM_FACTOR GoodsOf(const MAILBOX_FACTOR& mail) {
    auto item = Fresh<ITEM_FACTOR>();
    for (const auto& [sent, held] : Goods)
        item.*held = mail.*sent;
    std::ranges::copy(mail.mItemSocketInfo, item.mSocketInfo.begin());
    return item;
}

/// Null when all are taken. What has run out gives way last: the clock may have been wrong for an evening.
MAILBOX_FACTOR* FindPlace(engine::Array<MAILBOX_FACTOR>& box) {
    auto place = std::ranges::find(box, "", &MAILBOX_FACTOR::mSender);
    if (place == box.end())
        place = std::ranges::find_if(box, IsFree);
    return place == box.end() ? nullptr : &*place;
}

/// Equal letters are told apart by their time alone. One that has been taken leaves its own behind.
int32_t TimeOfItsOwn(const engine::Array<MAILBOX_FACTOR>& box) {
    int32_t time = Now();
    while (std::ranges::count(box, time, &MAILBOX_FACTOR::mSendTime) > 0)
        --time;
    return time;
}

/// Whoever finds no place waits in line; time runs from the moment in which a mail can be seen.
void FillMailbox(Zone& zone) {
    std::vector<MAILBOX_FACTOR>& waiting = zone.mail.waiting;
    auto next = waiting.begin();
    for (; next != waiting.end(); ++next) {
        MAILBOX_FACTOR* const place = FindPlace(zone.mail.account.mMailboxInfo);
        if (!place)
            break;
        const int32_t time = TimeOfItsOwn(zone.mail.account.mMailboxInfo);
        place->Assign(*next);
        place->mSendTime = time;
    }
    waiting.erase(waiting.begin(), next);
}

void Send(Zone& zone, const ITEM_FACTOR& item) {
    auto mail = Fresh<MAILBOX_FACTOR>();
    mail.mSender = "[GM_REWARD]";
    mail.mReceiver = zone.character.mAvatarName;
    mail.mLimitTime = 365 * Day;
    for (const auto& [sent, held] : Goods)
        mail.*sent = item.*held;
    std::ranges::copy(item.mSocketInfo, mail.mItemSocketInfo.begin());
    zone.mail.waiting.push_back(mail);
    FillMailbox(zone);
}

void Welcome(Zone& zone) {
    constexpr int32_t newcomers = 20; // up to that level
    if (zone.character.mLevel <= newcomers || std::exchange(zone.mail.greeted, true))
        return;
    for (const auto& [item, amount] : FirstLetters)
        Send(zone, Item(item, amount));
    zone.Tell(MailHasCome);
}

void Show(Zone& zone, const Request&) {
    FillMailbox(zone);
    zone.Tell(MailboxHolds, int32_t(0), zone.mail.account);
}

bool IsForPlayer(const Zone& zone, const MAILBOX_FACTOR& mail) {
    return !IsFree(mail) && mail.mReceiver == zone.character.mAvatarName;
}

/// The answer is the same for a mail that is gone: the player finds out when he looks again.
void HandOver(Zone& zone, const Request& request) {
    const int32_t place = request.At<int32_t>(4), slot = request.At<int32_t>(8);
    engine::Array<MAILBOX_FACTOR>& box = zone.mail.account.mMailboxInfo;
    const bool given =
        place >= 0 && place < box.Length() && IsForPlayer(zone, box[place]) && PutIntoBag(zone, GoodsOf(box[place]));
    if (given) {
        const int32_t time = box[place].mSendTime;
        box[place].Initialize();
        box[place].mSendTime = time;
    }
    zone.Tell(MailHandedOver, int32_t(!given), place, slot);
}

/// Who takes another name or tribe must have nothing under way that is meant for the old one.
void CheckChange(Zone& zone, const Request& request) {
    enum Result : int32_t { Possible, HasGoodsOnMarket, HasMail };
    const auto isHis = [&](const MAILBOX_FACTOR& mail) { return IsForPlayer(zone, mail); };
    const bool hasMail =
        std::ranges::any_of(zone.mail.account.mMailboxInfo, isHis) ||
        std::ranges::count(zone.mail.waiting, zone.character.mAvatarName, &MAILBOX_FACTOR::mReceiver) > 0;
    const bool hasGoods = HasOffers(zone) || zone.setAside.contains(zone.character.mAvatarName);
    zone.Tell(ChangeChecked, hasGoods ? HasGoodsOnMarket : hasMail ? HasMail : Possible, request.At<int32_t>(4));
}

void SendByScript(Zone& zone, const app::Arguments& with) {
    SendReward(zone, ItemNamed(with));
}

} // namespace

const Topic Mailing{.answers = {{80, Show}, {81, HandOver}, {147, CheckChange}},
                    .commands = {{"mail ITEM [AMOUNT]", SendByScript, "the world sends it to the player"}},
                    .greet = Welcome};

void SendReward(Zone& zone, const ITEM_FACTOR& item) {
    Send(zone, item);
    zone.Tell(MailHasCome);
}

} // namespace testworld
