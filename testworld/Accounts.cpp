/*
 * Keeps the accounts of the test world and answers what a player asks before and, in part, during
 * play. Serve ties message numbers to methods that work on the account in present, the one signed
 * in last; inWorld names the account whose character went into the zone, and Traveller, Remember
 * and the world methods go by it. An account is held by a lock file, loaded and then changed in
 * memory; Changes compares it with what was last written, and Write puts the difference on disk.
 * The mutex guard covers the accounts, disk covers held and written, and whoever needs both takes
 * guard first or both at once.
 */
#include "testworld/Accounts.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Encoding.h"
#include "engine/base/Failure.h"
#include "engine/base/Files.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "testworld/Message.h"
#include "testworld/Names.h"
#include "testworld/SignIn.h"
#include "testworld/TribeChange.h"
#include "testworld/zone/Combining.h"
#include "testworld/zone/Eggs.h"
#include "testworld/zone/Gifts.h"
#include "testworld/zone/Keeping.h"
#include "testworld/zone/LevelGifts.h"
#include "testworld/zone/Making.h"
#include "testworld/zone/Tiers.h"
#include "testworld/zone/Travel.h"

#include <ctime>
#include <filesystem>

using engine::Failure;

namespace testworld {

namespace {

constexpr int Slots = 6;
constexpr const char *SampleAccount = "sample", *MasterAccount = "master";

/// What somebody new wears, by tribe and kind of weapon.
void Dress(G_AVATAR_INFO& character, int32_t quality) {
    character.mEquipInfo[2].mIndex = 20100 + quality;
    if (quality > 1)
        character.mEquipInfo[6].mIndex = 20300 + quality; // the story brings the first
    // The digits name tribe, weapon and quality: tribe 2 with weapon 2 at quality 2 gets 12202.
    character.mEquipInfo[5].mIndex = 10000 + character.mTribe[0] * 1000 + character.mWeapon * 100 + quality;
}

constexpr int32_t mirror = 1116, nameScroll = 1117; // for another look, and for another name
constexpr int32_t clasp = 6500;                     // holds what the weapon can look like
constexpr int32_t healingPill = 36, clearMindPill = 35;
constexpr int32_t drinksBelow = 50, fewestAround = 2; // percent, and enemies for a skill that strikes all

/// Takes one of these things out of the bag; false when there is none.
bool UseUp(G_AVATAR_INFO& character, int32_t item) {
    const auto held = std::ranges::find(character.mInventoryInfo, item, &ITEM_FACTOR::mIndex);
    // Empty places have index 0, so a search for item 0 would find one of them; that is why 0 is
    // refused.
    if (item == 0 || held == character.mInventoryInfo.end())
        return false;
    // The last one clears the whole place, so that no item with an amount of 0 stays in the bag.
    if (--held->mDuplication <= 0)
        held->Initialize();
    return true;
}

/// Nobody can put it on by himself: whoever has bought one finds it in its place.
void WearClasp(G_AVATAR_INFO& character) {
    if (int32_t& worn = character.mEquipInfo_2[3].mIndex; worn == 0) {
        // The result does not matter: the clasp is put on in either case, and one that was bought
        // merely leaves the bag.
        UseUp(character, clasp);
        worn = clasp;
    }
}

/// The barterer's young horses once began beyond their last stage, where none grows.
void LetGrow(ITEM_FACTOR& animal) {
    constexpr int32_t last = 3;
    // PutRight passes everything in the bag and on the body through here. What has no maximum of
    // experience at stage 3 keeps its mImprove, which on a robe may well be 17.
    if (Data().GetMaxAnimalExperience(animal.mIndex, last) > 0)
        animal.mImprove = std::min(animal.mImprove, last);
}

/// What earlier versions gave, or kept, in another way.
void PutRight(G_AVATAR_INFO& character) {
    // A thing with an amount below 1 counts as one, and an empty place gets at least 0.
    for (ITEM_FACTOR& item : character.mInventoryInfo) // once, single things were not counted
        item.mDuplication = std::max(item.mDuplication, item.mIndex != 0 ? 1 : 0);
    for (engine::Array<ITEM_FACTOR>* const things : {&character.mInventoryInfo, &character.mEquipInfo})
        for (ITEM_FACTOR& item : *things) {
            LandCriticalBlows(item);
            TellAbilitiesApart(item);
            LetGrow(item);
            ForgetAttempts(item); // pieces that were lowered kept them
            SetOptions(item);
        }
    // The weapon is kept apart from both lists above, so it needs a call of its own.
    ForgetAttempts(character.mWeaponInfo);
    // A slot without a name holds nobody and gets no clasp.
    if (!character.mAvatarName.empty())
        WearClasp(character);
}

G_AVATAR_INFO Newcomer(const std::string& name, int32_t tribe, bool vagabond, int32_t gender, int32_t head,
                       int32_t face, int32_t weapon) {
    G_AVATAR_INFO character;
    character.Initialize();
    character.mAvatarName = name;
    character.mTribe[0] = tribe;
    character.mTribe[1] = vagabond ? 1 : 0;
    character.mGender = gender;
    character.mHead = head;
    character.mFace = face;
    character.mWeapon = weapon;
    character.mLevel = 1;
    character.mVitality = character.mKi = character.mStrength = character.mWisdom = 1;
    character.mCostumeViewState = 1;
    character.mGoldMoney = 5000;
    character.mInventoryInfoSize = 60; // room for what the first evening brings
    character.mEggInfoSize = 1;
    // The first entry stays as Initialize left it.
    std::fill(character.mCommunityOptionInfo.begin() + 1, character.mCommunityOptionInfo.end(), 1); // open to all
    character.mAutoHuntInfo = {0, 0, 0, 0, 0, 0, 0, fewestAround, 1, 1, 1, 1}; // picks up whatever lies there
    character.mAutoRecoveryLifeRatio = character.mAutoRecoveryManaRatio = drinksBelow;
    character.mInventoryInfo[0].mIndex = mirror;
    character.mInventoryInfo[1].mIndex = nameScroll;
    character.mInventoryInfo[0].mDuplication = character.mInventoryInfo[1].mDuplication = 1;
    character.mItemHotkeyInfo = {healingPill, clearMindPill, 0}; // used from the keys alone
    // Recovery, fast running and the long jump have the same kind of number for each tribe.
    for (int32_t row = 0; row < 3; ++row) {
        // Tribe 1 gets skills 1 to 3, tribe 2 gets 20 to 22 and tribe 3 gets 39 to 41. Equip goes
        // on from the row after these three.
        character.mSkillInfo(row, 0) = 1 + (tribe - 1) * 19 + row;
        character.mSkillInfo(row, 1) = 1;
    }
    // Tribe and weapon must be set by now, because Dress makes the number of the weapon out of
    // them.
    Dress(character, 1);
    WearClasp(character);
    return character;
}

/// The colour is nine decimal digits: red, green, blue.
void Join(G_AVATAR_INFO& character, const char* guild, int32_t mark, int32_t colour, const char* title) {
    character.mGuildName = guild;
    character.mGuildMarkSort = mark;
    // So 255215130 means red 255, green 215 and blue 130.
    character.mGuildMarkColor = colour;
    character.mGuildMemberCallName = title;
}

/// What can go into each other.
void FillWithGear(G_AVATAR_INFO& hero, int32_t slot) {
    constexpr int32_t robe = 20101, lantern = 21201, coat = 6001, farRobe = 6190;
    constexpr struct {
        int32_t item, improve, melt, options, more; // digits tell the options of costumes
    } gear[] = {{robe, 17, 8},
                {lantern},
                {lantern},
                {coat, 10, 0, 102001000},
                {farRobe, 20, 0, 10000, 100200000},
                {coat, 12, 0, 200100000, 10000000}};
    // What a row leaves out is 0. The slot is a copy: the caller's own count does not move on, so
    // whatever it packed afterwards would overwrite this gear.
    for (const auto& [item, improve, melt, options, more] : gear) {
        ITEM_FACTOR& thing = hero.mInventoryInfo[slot++];
        thing.mIndex = item;
        thing.mDuplication = 1;
        thing.mImprove = improve;
        thing.mMelt = melt;
        // These two fields hold the digits of the options here. On animals mImproveSafeDate is
        // used in yet another way, for how well fed they are, as Equip shows.
        thing.mExperience = options;
        thing.mImproveSafeDate = more;
    }
}

/// Skills, potions on their keys, and a bag with one of nearly everything.
void Equip(G_AVATAR_INFO& hero) {
    constexpr int32_t skills[] = {4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 58, 59, 60, 79, 80, 81, 82, 83, 85}, grade = 10,
                      keys[] = {8, 9, 10, 58, 12, 13, 14, 60};
    // Rows 0 to 2 already hold the skills every newcomer has, so the 20 skills here fill rows 3 to
    // 22.
    for (int32_t row = 3; const int32_t skill : skills) {
        hero.mSkillInfo(row, 0) = skill;
        hero.mSkillInfo(row++, 1) = grade;
    }
    std::ranges::copy(keys, hero.mSkillHotkeyInfo.begin());
    constexpr int32_t lifePotion = 24, manaPotion = 33, saber = 11202;
    hero.mItemHotkeyInfo[0] = lifePotion;
    hero.mItemHotkeyInfo[1] = manaPotion;
    hero.mWeaponInfo.mIndex = saber;
    hero.mAutoRecoveryLifeRatio = hero.mAutoRecoveryManaRatio = 30;
    constexpr int32_t oneTarget = 8, allAround = 10, fewest = 2, picksUp = 1;
    hero.mAutoHuntInfo = {oneTarget, allAround, 0, 0, 0, 0, 0, fewest, picksUp, picksUp, picksUp, picksUp};
    constexpr std::pair<int32_t, int32_t> counted[] = {
        {lifePotion, 50}, {manaPotion, 50}, {23, 20},   {35, 20},   {36, 20},   {38, 100},  {506, 3},
        {600, 30},        {1019, 40},       {1020, 20}, {1021, 20}, {1025, 12}, {1029, 5},  {1030, 5},
        {1048, 20},       {1052, 10},       {1106, 3},  {1107, 3},  {1115, 3},  {1127, 3},  {1145, 10},
        {1515, 20},       {1519, 3},        {1525, 8},  {1820, 20}, {2003, 10}, {2004, 5},  {2109, 5},
        {2501, 2},        {5006, 1},        {40101, 5}, {40102, 2}, {40301, 5}, {40801, 5}, {40151, 4}};
    constexpr int32_t single[] = {1012,  2080,  2611,  3501,  3601,  3701,  4017,  6001,  6190,  6501,  11102,
                                  11202, 11302, 20102, 20202, 20302, 20402, 20502, 20601, 21001, 21102, 11103};
    constexpr std::pair<int32_t, int32_t> boxes[] = {{2005, 10}, {2042, 5}, {2047, 3}, {2065, 5}};
    constexpr std::pair<int32_t, int32_t> recipes[] = {{1531, 3}, {1561, 3}, {1702, 2}, {1703, 2},
                                                       {1704, 2}, {1705, 2}, {1707, 1}};
    int32_t slot = 2; // the first hold what every newcomer has
    // Each call takes the next place in the bag. Only number and amount are set; whatever else a
    // thing needs is filled in after all have been packed.
    const auto pack = [&](int32_t item, int32_t amount) {
        hero.mInventoryInfo[slot].mIndex = item;
        hero.mInventoryInfo[slot++].mDuplication = amount;
    };
    for (const auto& [item, amount] : counted)
        pack(item, amount);
    for (const int32_t item : single)
        pack(item, 1);
    for (const auto& [item, amount] : boxes)
        pack(item, amount);
    for (const auto& [item, amount] : recipes)
        pack(item, amount);
    constexpr int32_t pet = 1002, animal = 2601, horse = 2611, satiety = 100000;
    constexpr int32_t sword = 11103, mayTranscend = 33;
    hero.mEquipInfo[0].mIndex = pet;
    hero.mEquipInfo[7].mIndex = animal;
    hero.mEquipInfo[7].mImprove = 1;
    hero.mEquipInfo[7].mImproveSafeDate = satiety / 2; // it would eat
    // The horse and the sword were packed like the other single things and are found again by
    // their numbers. The gear comes after this loop and brings its own values.
    for (ITEM_FACTOR& item : hero.mInventoryInfo)
        if (item.mIndex == horse)
            item.mImproveSafeDate = satiety;
        else if (item.mIndex == sword)
            item.mImprove = mayTranscend;
    FillWithGear(hero, slot);
    // Two things of a newcomer, 68 packed here and six pieces of gear take 76 places, more than
    // the 60 a newcomer has.
    hero.mInventoryInfoSize = 300;
    hero.mInventorySilverMoney = 25000000;
}

// The values go to the client as they stand, so they must not be renumbered.
enum SignInResult : int32_t { Welcome = 0, PlaysAlready = 4, Full = 6, AwaitsDeletion = 14, CannotBeOpened = 15 };

// A refusal has the same form as a welcome and so carries a full set of empty characters.
std::string Refusal(SignInResult reason) {
    return SignInReply(reason, "", std::vector(Slots, Fresh<G_AVATAR_INFO>()));
}

void Report(const std::exception& trouble) {
    std::fprintf(stderr, "world: %s\n", trouble.what());
}

/// May hide, and film the world.
G_AVATAR_INFO GameMaster() {
    constexpr int32_t seen = 1;
    G_AVATAR_INFO master = Newcomer("Cheonja", 1, false, 1, 1, 1, 1);
    master.mLevel = 145;
    master.mGMState = seen;
    return master;
}

} // namespace

Accounts::Accounts(std::string folder) : folder(std::move(folder)) {}

// What has changed since the last saving is written now. An exception that left a destructor would
// end the program, so trouble is only reported.
Accounts::~Accounts() {
    try {
        Write(Changes());
    } catch (const std::exception& trouble) {
        Report(trouble);
    }
}

void Accounts::Serve(GameServer& game, GameServer& zone, const std::function<void()>& keep) {
    zonePort = zone.Port();
    // Wraps a method for the game server: it runs under guard, and keep is called after the
    // unlock. Changes locks guard too, so a keep that saves would block itself if the lock were
    // still held. The method and keep are copied, because the answers outlive this call. When a
    // method throws, the lock is released and keep is not called.
    const auto answer = [&](int32_t id, auto operation) {
        game.SetAnswer(id, [this, operation, keep](const Request& request) {
            std::unique_lock lock(guard);
            const std::string reply = (this->*operation)(request);
            lock.unlock();
            if (keep)
                keep();
            return reply;
        });
    };
    // Signing in is answered apart from the others, since it must also look at the connections.
    // present and inWorld have room for one player, so a second is refused while anybody else is
    // connected to either server. The zone is captured by reference and must live as long as these
    // answers do.
    game.SetAnswer(1, [this, &zone](const Request& request) {
        if (request.others > 0 || zone.Clients() > 0)
            return Refusal(Full);
        std::lock_guard lock(guard);
        return SignIn(request);
    });
    answer(3, &Accounts::Create);
    answer(4, &Accounts::Delete);
    answer(5, &Accounts::EnterZone);
    answer(6, &Accounts::ChangeName);
    answer(7, &Accounts::ChooseLeader);
    answer(8, &Accounts::ChangeLook);
    answer(11, &Accounts::ChangeTribe);
    answer(13, &Accounts::TellEvents);
    answer(14, &Accounts::Restore);
}

std::string Accounts::SignIn(const Request& request) {
    const auto now = int32_t(std::time(nullptr));
    const std::string name = request.TextAt(12, 101);
    try {
        // The hold comes before the reading, so that no other process changes the file in between.
        // present is set after both have worked; until then a refusal leaves the account signed in
        // before untouched.
        if (!Hold(name))
            return Refusal(PlaysAlready);
        Load(name);
    } catch (const std::exception& trouble) {
        Report(trouble);
        return Refusal(CannotBeOpened);
    }
    present = name;
    // closed is the time at which the account ends, or 0 while it is open. Once that time has
    // passed, the player gets the account as on its first day.
    if (const int32_t end = accounts[present].closed; end != 0 && end <= now)
        Begin(present, FirstDay(present));
    Account& account = accounts[present];
    // Deleted characters go here, at the first sign-in after their time; until then they keep
    // their slot and can be taken back.
    for (G_AVATAR_INFO& character : account.characters)
        if (character.mDeleteTime != 0 && character.mDeleteTime <= now)
            character = Fresh<G_AVATAR_INFO>();
    const G_MEMBER_INFO known = AccountIn(account.world);
    // An account that is closed but has not ended is loaded all the same, and with that Restore
    // can find it by its name.
    return SignInReply(account.closed != 0 ? AwaitsDeletion : Welcome, present,
                       {account.characters.begin(), account.characters.end()}, account.closed, &known);
}

std::string Accounts::Create(const Request& request) {
    constexpr int32_t created = 0, nameTaken = 2;
    const int32_t slot = request.At<int32_t>(4);
    const std::string name = NameIn(request, 8);
    Characters& characters = accounts[present].characters;
    // Slots count from 1 in the messages and from 0 in the list.
    if (slot < 1 || slot > characters.Length() || !characters[slot - 1].mAvatarName.empty())
        throw Failure("slot " + std::to_string(slot) + " is not free");
    // Six numbers follow the name from byte 29 on, four bytes each; number(5), which makes a
    // vagabond, lies at 29 + 4 * 5 = 49.
    const auto number = [&](int place) { return request.At<int32_t>(29 + 4 * place); };
    const G_AVATAR_INFO character =
        Newcomer(name, number(0), number(5) == 1, number(1), number(2), number(3), number(4));
    // Asked only after the character is made, because the refusal carries it as well. Its slot
    // stays free.
    if (IsTaken(name))
        return Message(3, nameTaken, slot, character);
    characters[slot - 1] = character;
    return Message(3, created, slot, character);
}

std::string Accounts::Delete(const Request& request) {
    constexpr int32_t patience = 3 * 86400;
    const int32_t slot = request.At<int32_t>(4), server = request.At<int32_t>(8);
    G_AVATAR_INFO& character = Asked(request);
    // Asking a second time takes the deletion back and answers with a time of 0. Otherwise the
    // character has three days, which SignIn checks. One that goes to another server leaves its
    // slot at once.
    if (server != 0) // to another server
        character = Fresh<G_AVATAR_INFO>();
    else
        character.mDeleteTime = character.mDeleteTime == 0 ? int32_t(std::time(nullptr)) + patience : 0;
    return Message(4, slot, server, character.mDeleteTime, int32_t(0));
}

std::string Accounts::EnterZone(const Request& request) {
    const int32_t asked = request.At<int32_t>(8);
    G_AVATAR_INFO& character = Asked(request);
    // A zone of 0 means where the character was last. If that is unknown too, it begins in the
    // zone with the number of its tribe.
    if (asked != 0 || ZoneOf(character) == 0)
        ArriveIn(character, asked != 0 ? asked : character.mTribe[0]);
    // Kept only after Asked has found the character, so Traveller can use the slot without
    // checking it again. It counts from 1, and 0 stands for nobody.
    travels = request.At<int32_t>(4);
    return Message(5, int32_t(0), ZoneOf(character), wire::Put("127.0.0.1", 16), int32_t(zonePort));
}

engine::Array<G_AVATAR_INFO> Accounts::SampleCharacters() {
    constexpr int32_t cap = 4017, coat = 6001, cloak = 20601, necklace = 20403;
    // Five characters for six slots: in the sample account one stays free for a new one.
    Characters characters(5);
    characters[0] = Newcomer("Baekho", 1, false, 1, 1, 1, 1);
    characters[1] = Newcomer("Yeonhwa", 2, false, 2, 1, 1, 2);
    characters[2] = Newcomer("Heukryong", 3, false, 1, 3, 3, 2);
    characters[3] = Newcomer("Seolhwa", 1, true, 2, 2, 2, 1);
    characters[4] = Newcomer("Sohee", 3, false, 2, 4, 4, 1);
    const int32_t levels[] = {145, 87, 145, 34, 9};
    const int32_t weapons[] = {19, 18, 29, 10, 0}; // how far enhanced
    for (int i = 0; i < 5; ++i) {
        characters[i].mEquipInfo[5].mImprove = weapons[i];
        characters[i].mLevel = levels[i];
        // Life and strength follow the level, and halves are cut off: level 87 gives 174 for the
        // first two and 43 for the others.
        characters[i].mVitality = characters[i].mKi = 2 * levels[i];
        characters[i].mStrength = characters[i].mWisdom = levels[i] / 2;
    }
    Join(characters[0], "Nine Peaks", 13, 255215130, "Munjigi");
    Join(characters[2], "Black River", 40, 255170150, "");
    characters[0].mContributionPoint = 12400;
    characters[0].mEquipInfo[1].mIndex = cloak;
    // Dress changes the numbers of things and nothing else, so the enhancement given to the weapon
    // above stays.
    Dress(characters[0], 3);
    Equip(characters[0]);
    GiveGoldPackages(characters[0]);
    BecomeLeader(characters[0]);
    FillNests(characters[0]);
    Dress(characters[1], 2);
    Dress(characters[2], 2);
    characters[2].mEquipInfo[7].mIndex = 2611; // rides it
    characters[2].mEquipInfo[7].mImproveSafeDate = 100000;
    characters[2].mEquipInfo[7].mSocketInfo = {3511, 3611, 3711, 0, 0}; // in good armour
    characters[2].mAnimalSummonState = 1;
    characters[2].mEquipInfo[3].mIndex = necklace; // for which the horse shines
    characters[2].mEquipInfo[3].mImprove = 30;
    characters[4].mEquipInfo[10].mIndex = cap;
    characters[4].mEquipInfo[9].mIndex = coat;
    return characters;
}

G_AVATAR_INFO Accounts::Traveller() {
    std::lock_guard lock(guard);
    if (travels == 0)
        throw Failure("no character has gone into the world");
    // From here on what comes back from the zone belongs to this account, even if another one
    // signs in meanwhile. The zone gets a copy; its changes return through Remember.
    inWorld = present;
    return CopyOf(accounts.at(present).characters[travels - 1]);
}

int32_t Accounts::SlotOfTraveller() {
    std::lock_guard lock(guard);
    return travels;
}

// Takes over how the character is now, found by its name. When the account has begun anew in the
// meantime, Begin has cleared inWorld, and what the old traveller did is dropped.
void Accounts::Remember(const G_AVATAR_INFO& traveller) {
    std::lock_guard lock(guard);
    const auto account = accounts.find(inWorld); // others may have one of the same name: not all were read at once
    if (account == accounts.end())
        return;
    for (G_AVATAR_INFO& character : account->second.characters)
        if (character.mAvatarName == traveller.mAvatarName)
            character.Assign(traveller);
}

std::string Accounts::World() {
    std::lock_guard lock(guard);
    // Throws when nobody is in the world, while RememberWorld silently does nothing then.
    return accounts.at(inWorld).world;
}

void Accounts::RememberWorld(const std::string& world) {
    std::lock_guard lock(guard);
    if (const auto found = accounts.find(inWorld); found != accounts.end())
        found->second.world = world;
}

std::string Accounts::AnswerInWorld(const Request& request) {
    enum Asks : int32_t { Links = 112, Events = 148, Closes = 150 };
    // These messages do not come through the answers set in Serve, so the lock is taken here.
    // Link, TellEvents and Close rely on it and do not lock by themselves. For any other message
    // the reply is empty.
    std::lock_guard lock(guard);
    switch (request.kind.id) {
    case Links:
        return Link(request);
    case Events:
        return TellEvents(request);
    case Closes:
        return Close();
    }
    return "";
}

/// From now on the player signs in with the account of another service.
std::string Accounts::Link(const Request& request) {
    constexpr int32_t linked = 0, failed = 1, taken = 100;
    const std::string name = request.TextAt(8, 101);
    // Stays at failed when MoveTo throws, for instance because the file cannot be written. The
    // account then goes on under its old name, as MoveTo changes nothing in memory before the
    // writing has worked.
    int32_t result = failed;
    try {
        result = MoveTo(name) ? linked : taken;
    } catch (const std::exception& trouble) {
        Report(trouble);
    }
    return Message(181, result, request.At<int32_t>(4), wire::Put(name, 101), wire::Put(name, 101));
}

/// Whoever has only looked in there has left nothing.
bool Accounts::IsFree(const std::string& name) const {
    const auto isUnused = [](const Account& account) {
        const auto isNobody = [](const G_AVATAR_INFO& character) { return character.mAvatarName.empty(); };
        return account.world.empty() && std::ranges::all_of(account.characters, isNobody);
    };
    // What is in memory is asked first, then the file, since an account that has not signed in
    // since the start is known from its file alone.
    const auto known = accounts.find(name);
    if (known != accounts.end() && !isUnused(known->second))
        return false;
    const std::optional<std::string> file = AreKept() ? engine::ReadFile(FileOf(name)) : std::nullopt;
    if (!file)
        return true;
    // Damage makes Read throw, which Link answers with failed, so a file that cannot be read in
    // full is not taken for a free one and overwritten.
    Account kept = FirstDay(name);
    Read(*file, kept);
    return isUnused(kept);
}

/// It is written down first: from then on nobody may know the old name.
bool Accounts::MoveTo(const std::string& name) {
    const std::string path = FileOf(name);
    // The new name is held before it is looked at, so that no other process can begin with it
    // between the check and the writing.
    if (!Hold(name) || !IsFree(name))
        return false;
    if (AreKept())
        Write({{path, Written(accounts.at(present))}});
    // An unused account may already be there under the new name, and insert would not put a second
    // one beside it. extract then lets the key change without copying the account. The old file is
    // still in written but belongs to no account now, so the next Changes has it removed.
    accounts.erase(name);
    auto account = accounts.extract(present);
    account.key() = inWorld = present = name;
    accounts.insert(std::move(account));
    return true;
}

std::string Accounts::Close() {
    constexpr int32_t patience = 14 * 86400; // as the client reckons
    // Nothing is deleted here. SignIn does that when it finds the time passed, and until then
    // Restore can set it back to 0.
    accounts.at(present).closed = int32_t(std::time(nullptr)) + patience;
    return Message(251, int32_t(0), int32_t(0), wire::Put("", 101));
}

std::string Accounts::Restore(const Request& request) {
    constexpr int32_t restored = 0, unknown = 1;
    const auto found = accounts.find(request.TextAt(4, 101));
    // exchange opens the account and tells in one step whether it was closed. One that was open is
    // answered like one that is not known.
    const bool isClosed = found != accounts.end() && std::exchange(found->second.closed, 0) != 0;
    return Message(252, isClosed ? restored : unknown);
}

std::string Accounts::ChangeName(const Request& request) {
    constexpr int32_t changed = 0, noScroll = 2, nameTaken = 3;
    const std::string name = NameIn(request, 8);
    G_AVATAR_INFO& character = Asked(request);
    // IsTaken would find the character itself, so a change from "Baekho" to "BAEKHO" needs this
    // exception. Asking for exactly the same name is refused as taken and costs nothing.
    const bool isOwn = character.mAvatarName != name && AreSame(character.mAvatarName, name); // with other capitals
    if (!isOwn && IsTaken(name))
        return Message(140, nameTaken, request.At<int32_t>(4), character);
    // The scroll is used up last, after the name has been found free, so a refusal does not cost
    // one.
    if (!UseUp(character, request.At<int32_t>(29)))
        return Message(140, noScroll, request.At<int32_t>(4), character);
    character.mAvatarName = name;
    return Message(140, changed, request.At<int32_t>(4), character);
}

std::string Accounts::ChangeLook(const Request& request) {
    constexpr int32_t changed = 0, noMirror = 1;
    G_AVATAR_INFO& character = Asked(request);
    // The look changes only when the thing named in the request was in the bag. The reply carries
    // the character either way, so the client sees what holds.
    const bool pays = UseUp(character, request.At<int32_t>(20));
    if (pays) {
        character.mGender = request.At<int32_t>(8);
        character.mHead = request.At<int32_t>(12);
        character.mFace = request.At<int32_t>(16);
    }
    return Message(162, pays ? changed : noMirror, request.At<int32_t>(4), character);
}

std::string Accounts::ChangeTribe(const Request& request) {
    const int32_t index = request.At<int32_t>(4), tribe = request.At<int32_t>(8); // the index counts from 0
    Characters& characters = accounts[present].characters;
    if (index < 0 || index >= characters.Length())
        throw Failure("there is no character " + std::to_string(index));
    // The namespace must be named, or this method would hide the function that does the work.
    const int32_t result = testworld::ChangeTribe(characters[index], tribe);
    return Message(244, result, index, int32_t(0));
}

/// The event in which everybody may change the tribe begins anew every hour.
std::string Accounts::TellEvents(const Request&) {
    constexpr int32_t hour = 3600, events = 1, tribeChange = 1, running = 1;
    // The seconds to the next full hour: at ten past it is 3600 - 600 = 3000, and on the hour
    // itself 3600 rather than 0.
    return Message(246, events, tribeChange, hour - int32_t(std::time(nullptr) % hour), running);
}

std::string Accounts::ChooseLeader(const Request& request) {
    G_AVATAR_INFO& leader = Asked(request);
    BecomeLeader(leader);
    return Message(152, int32_t(0), request.At<int32_t>(4), leader.mLevelEventPoint);
}

// Finds the character that a request names by its slot, from 1 on, at byte 4. An empty or
// impossible slot throws, so callers may change what they get. The reference leads into the
// account itself and holds only while guard is locked.
G_AVATAR_INFO& Accounts::Asked(const Request& request) {
    const int32_t slot = request.At<int32_t>(4);
    Characters& characters = accounts[present].characters;
    if (slot < 1 || slot > characters.Length() || characters[slot - 1].mAvatarName.empty())
        throw Failure("there is no character in slot " + std::to_string(slot));
    return characters[slot - 1];
}

bool Accounts::IsTaken(const std::string& name) const {
    // Searches all accounts read so far, not just the present one, and then the names the world
    // itself uses. Characters in files that have not been read are not found.
    for (const auto& [known, account] : accounts)
        for (const G_AVATAR_INFO& character : account.characters)
            if (AreSame(character.mAvatarName, name))
                return true;
    return !NameInWorld(name).empty();
}

std::string Accounts::FileOf(const std::string& account) const {
    // The name is hashed, so that what a player types does not become part of the path. The lock
    // and the copy of a damaged file add their endings to it.
    return folder + "/" + engine::Sha256(account);
}

Accounts::Account Accounts::FirstDay(const std::string& name) {
    Characters characters(Slots);
    for (G_AVATAR_INFO& character : characters)
        character.Initialize();
    if (name == SampleAccount)
        std::ranges::copy(SampleCharacters(), characters.begin());
    if (name == MasterAccount)
        characters[0] = GameMaster();
    // What is not named stays at its default, so the account is open and has no world yet.
    return {.characters = characters};
}

void Accounts::Begin(const std::string& name, const Account& account) {
    if (inWorld == name)
        inWorld.clear(); // what goes on there belongs to what the account was
    accounts[name] = account;
}

// Makes sure that no other process uses this account, by a lock that lasts as long as its entry in
// held. It is true at once when nothing is kept on disk or the lock is already ours, and false
// when somebody else has it, which SignIn answers with PlaysAlready.
bool Accounts::Hold(const std::string& account) {
    std::lock_guard lock(disk);
    const std::string path = FileOf(account);
    if (!AreKept() || held.contains(path))
        return true;
    std::filesystem::create_directories(folder);
    const std::shared_ptr<void> hold = engine::HoldFile(path + ".lock"); // the file itself is replaced again and again
    if (hold)
        held.emplace(path, hold);
    return hold != nullptr;
}

/// A damaged file stays beside the one that takes its place. Until all that has worked nothing is begun.
void Accounts::Load(const std::string& name) {
    const std::string path = FileOf(name);
    std::lock_guard lock(disk);
    const std::optional<std::string> file = AreKept() ? engine::ReadFile(path) : std::nullopt;
    // If the file is still as it was last read or written, the account in memory is at least as
    // new and is kept, with changes not yet saved. A file that has changed or gone since then wins
    // over memory. Without files both sides are empty, so memory stays.
    if (accounts.contains(name) && file == written[path])
        return;
    // Read writes over this first day, so a new account, or a slot that damage made unreadable,
    // has something to begin with.
    Account account = FirstDay(name);
    try {
        if (file)
            Read(*file, account);
    } catch (const Failure& damage) {
        const std::string aside = path + ".damaged-" + std::to_string(std::time(nullptr));
        engine::WriteFile(aside, *file);
        std::fprintf(stderr,
                     "world: an account is damaged: %s. Its file is kept as %s; it goes on with what can be read\n",
                     damage.what(), aside.c_str());
    }
    Begin(name, account);
    // Remembers what was read, not what Written would make of it. Changes therefore sees a
    // difference for a new, repaired or older file and has it written in the present form.
    written[path] = file;
}

/// A file holds the characters as they go over the wire, when the account ends, and its world. Those of earlier
/// versions end with the characters. What comes before some damage is taken over.
void Accounts::Read(const std::string& file, Account& account) {
    wire::WireReader read({reinterpret_cast<const uint8_t*>(file.data()), file.size()});
    for (G_AVATAR_INFO& known : account.characters) {
        // Read into a character of its own first: if damage throws halfway, the slot keeps what it
        // had instead of half a character.
        auto character = Fresh<G_AVATAR_INFO>();
        read(character);
        PutRight(character);
        known = character;
    }
    if (size_t(read.Place()) == file.size())
        return;
    read(account.closed);
    // The world has no length of its own; it is simply the rest of the file and must stay last.
    const std::string world = file.substr(size_t(read.Place()));
    // The readable part is stored before the throw, so Load can go on with it and still learn that
    // something was lost.
    account.world = Undamaged(world);
    if (account.world != world)
        throw Failure("not all that has come of its world can be read");
}

// Must keep the order that Read expects: characters, the end of the account, the world.
std::string Accounts::Written(const Account& account) {
    std::string file;
    wire::WireWriter write(file);
    write(account.characters);
    write(account.closed);
    return file + account.world;
}

/// One that has another name now is to be removed under the old one.
Accounts::Files Accounts::Changes() {
    // Both mutexes are taken in one step, which cannot deadlock with SignIn, where disk is taken
    // while guard is held.
    std::scoped_lock lock(guard, disk);
    if (!AreKept())
        return {};
    // Each path known so far first counts as one to remove, and then the accounts put their
    // contents over it. What is left without contents belonged to an account that has moved to
    // another name.
    Files changes;
    for (const auto& [path, file] : written)
        changes[path] = std::nullopt;
    for (const auto& [name, account] : accounts)
        changes[FileOf(name)] = Written(account);
    // Drops what is not ours to write, because its lock is not held, and what is already on disk
    // in just this form. A removal done before is remembered as empty in written, so it does not
    // come up again.
    std::erase_if(changes, [&](const auto& change) {
        const auto known = written.find(change.first);
        return !held.contains(change.first) || (known != written.end() && known->second == change.second);
    });
    // Gives back the locks of accounts that nobody plays and that have nothing left to save, so
    // that another process can open them. One with changes keeps its lock until a later call finds
    // it written.
    std::erase_if(held, [&, played = std::array{FileOf(present), FileOf(inWorld)}](const auto& hold) {
        return std::ranges::count(played, hold.first) == 0 && !changes.contains(hold.first);
    });
    return changes;
}

/// What goes is removed last: until then its account may be nowhere else.
void Accounts::Write(const Files& files) {
    std::lock_guard lock(disk);
    // Two passes, because the map is sorted by path and a removal could otherwise come before the
    // writing of the same account under its new name.
    for (const auto& [path, file] : files)
        if (file) {
            std::filesystem::create_directories(folder);
            engine::WriteFile(path, *file);
            // Noted file by file: if a later one fails and throws, the next Changes brings back
            // just what is still to do.
            written[path] = file;
        }
    for (const auto& [path, file] : files)
        if (!file) {
            std::filesystem::remove(path);
            written[path] = file;
        }
}

} // namespace testworld
