#include "testworld/zone/Mail.h"

#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Market.h"
#include "testworld/zone/Zone.h"

#include <ctime>

namespace testworld {
namespace {

constexpr int32_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

struct Letter {
    std::string sender, title;
    int32_t item, amount, lasts;
};

/// What waits for everybody who comes for the first time.
const Letter FirstLetters[] = {{"[GUILD_RAID]", "", 2080, 2, 7 * Day - 47 * Minute},
                               {"[GUILD_GOLD_BOX]", "", 2004, 5, 6 * Day + 4 * Hour + 6 * Minute},
                               {"[BATTLE]", "3", 1019, 50, 3 * Day + 4 * Hour + 6 * Minute},
                               {"[EVENT_002]", "", 2501, 1, 2 * Day},
                               {"[BR_RANK_2]", "", 2005, 3, 30 * Hour},
                               {"[FIELD_RAID_BOSS]", "", 1106, 1, 5 * Hour},
                               {"[GM_REWARD]", "", 1052, 10, 40 * Minute}};

bool IsFree(const MAILBOX_FACTOR& mail) {
    return mail.mSender.empty() || mail.mSendTime + mail.mLimitTime <= std::time(nullptr);
}

/// False when the mailbox is full.
bool Send(Zone& zone, const Letter& letter) {
    engine::Array<MAILBOX_FACTOR>& box = zone.mail.account.mMailboxInfo;
    const auto place = std::ranges::find_if(box, IsFree);
    if (place == box.end())
        return false;
    place->Initialize();
    place->mSender = letter.sender;
    place->mTitle = letter.title;
    place->mReceiver = zone.character.mAvatarName;
    place->mSendTime = int32_t(std::time(nullptr));
    place->mLimitTime = letter.lasts;
    place->mItemIndex = letter.item;
    place->mItemDuplication = letter.amount;
    return true;
}

void Welcome(Zone& zone) {
    if (zone.mail.greeted.insert(zone.character.mAvatarName).second)
        for (const Letter& letter : FirstLetters)
            Send(zone, letter);
}

void Show(Zone& zone, const Request&) {
    zone.Tell(MailboxHolds, int32_t(0), zone.mail.account);
}

bool IsForPlayer(const Zone& zone, const MAILBOX_FACTOR& mail) {
    return !IsFree(mail) && mail.mReceiver == zone.character.mAvatarName;
}

/// The answer is the same for a mail that is gone: the player finds out when he looks again.
void HandOver(Zone& zone, const Request& request) {
    const int32_t place = request.At<int32_t>(4), slot = request.At<int32_t>(8);
    engine::Array<MAILBOX_FACTOR>& box = zone.mail.account.mMailboxInfo;
    const bool given = place >= 0 && place < box.Length() && IsForPlayer(zone, box[place]) &&
                       Give(zone, Item(box[place].mItemIndex, box[place].mItemDuplication));
    if (given)
        box[place].Initialize();
    zone.Tell(MailHandedOver, int32_t(!given), place, slot);
}

/// Who takes another name or tribe must have nothing under way that is meant for the old one.
void CheckChange(Zone& zone, const Request& request) {
    enum Result : int32_t { Possible, HasGoodsOnMarket, HasMail };
    const auto isHis = [&](const MAILBOX_FACTOR& mail) { return IsForPlayer(zone, mail); };
    const bool hasMail = std::ranges::any_of(zone.mail.account.mMailboxInfo, isHis);
    zone.Tell(ChangeChecked, HasOffers(zone) ? HasGoodsOnMarket : hasMail ? HasMail : Possible, request.At<int32_t>(4));
}

void SendByScript(Zone& zone, const app::Arguments& with) {
    const int32_t item = int32_t(with.Number(0)), amount = with.Has(1) ? int32_t(with.Number(1)) : 1;
    if (!ItemTable().mITEM_INFO.Has(item))
        throw engine::Failure("there is no such item");
    if (!SendReward(zone, item, amount))
        throw engine::Failure("the mailbox is full");
}

} // namespace

const Topic Mailing{.answers = {{80, Show}, {81, HandOver}, {147, CheckChange}},
                    .commands = {{"mail ITEM [AMOUNT]", SendByScript, "the world sends it to the player"}},
                    .greet = Welcome};

bool SendReward(Zone& zone, int32_t item, int32_t amount) {
    const bool sent = Send(zone, {"[GM_REWARD]", "", item, amount, 7 * Day});
    if (sent)
        zone.Tell(MailHasCome);
    return sent;
}

} // namespace testworld
