/*
 * Announces rare items that somebody has found or improved. Each handler reads a person and an
 * item, and rules about grade, type and step decide whether it is news and which text and notice
 * it gets. Some fields of the item's record carry other meanings here, such as how it was found or
 * how many there are, so they must not be read as ordinary item values. The table at the end ties
 * kinds of news to handlers.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/ui/TextLayout.h"
#include "messages/Objects.h"
#include "messages/news/NewsKind.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"

// Who has found or made something rare.

namespace {

using namespace UtilitySetting;

constexpr int32_t Rarest = 4; // grade

/// A text, and the notice in whose place and colour it shows; none for nothing.
struct Line {
    // A text of 0 stands for no news, which is what TellImproved tests.
    int32_t text = 0, notice = 0;
};

struct ItemOfPerson {
    std::string person;
    ITEM_FACTOR item;
};

// The whole person is read to reach the item behind it, but only the name is kept.
ItemOfPerson ReadItemOfPerson(wire::WireReader& message) {
    const Person person = ReadPerson(message);
    return {person.name, ReadItem(message)};
}

// Each text gets person, colour and item name in this order; further values, such as an amount,
// follow.
template <class... More> std::string Told(int32_t text, const ItemOfPerson& news, const More&... more) {
    return VDStringTable::Get(text, engine::AsWritten(news.person), GetItemGradeColor_Hex(news.item.mIndex),
                              ITEM_EXTENSIONS::GetName(news.item), more...);
}

int32_t StepOf(const ITEM_FACTOR& item) {
    return Data().GET_STEP_WITH_ITEM_DATA(item.mIndex);
}

bool IsRarest(const ITEM_FACTOR& item) {
    return ITEM_EXTENSIONS::Get_TypeInfo1(item) == Rarest;
}

// Something has become better

Line OfWrist(int32_t step) {
    constexpr int32_t last = 10, first = 6;
    // Step 10 has a text of its own, steps 6 to 9 share another, and step 5 and below are no news.
    if (step == last)
        return {10277_text, 37_notice};
    return step >= first ? Line{12355_text, 38_notice} : Line{};
}

Line OfProtector(int32_t mark) {
    // These marks arrive in the item's experience field; a value other than -1 and -2 is no news.
    constexpr int32_t composed = -1, awakened = -2;
    if (mark == awakened)
        return {12441_text, 90_notice};
    return mark == composed ? Line{12420_text, 89_notice} : Line{};
}

Line OfImproved(const ITEM_FACTOR& item) {
    constexpr int32_t lastJewel = 8;
    // The order matters: grade first, then wrist items, jewels and protectors, each with its own
    // rule. What is left gets the general text.
    if (!IsRarest(item))
        return {};
    if (IsWristType(ITEM_EXTENSIONS::Get_TypeInfo2(item)))
        return OfWrist(StepOf(item));
    // Jewels are told of at every step; step 8 only changes the text, not the notice.
    if (Check_Jewel(item.mIndex))
        return {StepOf(item) == lastJewel ? 12627_text : 10276_text, 39_notice};
    if (IsAllProtectorEquipment(item.mIndex))
        return OfProtector(item.mExperience);
    return {10277_text, 40_notice};
}

/// A costume with many additions is told of once more, in a colour of its own.
void TellImproved(wire::WireReader& message) {
    constexpr int32_t manyAdditions = 3, costume = 41_notice;
    const ItemOfPerson news = ReadItemOfPerson(message);
    if (const Line line = OfImproved(news.item); line.text)
        Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(line.notice, Told(line.text, news));
    // Independent of the rule above, so a costume can be told of here even if it gave no line
    // there.
    if (Data().GET_MAX_COSTUME_OptionCount(news.item) >= manyAdditions)
        Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(
            costume,
            VDStringTable::Get(10277, engine::AsWritten(news.person), "[E300C5]", ITEM_EXTENSIONS::GetName(news.item)));
}

// Something was found. What the item's record does not need carries how.

constexpr struct {
    int32_t item, notice;
} Single[] = {{2078, 45_notice},  {2079, 46_notice},  {3516, 44_notice},  {3616, 44_notice},  {3716, 44_notice},
              {40134, 43_notice}, {40208, 43_notice}, {40308, 43_notice}, {40408, 43_notice}, {40508, 43_notice},
              {40680, 43_notice}, {40708, 43_notice}, {40808, 43_notice}};

constexpr int32_t Several = 93_notice; // the notice that tells how many

/// The first rule that holds decides; 0 for what is no news.
int32_t NoticeOfFound(const ITEM_FACTOR& item) {
    // For a found item, mImprove says how it was found, mExperience is what the list of box
    // results is searched with, and mMelt is the amount. An item of 5 pieces with mImprove 2 gives
    // notice 93, and a single one gives 92, unless the box rule has matched first.
    constexpr int32_t ofBox = 42_notice, one = 92_notice, plain = 47_notice, worn = 82_notice, listed = 1000000,
                      lastWrist = 10;
    enum How : int32_t { InBox = 1, InAmounts };
    // Boxes come first, so their items are news whatever their grade.
    if (Data().Check_T_NEWS_GACHA_RESULT_ITEM(item.mExperience, item.mIndex) || item.mImprove == InBox)
        return ofBox;
    if (item.mImprove == InAmounts)
        return item.mMelt > 1 ? Several : one;
    // The listed items are checked before the grade, which lets lower grades through.
    if (std::ranges::count(Data().GET_CONTENTS_DATA(listed).mOptions, item.mIndex) > 0)
        return plain;
    // Wrist items must have reached step 10; at step 9 even the rarest are no news.
    if (!IsRarest(item) || (IsWristTypeWithItemIndex(item.mIndex) && StepOf(item) != lastWrist))
        return 0;
    // Items with a notice of their own are looked up before the general rule below would give them
    // 47 or 82.
    for (const auto& [number, notice] : Single)
        if (number == item.mIndex)
            return notice;
    return ITEM_EXTENSIONS::Get_EquipType2(item) == 1 ? worn : plain;
}

void TellFound(wire::WireReader& message) {
    const ItemOfPerson news = ReadItemOfPerson(message);
    const int32_t notice = NoticeOfFound(news.item);
    // Only this text has a place for the amount. The notice for one piece uses the common text
    // instead.
    if (notice == Several)
        Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(notice, Told(12464_text, news, news.item.mMelt));
    else if (notice)
        Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(notice, Told(10278_text, news));
}

/// Of what is worn plainly, only the last step of each kind is special.
bool IsSpecial(const ITEM_FACTOR& item) {
    // Matches 5008, 5108 and so on up to 5808. 5107 lies in the range but ends in 07, so it is not
    // a last step.
    const bool lastStep = item.mIndex >= 5008 && item.mIndex <= 5808 && item.mIndex % 100 == 8;
    return IsRarest(item) && (ITEM_EXTENSIONS::Get_EquipType2(item) != 1 || lastStep);
}

void TellSpecial(wire::WireReader& message) {
    const ItemOfPerson news = ReadItemOfPerson(message);
    if (IsSpecial(news.item))
        Global().SHOW_MESSAGE_4(Told(10279_text, news));
}

void TellHighStep(wire::WireReader& message) {
    constexpr int32_t highStep = 3, notice = 70_notice;
    const ItemOfPerson news = ReadItemOfPerson(message);
    // Step 3 is already enough, but only for the rarest grade. The notice names the person and not
    // the item.
    if (IsRarest(news.item) && StepOf(news.item) >= highStep)
        Global().SHOW_BROADCAST_MESSAGE_POPUP(notice, engine::AsWritten(news.person));
}

// Kinds 1 to 3 and 60 all start with the same person and item; they differ in the rules applied
// after reading.
constexpr NewsKind Kinds[] = {{1, TellImproved}, {2, TellFound}, {3, TellSpecial}, {60, TellHighStep}};

} // namespace

std::span<const NewsKind> ItemNews() {
    return Kinds;
}
