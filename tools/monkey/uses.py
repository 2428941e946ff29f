"""Where things are sold, how those are used whose page has no button for it, and what may change nothing.

Ways are steps of a hero, whose do() knows them all."""

import time
import typing

from places import AGREE, NO_MAIL

INFO, WORN = "UI/UICharacter/equipment/left/info", "UI/UICharacter/equipment/left/worn"
MENU = 'leave; tap **/icons/menu; tap "**/MainMenu/**'
SHOP = "leave; tap **/icons/shop; tap **/UIShop/doors"
GUILD = f'{MENU}/guild"; pass 1'
ENLARGE = f'{GUILD}; tap "**/UIGuild_Info/info/left/grow shop"; on'  # the shop of a guild, which sells other things then
RICH = f"{SHOP}/right/gold; pass 1; tap **/grid/10020; on"  # he pays for his gold
NEXT_WEEK = int(time.time()) + 8 * 86400  # castles serve nobody who has just joined


def joined(guild):
    """The world lets him lead it, too."""
    return (f"{GUILD}; tap **/choice/join/find; pass 1; tap **/middle/{guild}/apply; answered 3; world admit; world promote 1; "
            "world honour 99999")


class Shop(typing.NamedTuple):
    products: str  # a pattern of their buttons
    way: str
    tabs: tuple = ()  # patterns: of the tabs, and of those in each
    before: str = ""  # once
    steps: int = 1  # of a guild's


GOODS_FOR_SILVER, KIND = r"silver/left/goods/list/\d+$", r"silver/left/goods/\d$"
GOODS_OF_GUILD, TO_GUILD = r"shop/left/list/goods/\d+$", f"{GUILD}; tap **/UIGuild_Info/tabs/shop; pass 1"
SHOPS = {
    "silver shop's gear": Shop(GOODS_FOR_SILVER, f"{SHOP}/left/silver", tabs=("silver/tabs/gear$", KIND)),
    "silver shop's clothes": Shop(GOODS_FOR_SILVER, f"{SHOP}/left/silver", tabs=("silver/tabs/clothes$", KIND)),
    "silver shop": Shop(GOODS_FOR_SILVER, f"{SHOP}/left/silver", tabs=(r"silver/tabs/(?!gear|clothes)\w+$", KIND)),
    "gold shop": Shop(r"gold_shop/left/.*/grid/\d+$", f"{SHOP}/right/gold", tabs=(r"gold_shop/tabs/row/\d$",)),
    "event shop": Shop(r"event_shop/left/list/grid/\d+$", f"{SHOP}/right/event", before=RICH),
    "limited-time shop": Shop(r"UIGuerillaShop/left/list/grid/\d+$", f'{MENU}/event shop"; pass 1',
                              before=f"{RICH}; world sale 9999"),
    "level gifts": Shop(r"UILevelAchieveEvent/.*/list/\d+/exchange$", f'{MENU}/levels"; pass 1',
                        before=f'{MENU}/change"; {AGREE}; frames 60; tap "**/slot 1/choose leader"; {AGREE}; '
                               "tap **/CHARSELECTPanel/actions/connect; home; world level 158; world level-points 9999"),
    "castle shop": Shop(r"UICastleInfo/shop/list/rows/\d+$", "leave; world zone 65; home; meet 451; pass 1",
                        before=f"{RICH}; {joined(0)}; leave; world siege defend; clock utc {NEXT_WEEK}; clock local {NEXT_WEEK}"),
    "small guild's shop": Shop(GOODS_OF_GUILD, TO_GUILD, before=f"{RICH}; {joined(4)}", steps=2),
    "large guild's shop": Shop(GOODS_OF_GUILD, TO_GUILD, before=f"{RICH}; {joined(0)}", steps=6),
}


def into(place, button, item="{item}"):
    """It goes into what he wears there."""
    return f"tap {WORN}/{place}; tap {INFO}/buttons/{button}; pass 1; pick {item}"


def on_key(key):
    return "tire", f"leave; lay {{item}} {key}; tap **/potions/{key}; pass 1"


def improved(thirds):
    """His robe."""
    return f"wear 20103; {into(ROBE, 0, 1032)}{'; on' * thirds}"


PET, ROBE, ANIMAL = 0, 2, 7
DARTS = range(38, 46)

# By the thing: what must be so before, and how it is used; nothing for the button on its page
USES = {
    **{drink: on_key("life") for drink in (23, 24, 25, 32, 34, 36, 37)},
    **{drink: on_key("mana") for drink in (29, 30, 31, 33, 35)},
    600: ("wear 1002", ""),
    1002: ("", "wear 1002; world grow pet 40"),
    1012: ("", "wear 1012; world grow pet 40"),
    **{stone: ("wear 20101", into(ROBE, 0)) for stone in (1019, 1020, 1021, 1032)},
    1025: ("wear 20101", into(ROBE, 1)),
    1029: ("world place 30 30", ""),
    1030: ("world place 30 30", "leave; pass 1; tap **/bottomGrid/buttons/warp"),
    1048: ("wear 20103", into(ROBE, 2)),
    1052: ("world give 40101 3", "use 40101"),
    **{feather: ("world experience 1000000; world life 100", f"leave; world die; pass 7; tap **/UIDeadPopup/window/{button}")
       for feather, button in ((1106, "expert"), (1107, "perfect"))},
    1115: ("wear 20102", f"tap {WORN}/{ROBE}; tap {INFO}/buttons/4"),
    1116: ("", 'use 1116; frames 60; tap "**/hair/page 1/2"; tap **/CHARLOOKCHANGEPanel/confirm; answered 3'),
    1117: (f"leave; {NO_MAIL}", "use 1117; frames 90; type **/CHARRENAMEPanel/change/name Seorin; "
           "tap **/CHARRENAMEPanel/change/confirm; answered 3"),
    1127: (f"{improved(8)}; world chance 0{'; on' * 3}; world chance 100",
           f"tap {WORN}/{ROBE}; tap {INFO}/buttons/5; tap **/attempts/window/restore"),
    1145: ("wear 2601; world summon 1; world pass 600; world summon 0",
           f"tap {WORN}/{ANIMAL}; tap {INFO}/buttons/1; tap **/equipment/question/window/button"),
    1515: ("world give 21001", f"find 21001; tap {INFO}/buttons/1; pass 1; pick 1515"),
    1526: ("leave; world zone 65; home", "leave; meet 466; pass 1; tap **/guards/swords/summon"),
    1527: ("leave; world zone 65; home", "leave; meet 467; pass 1; tap **/guards/bows/summon"),
    **{flag: (f"{joined(0)}; leave; world siege attack; world siege; world zone 65; home; world siege; pass 1", "")
       for flag in (1533, 1534, 1535)},
    1547: ("leave; world raid fortress; pass 1; world raid; pass 2", "leave; tap **/statusIcons/row/raid; pass 2"),
    1820: ("world place 0 0", ""),
    2060: ("wear 2601; world arm-animal 11",
           f"tap {WORN}/{ANIMAL}; tap {INFO}/buttons/0; pass 1; tap **/UISoulAnimalEquip/left/1; "
           "tap **/UISoulAnimalEquip/left/info/buttons/0; pass 1; pick 2060"),
    **{jewel: ("wear 1012; world grow pet 100", into(PET, 0)) for jewel in (2080, 2167)},
    2109: (f"{improved(11)}; wear 20101; world give 2109; world give 1515 99",
           "leave; meet 106; meet 206; meet 306; pass 1; tap **/page/right/transcendenceBtn; pass 1; pick 2109; pass 1; "
           "pick 20103; tap **/page/right/upgrade; pass 8"),
    2501: ("", f'{MENU}/soul animal"; tap **/UISoulAnimalTrainer/left/0; tap **/choice/window/rows/0/choose; {AGREE}; '
           f"world hatch; pass 1; tap **/UISoulAnimalTrainer/left/0; {AGREE}; pass 10"),
    **{manual: (f"wear {weapon}", "") for manual, weapon in ((5006, 11102), (5306, 12102), (5606, 13102))},
}

# What is no fault, by a part of what is told, and why
EXPLAINED = {
    "Homeward Charm takes Homeward Charm for nothing": "he stands where it leads",
    "Festival Rocket": "it lights up the sky",
    "Siege Flag": "it gathers others",
    "have a siege robe already": "one is enough",
    "Rider's Cap raises nothing": "one wears it for its look",
    "Straw Hat raises nothing": "one wears it for its look",
    "Wayfarer's Necklace is enhanced, and raises nothing": "some hundredths of very little are nothing at first",
    "Wayfarer's Ring is enhanced, and raises nothing": "some hundredths of very little are nothing at first",
}
