"""Learns all skills of a weapon by presses, uses them, and says what is wrong with them."""

import math
import re
import statistics
import typing

import judge
from hero import differences

SKILLS, KEYS = "UI/UICharacter/skills", "UI/InGameMainUIFourth/skills"
ROWS = rf"{SKILLS}/left/rows/list/\d+$"

# All points of his levels make him stronger
STRONG = ("world points 720 999; open character; tap **/UICharacter/tabs/stats" + "; tap **/stats/left/step" * 3
          + "; taps **/stats/left/strength/plus 7 0.2; tap **/stats/left/save; answered 3")

FIGHT = "leave; world zone {}; home; world place {} {}; pass 1; tap **/sideButtons/target"
SURE = "world buff 3 99999 999; world mana 99999"  # that he hits
AT_BOSS, AT_SEEKER = FIGHT.format(26, -20, 28.5), FIGHT.format(27, -5, -60)
TENTHS = 22  # of a second between two presses: no skill takes longer
LEAST = 0.8  # of what a page promises


class Blows(typing.NamedTuple):
    """What ordinary ones, without luck, take from a boss, as parts of its life."""
    strike: float
    first: float  # strike after a press
    all: float  # that follow a press


def blows(hero, *keys, presses=7, with_buffs=""):
    hero.do(f"{AT_BOSS}; {with_buffs}")
    presses = [list(strikes(hero, keys)) for _ in range(presses)]
    hero.do(f"world zone {hero.home}; home")
    every, firsts, sums = sum(presses, [0]), sorted(press[0] for press in presses if press) or [0], sorted(map(sum, presses))
    plain = [strike for strike in every if 0 < strike <= 1.5 * statistics.median(every)] or [0]
    return Blows(strike=statistics.fmean(plain), first=firsts[len(firsts) // 3],
                 all=sums[len(sums) * 2 // 3])  # whoever has thrown the boss back may not reach him with the next


def strikes(hero, keys):
    """Those that follow from pressing these keys once, each from close by."""
    (x, z), _ = nearest(hero)
    hero.do(f"world place {x} {z - 1.5}; {SURE}")
    left = life_of_boss(hero)
    hero.do("; pass 1; ".join(f'tap "{KEYS}/{key}"' for key in keys))
    for _ in range(TENTHS):
        hero.game.run("world life 99999")
        hero.game.let_pass(3)
        before, left = left, life_of_boss(hero)
        if left < before:
            yield before - left


def life_of_boss(hero):
    return (hero.game.tell("get **/raidBoss/boss/life") or {}).get("value", 0)


def nearest(hero):
    """The place of the nearest monster, and its name."""
    own = hero.game.tell("holds")["place"]
    there = [(monster["position"][::2], monster["name"]) for monster in hero.game.tell("tree MONSTER_OBJECT")["children"]
             if monster["active"] and any(monster["position"])]
    return min(there, key=lambda monster: math.dist(monster[0], own))


def is_followed(hero, *keys):
    """Whether a monster mostly comes after him when he runs from it, once he has pressed these."""
    followed = 0
    for _ in range(3):
        hero.do(f"{AT_SEEKER}; {SURE}; world life 99999")
        for key in keys:
            hero.do(f'tap "{KEYS}/{key}"; pass 1')
        place, name = nearest(hero)
        hero.do("world place -5 -48; pass 3")
        followed += math.dist(place, hero.game.tell(f"get MONSTER_OBJECT/{name}")["position"][::2]) > 0.2
    hero.do(f"world zone {hero.home}; home")
    return followed > 1


# The page of skills

def rows(hero, tab):
    """Where each skill of a tab stands now, by its name."""
    hero.open("skills")
    hero.tap(f"{SKILLS}/left/{tab}")
    for row in hero.rows(ROWS):
        yield hero.texts(f"{row}/name$")[f"{row}/name"], row


def learn(hero, tab):
    """One skill after the other, as far as it goes."""
    known = set()
    while fresh := next(((name, row) for name, row in rows(hero, tab) if name not in known), None):
        name, row = fresh
        hero.do(f'taps "{row}/learn" 21 0.2; answered 3')
        known.add(name)
        yield name


def lay_on_key(hero, name, key):
    """What its page promises of it, in percent."""
    row = next(row for other, row in rows(hero, "attack") if other == name)
    hero.tap(row)
    shown = hero.texts(f"{SKILLS}/right/about/now/")
    damage = [shown[f"{path} value"] for path, text in shown.items() if text == "Damage"]
    hero.do(f'tap "{row}/key"; tap {SKILLS}/right/keys/{key}; answered 3')
    return float(re.sub(r"[^\d.]", "", damage[0])) if damage else 0


# What is wrong

def judge_common(hero):
    """Those that have keys of their own, by what must be more when they are pressed."""
    uses = ("buttons/restore", "pass 3"), ("skills/run", "key w down; pass 3; key w up"), ("skills/jump", "pass 3")
    for name, (key, steps) in zip(list(learn(hero, "common")), uses):
        gained = []
        for press in "frames 1", f'tap "**/{key}"':
            hero.do("leave; world place 0 9; pass 1; world life 100")
            start = hero.game.tell("holds")["place"]
            hero.do(f"{press}; {steps}")
            life = judge.field(hero.owned()[0], "mLogoutInfo")[4]
            gained.append(life + math.dist(start, hero.game.tell("holds")["place"]))
        if gained[1] <= gained[0] + 1:
            yield f"{name} does nothing"


def judge_attacks(hero):
    names = list(learn(hero, "attack"))
    plain = blows(hero, "attack").strike
    if blows(hero, "attack", with_buffs="world buff 5 900 999").strike < 1.1 * plain:
        yield "Elemental attack strengthens no blow"
    for name in names:
        if percent := lay_on_key(hero, name, 1):
            brings = 100 * blows(hero, "skill 0").all / plain
            if brings < LEAST * percent:
                yield f"{name} brings less than its {percent:.0f} % of damage"
    lay_on_key(hero, "Sealing Touch", 1)
    lay_on_key(hero, "Releasing Touch", 2)
    if is_followed(hero, "skill 0", "attack"):
        yield "Sealing Touch holds nobody"
    elif not is_followed(hero, "skill 0", "attack", "skill 1"):
        yield "Releasing Touch frees nobody"


def judge_buffs(hero):
    """One after the other, since the next could take away what the last has brought."""
    plain = blows(hero, "attack").strike
    before, _ = hero.look()
    for name in learn(hero, "buffs"):
        hero.leave()
        if name == "Gathered Force":
            if blows(hero, "charge", "attack").first < 1.1 * plain:
                yield f"{name} strengthens no blow"
            continue
        hero.do(f'world mana 99999; tap "{KEYS}/buff"; answered 3; pass 3')
        after, _ = hero.look()
        lowered, raised = differences(before, after)
        if lowered or not raised:
            yield f"{name} {f'lowers {lowered}' if lowered else 'raises nothing'}"
        before = after
    hero.do("leave; world zone 26; home")
    if lowered := differences(before, hero.look()[0])[0]:
        yield f"A journey takes what buffs have brought: {lowered}"


def judge_darts(hero, darts):
    """They fly when they lie on their key, and it is pressed."""
    switch = f"leave; lay {darts} darts; tap **/potions/darts; answered 3"
    plain = blows(hero, "attack", presses=20).strike
    hero.do(f"world give {darts} 99; {switch}")
    stronger = blows(hero, "attack", presses=20).strike
    hero.do(switch)
    return [] if stronger > 1.07 * plain else [f"{judge.NAMES[darts]} fly for nothing"]


def judge_skills(hero, weapon):
    hero.do(f"wear {weapon}; {STRONG}")
    yield from judge_common(hero)
    yield from judge_attacks(hero)
    yield from judge_buffs(hero)
