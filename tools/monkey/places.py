"""Where players are led before they press at random, and what they do on the way."""

import re

MENU, BAG = "tap **/icons/menu + frames 20 + tap **/MainMenu/**/", "tap **/icons/bag + frames 9 + tap **/UIInven/**/list/"
NO_MAIL = f"{MENU}mail; frames 9 + tap **/UIMail/**/all + frames 30; tap **/UIMail/**/close; tap **/MainMenu/**/close"
STRONG = "world level 146 + world quest 19 + world icon boards on + frames 9"
DECLARED = "world missions 99; tap **/declarations/**/complete + frames 9"

# Of each place: who plays (a slot of the sample account, 0 a guest's new character), where people stand there, and the way
# to it in steps.
PLACES = {
    "town": (1, "-11.5 -1,-10.5 6.5,9.3 -8,8 7,0 20,-13 5,0 -5,-6 19,10 22,6 19", ""),
    "storm": (1, "0 145", "world siege attack; world siege; world zone 65; world siege"),
    "castle": (1, "30 122,8 118,-20 132,-12 120,-40 122,7 -84,-62 37,62 37", "world siege defend; world zone 65"),
    "boss": (1, "-5 -58", "world zone 86; meet -5 -58 580 460"),
    "auction": (1, "0 -5", "world give 1547 3 + world raid + world raid + frames 60; tap **/statusIcons/row/raid; frames 60; "
                + "world raid + frames 45; " * 12 + "world pass 12 + frames 60"),
    "alone": (2, "0 -5", MENU + "guild"),
    "newcomer": (0, "-11.5 -1,-10.5 6.5,9.3 -8,8 7", ""),
    "vagabond": (0, "20 18,24 12,-20 14,-10 22", f"{STRONG}; meet -10 22 640 470; tap **/window/ok; frames 9; world missions 99; "
                 f'tap "**/leftMenu/**/tab 2"; {DECLARED}; {DECLARED}; meet -20 14 640 470'),
    "field": (1, "6 -39,-6 -39", "world field 1; meet -6 -39 640 494"),
    "chest": (0, "0 -5", 'tap **/icons/character; tap "**/right/**/group 4"; tap **/right/list/2; tap **/left/info/buttons/3'),
    "look": (1, "0 -5", f"{BAG}0; tap **/UIInven/**/buttons/3"),
    "name": (0, "0 -5", f"{NO_MAIL}; {BAG}1; tap **/UIInven/**/buttons/3"),
    "tribe": (0, "0 -5", f"{STRONG}; {NO_MAIL}; {MENU}tribe; tap **/OKBtn"),
}

# What others and the world do meanwhile
EVENTS = """
ask duel Sohee; ask trade Sohee; ask friendship Sohee; ask party Sohee; mail 24 5; new-day; sale 300; apply Nari; hatch
points 50 5; chance 100; chance 0; level-points 500; market buys; trade adds 24 1; trade pays 100; trade locks; trade agrees
trade leaves; quest 1; missions 1; die; guild-war declare; alliance ask; payment paid; payment refused; grow pet 40; admit
safe 3 3; promote 5; raid; battle; war; siege; field 1; zone 1; level 20; level 145; pass 60"""
EVENTS = [event.strip() for event in re.split("[;\n]", EVENTS.strip())]


def commands(step):
    """The commands that a step joins with " + ". "meet X Z X Y" stands for: go there, and touch the screen there."""
    touch = r"world place \1 + frames 60 + touch 1 \2 down + frames 2 + touch 1 \2 up + frames 9"
    return re.sub(r"meet (\S+ \S+) (\S+ \S+)", touch, step).split(" + ")
