"""Whether what a press did can be right.

Each judgement gives the faults that it sees, as pairs of a kind and what is wrong."""

import collections
import csv
import re

from game import PLAY_SCREEN, PROJECT

OF_ONE_SIDE = {"mLogoutInfo", "mPlayTime", "mLoginTime", "mID", "mBulletState", "mPartyGatherTime", "mTribe"}
BESIDE_WINDOWS = {PLAY_SCREEN, "MonsterUIInfo", "Notices", "ActorHudRoot", "DelayForTexture", "TopMenu"}
LOOKS_DISABLED = re.compile("UI_Rank/left/.*/(before|after)|TRIBECHANGEPanel/tribes/")  # when it leads nowhere
RAID_KEY = 1547  # spent by whoever follows the raid's sign
GO_ON = "UI/UITrade/right/buttons/go on"  # locks the own offer, then agrees to the partner's
CHANGES_BY_ITSELF = re.compile(rf"UI/({PLAY_SCREEN}|UITrade|UIChatting|UISiegPopup|TRIBECHANGEPanel|UIDeadPopup|"
                               "UI_Popup_Raid_Auction)/|.*/(not )?(composed|reinforced)$")  # these results play first
SHOWS_ANEW = re.compile("UI/UI_Guild")  # when its members do something
NO_TEXT = re.compile(r"_!S|InvalidID|\{\d")


def read(file):
    return (PROJECT / file).read_text(encoding="utf-8-sig")


FIELDS = re.findall(r"visit(?:\.Local)?\(self\.(\w+)", read("src/records/G_AVATAR_INFO.h"))
NAMES = {int(number): name for number, name in
         re.findall(r"^5(\d{5}),([^\\\n]+)", read("content/bundles/stringtable/str_table_eng.csv"), re.M)}
TEXTS = dict(re.findall(r"^(\d+),(.+)", read("content/bundles/stringtable/str_table_eng.csv") +
                        read("content/resources/Localization/StringTable/def_str_table_eng.csv"), re.M))
REFUSED = {TEXTS[text] for text in ("100468", "100472", "100500", "100520")}  # what others have asked, maybe by waiting
ACCEPTED = {TEXTS[text] for text in ("100469", "100476", "100501", "100521")}
AGREED, LOCK = TEXTS["11203"], TEXTS["100487"]
NEWS = "12084", "990476", "990855", "993520", "993570", "993680", *(text for text in TEXTS if text.startswith("785"))
COMES_ANYWAY = re.compile("|".join([r"\[", *(re.sub(r"\\{.+?\\}", ".+", re.escape(TEXTS[text])) + "$"
                                             for text in NEWS if TEXTS[text] != "{0}")]))  # whatever he presses
COME_BY_THEMSELVES = {"UICombat", "UI_Popup_Raid_Auction"}  # and stand beside whatever is open
ICONS = {int(row["mIndex"]): f"002_{int(row['m2DDataNumber']):05}.IMG"
         for row in csv.DictReader(read("content/bundles/data_csv/ITEM_INFO.CSV").splitlines())}


def kind_of(path):
    """The same for all places of a list."""
    return re.sub(r"(?<=[/ ])\d+(?=/|$)", "#", path)


def window_of(path):
    """Some hang on the play screen."""
    names = path.split("/")[1:3] + ["", ""]
    return names[1] if names[0] == PLAY_SCREEN and names[1].startswith("UI") else names[0]


def field(held, name):
    return held["avatar"][FIELDS.index(name)]


def equalled(held):
    """What a side holds, without what only one of them counts."""
    avatar = dict(zip(FIELDS, held["avatar"]))
    worn = [list(item) for item in avatar["mEquipInfo"]]
    worn[7][5] = 0  # how hungry the soul animal is
    avatar["mEquipInfo"] = worn[:13] + [item[0] for item in worn[13:]]  # the last travel as bare numbers
    for name in OF_ONE_SIDE:
        del avatar[name]
    return avatar


def unequal(known, held):
    """What the client knows of the player is what the world holds: by name, what differs."""
    pairs = {name: (value, equalled(held)[name]) for name, value in equalled(known).items()}
    for side in (known, held):
        side["guild"][14] = ""  # its notice in few letters; the one in all follows
    pairs |= {name: (known[name], held[name]) for name in ("party", "guild") if held[name][0]}  # the name of one that is
    return {name: pair for name, pair in pairs.items() if pair[0] != pair[1]}


def shown_wrong(screen, held):
    """Numbers that stand twice agree: those in the title bar, and the slots of the bag in every list."""
    bag, texts, wrong = field(held, "mInventoryInfo"), {path: text for path, text, _ in screen["texts"]}, {}
    true = {"bag": f"{sum(item[0] != 0 for item in bag)}/{field(held, 'mInventoryInfoSize')}",
            "silver": f"{field(held, 'mInventorySilverMoney'):,}", "gold": f"{field(held, 'mGoldMoney'):,}"}
    for what, number in true.items():
        if (shown := texts.get(f"UI/TopMenu/owns/{what}/label", number)) != number:
            wrong[f"{what} in the title bar"] = shown, number
    for path, item, slot, worn, amount, _ in screen["items"]:
        if worn or not 0 <= slot < len(bag) or re.search("Trade|Market|Production|Gacha|[mM]aterial", path):
            continue  # these show less than the slot holds
        shows = [item, int(amount)] if amount.isdigit() and bag[slot][1] > 1 else [item]
        if shows != bag[slot][:len(shows)]:
            wrong[kind_of(path)] = f"{shows} for slot {slot}", bag[slot][:2]
    return wrong


def owned(held):
    """How many of each item the player has, wherever they are."""
    lists = [field(held, name) for name in ("mInventoryInfo", "mEquipInfo", "mEquipInfo_2", "mTradeInfo")]
    amounts = collections.Counter()
    for item in sum(lists, [field(held, "mWeaponInfo")]):
        amounts[item[0]] += max(item[1], 1) if item[0] else 0
    return amounts


def ticked_on(screen):
    return {item for _, item, _, _, _, tick in screen["items"] if tick}


def used_by_key(before, after):
    """Potions and darts, also those that go by themselves."""
    return {item for item in owned(before) - owned(after) if item in field(before, "mItemHotkeyInfo")}


def taken_unshown(presses, ticked, before, after):
    """What is gone was named, pictured or ticked before the last presses, and a price stood there. Presses are pairs of a
    path and the screen before it."""
    path = presses[-1][0]
    sells = "/selling/" in path  # that page lies over the facts of some item, and sells what was ticked or asked about
    told = "/selling/|UIPopUpCommon/" if sells else ""
    screens = [screen for pressed, screen in presses if re.search(told, pressed)]
    texts = " | ".join(re.sub(r"\[[^\]]*\]", "", text).lower() for screen in screens for place, text, _ in screen["texts"]
                       if window_of(place) != PLAY_SCREEN and re.search(told, place))
    ticked = ticked.union(*map(ticked_on, screens))
    pictures = {icon for screen in screens for place, icon in screen["icons"]
                if not sells and not re.search(r"/list/\d+/", place)}  # lists show everything
    for item, amount in (owned(before) - owned(after)).items():
        name = NAMES.get(item, "?")
        by_key = item in used_by_key(before, after) or item == RAID_KEY and path.endswith("row/raid")
        if not (item in ticked or by_key or ICONS.get(item) in pictures or name.lower() in texts):
            yield "took what was not shown", f"{kind_of(path)}: {amount} x {name} ({item})"
    for money in "mGoldMoney", "mInventorySilverMoney":
        paid = field(before, money) - field(after, money)
        if paid > 0 and not re.search(rf"(?<![\d,]){paid:,}(?![\d,])", texts):
            yield "took what was not shown", f"{kind_of(path)}: {paid} of {money}"


def taken_twice(path, screen, before, after):
    """Quick taps take no more than one: what stands in the row of their button, or in its window; for the answer to a
    question, anywhere."""
    if window_of(path) == PLAY_SCREEN or "/info/buttons/" in path:  # potions, and boxes of which all may be opened
        return
    row = re.match(r".*/rows/\d+/", path)
    near = row.group() if row else "" if window_of(path) == "UIPopUpCommon" else "/".join(path.split("/")[:2])
    texts = " | ".join(text for place, text, _ in screen["texts"] if place.startswith(near)).replace(",", "")
    taken = {NAMES.get(item, item): amount for item, amount in (owned(before) - owned(after)).items()
             if item not in ticked_on(screen)}
    taken |= {money: field(before, money) - field(after, money) for money in ("mGoldMoney", "mInventorySilverMoney")}
    for what, amount in taken.items():
        if amount > 1 and not re.search(rf"(?<!\d){amount}(?!\d)", texts):
            yield "taken twice", f"{kind_of(path)}: {amount} of {what}"


def looks(screen, path):
    """Of its window, and which are open."""
    own = {panel: look for panel, look in screen["looks"].items() if window_of(panel) == window_of(path)}
    return own, set(screen.get("pages", ())) - COME_BY_THEMSELVES, [screen.get(what) for what in ("scene", "screens", "page")]


def agreed_unseen(before, after):
    """Nobody agrees to a trade while the button is grey, nor with the taps that lock his own offer."""
    grey = any(button["path"] == GO_ON and not button["enabled"] for button in before["buttons"])
    locks = LOCK in (text for _, text, _ in before["texts"])
    if AGREED in (text for _, text, _ in after["texts"]) and (grey or locks):
        yield "agreed unseen", "the button was grey" if grey else "with the press that locks"


def accepted_unseen(notices):
    """To be asked after a finger has tapped where the "yes" of a question came."""
    return [("accepted unseen", notice) for notice in notices if notice in ACCEPTED]


def seen_wrong(screen, notices):
    """At most one page is open, and no text is missing, cut or outside the picture."""
    pages = set(screen["pages"]) - COME_BY_THEMSELVES
    if len(pages) > 1:
        yield "two pages", " and ".join(sorted(pages))
    moves = "MonsterUIInfo|ActorHudRoot|Notices|/drawer/"
    for path, text, state in screen["texts"] + [["a notice", notice, ""] for notice in notices]:
        if NO_TEXT.search(text) or state and not re.search(moves, path):
            yield f"text {state}".strip(), f"{kind_of(path)}: {text}"
