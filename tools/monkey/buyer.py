#!/usr/bin/python3
"""Buys all that the shops sell, with new heroes of each tribe, and uses it; learns all skills of each weapon, and uses these.
Then it says what cannot be bought or used, what brings nothing or less than it promises, and what makes somebody weaker.

All of it is done by presses: each product of each shop is bought, and each thing among them then worn and enhanced, drunk, read,
opened, fed or fitted; and its "Use" is pressed, at level 1 and at 158. The world only gives money, levels, points, and what else
is needed for that. What is no fault stands in uses.py, with its reason. Both programs must be built."""

import argparse
import collections
import multiprocessing
import shutil
from pathlib import Path

from game import DEVICES, Ended, Game
from hero import Hero
from skills import judge_darts, judge_skills
from uses import DARTS, ENLARGE, EXPLAINED, SHOPS

TRIBES = "Jeongpa", "Sapa", "Magyo"
WEAPONS = "first weapon", "second weapon", "third weapon"


def pages(hero, way, tabs):
    """The ways to all pages of a shop."""
    hero.do(way)
    for tab in hero.buttons(tabs[0]) if tabs else []:
        yield from pages(hero, f'{way}; tap "{tab}"', tabs[1:])
    if not tabs:
        yield way


def visit(hero, shop):
    hero.do(shop.before)
    used = set(hero.born_with.values())
    for way in [*pages(hero, shop.way, shop.tabs)] + [f"{ENLARGE}; {shop.way}"] * (shop.steps - 1):
        hero.do(way)
        bought = []
        for row in hero.rows(shop.products):
            things, faults = hero.buy(row)
            bought += things
            yield from faults
        for thing in dict.fromkeys(bought):
            if thing not in used:
                yield from judge_darts(hero, thing) if thing in DARTS else hero.use(thing)
            used.add(thing)


def judge(hero, tribe, name):
    if name in SHOPS:
        return visit(hero, SHOPS[name])
    best_sold = 10014 + 1000 * (TRIBES.index(tribe) + 1) + 100 * (WEAPONS.index(name) + 1)
    return judge_skills(hero, best_sold)


def play(job):
    folder, tribe, name = job
    own = folder / f"{tribe}, {name}"
    game = Game(own, 0, 0, DEVICES[0], account="newcomer", tribe=tribe)
    try:
        return [*judge(Hero(game), tribe, name)]
    except Ended as ended:
        return [str(ended)]
    finally:
        game.end()
        shutil.rmtree(own)  # the data of one is small, those of all are not


def main():
    words = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    words.add_argument("folder", type=Path, help="for what the programs store")
    words.add_argument("--players", type=int, default=6, help="that play side by side")
    words.add_argument("--tribe", action="append", choices=TRIBES, help="may be given several times, as the next")
    words.add_argument("--only", action="append", choices=[*SHOPS, *WEAPONS], help="that shop, or the skills of that weapon")
    given = words.parse_args()
    jobs = [(given.folder.resolve(), tribe, name) for name in given.only or [*SHOPS, *WEAPONS] for tribe in given.tribe or TRIBES]
    found = collections.defaultdict(dict)  # the tribes for each fault
    with multiprocessing.Pool(given.players) as pool:
        for (_, tribe, name), faults in zip(jobs, pool.imap(play, jobs)):
            for fault in faults:
                found[f"{name}: {fault}"][tribe] = True
    explained = {fault for fault in found if any(part in fault for part in EXPLAINED)}
    for fault in sorted(found.keys() - explained):
        print(f"{fault} ({', '.join(found[fault])})")
    if not given.only and not given.tribe:
        for part in EXPLAINED:
            if not any(part in fault for fault in found):
                print(f"needs no explanation any more: {part}")
    print(f"{len(jobs)} heroes, {len(explained)} faults explained")


if __name__ == "__main__":
    main()
