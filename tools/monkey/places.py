"""Where players are led before they press at random, and what they do on the way."""

import re
import typing

MENU, BAG = "tap **/icons/menu + frames 20 + tap **/MainMenu/**/", "tap **/icons/bag + frames 9 + tap **/UIInven/**/list/"
NO_MAIL = f"{MENU}mail; frames 9 + tap **/UIMail/**/all + frames 30; tap **/UIMail/**/close; tap **/MainMenu/**/close"
STRONG = "world level 146 + world quest 19 + world icon boards on + frames 9"
AGREE = "tap **/UIPopUpCommon/**/OKBtn + frames 30"
GEAR = " + ".join(f"world give {thing}" for thing in ("11102", "11102", "11103", "11103", "11104", "1048 50", "1515 50",
                                                      "2109 9", "40102 5", "1 900000000"))
DECLARED = "world missions 99; tap **/declarations/**/complete + frames 9"


class Place(typing.NamedTuple):
    hero: int  # a slot of the sample account, or 0 for a guest's new character
    way: str = ""  # in steps, parted by semicolons
    near: str = ""  # a pattern: mostly buttons whose path has it
    others: str = ""  # what others do there, above all


PLACES = {
    "town": Place(1),
    "newcomer": Place(0),
    "field": Place(1, "world field 1; meet 475"),
    "boss": Place(1, "world zone 86; meet 5"),
    "storm": Place(1, "world siege attack; world siege; world zone 65; world siege"),
    "castle": Place(1, "world siege defend; world zone 65"),
    "auction": Place(1, "world give 1547 3 + world raid + world raid + frames 60; tap **/statusIcons/row/raid; frames 60; "
                     + "world raid + frames 45; " * 12 + "world pass 12 + frames 60"),
    "market": Place(1, f"{MENU}market", "Market|PopUp"),
    "trade": Place(1, f"world ask trade Sohee + frames 24; {AGREE}; world pass 4", "Trade|PopUp",
                   "trade adds 24 1;trade pays 100;trade pays 9;trade takes-back 0;trade locks;trade agrees"),
    "party": Place(1, f"world ask party Yeonhwa + frames 24; {AGREE}; {MENU}party", "(?i)party|PopUp"),
    "guild": Place(1, f"{MENU}guild", "(?i)guild|PopUp"),
    "alone": Place(2, f"{MENU}guild"),
    "upgrades": Place(1, "tap **/icons/character", "(?i)UICharacter/equipment|enhance|jewel|popup"),
    "smith": Place(1, f"world level 158 + {GEAR}; meet 106", "SinItem|PopUp"),
    "barter": Place(1, f"world level 158 + {GEAR}; meet 427; tap **/categories/1", "ItemExchange|PopUp"),
    "transfer": Place(1, f"world level 158 + {GEAR}; {MENU}transfer", "TRANS|PopUp"),
    "chest": Place(0, 'tap **/icons/character; tap "**/right/**/group 4"; tap **/right/list/2; tap **/left/info/buttons/3'),
    "look": Place(1, f"{BAG}0; tap **/UIInven/**/buttons/3"),
    "name": Place(0, f"{NO_MAIL}; {BAG}1; tap **/UIInven/**/buttons/3"),
    "tribe": Place(0, f"{STRONG}; {NO_MAIL}; {MENU}tribe; tap **/OKBtn"),
    "vagabond": Place(0, f"{STRONG}; meet 470; tap **/window/ok; frames 9; "
                      f'world missions 99; tap "**/leftMenu/**/tab 2"; {DECLARED}; {DECLARED}; meet 473'),
}

# What others and the world do meanwhile
EVENTS = """
ask duel Sohee; ask trade Sohee; ask friendship Sohee; ask party Sohee; mail 24 5; new-day; sale 300; apply Nari; hatch
points 50 5; chance 100; chance 0; level-points 500; market buys; trade adds 24 1; trade pays 100; trade locks; trade agrees
trade leaves; quest 1; missions 1; die; guild-war declare; alliance ask; payment paid; payment refused; grow pet 40; admit
safe 3 3; promote 5; raid; battle; war; siege; field 1; zone 1; level 20; level 145; pass 60"""
EVENTS = [event.strip() for event in re.split("[;\n]", EVENTS.strip())]

# What may come between a press and its answer, whatever is open: it takes nothing from the player
NAGGING = """
ask duel Sohee; ask duel Yeonhwa; ask trade Sohee; ask trade Yeonhwa; ask friendship Yeonhwa; ask party Yeonhwa; mail 24 5
say 1 Sohee Hello; news 1 Hello; news 40; news 73; apply Dalrae; guild-war declare; alliance ask; state 57; hatch"""
NAGGING = [event.strip() for event in re.split("[;\n]", NAGGING.strip())]


QUESTIONS = "ask duel", "ask trade", "ask friendship", "ask party"


def commands(step):
    """The commands that a step joins with " + ". "hammer X Y N EVENT" stands for: tap there every N frames and two, while
    the world does that."""
    tap = r"touch 2 \1 down + touch 2 \1 up + frames \2"
    return re.sub(r"hammer (\S+ \S+) (\S+) (.+)", rf"{tap} + {tap} + world \3{f' + {tap}' * 6}", step).split(" + ")
