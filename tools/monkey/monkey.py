#!/usr/bin/python3
"""Plays the game by pressing at random, and judges after each press whether what has happened can be right.

It signs players in, leads them to places, and presses what shows. What the client knows of the player must be what the world
holds; what is gone was named on the screen before; at most one page is open, and each has a way out; numbers that stand
twice agree; no text is missing or cut; no press is lost without a word; a finger that taps on says "yes" to no stranger,
and to no trade; the log holds no failure. What it finds stands in FOLDER/report.txt, each with the presses since the player
last stood in the world, and a file with all steps of that evening. --repeat takes these again, and with --fault it finds the
fewest that still lead there. Both programs must be built."""

import argparse
import collections
import multiprocessing
import random
import time
from pathlib import Path

from judge import LOOKS_DISABLED
from places import PLACES
from player import Player


def play(given, number):
    """Evening after evening, until the time is over."""
    player, chance = Player(given.folder / str(number), given.delay), random.Random(given.seed + number)
    end = time.time() + 60 * given.minutes
    places = given.place or list(PLACES)
    while time.time() < end:
        player.play(chance.choice(places), chance.randrange(1, 10**6), player.choices(end))
    return player.faults, player.pressed, player.moved


def report(results):
    faults, pressed, moved = zip(*results)
    pressed, moved = sum(pressed, collections.Counter()), sum(moved, collections.Counter())
    lines = []
    for kind in sorted(set().union(*faults)):
        found = [each[kind] for each in faults if kind in each]
        shortest = min(found, key=lambda known: len(known["steps"]))
        times = sum(known["count"] for known in found)
        lines.append(f"{shortest['what']} ({times} times, {shortest['file']})\n    {'; '.join(shortest['steps'])}")
    lines += sorted(f"does nothing: {kind}" for kind, times in pressed.items()
                    if times > 4 and not moved[kind] and not LOOKS_DISABLED.search(kind))
    return "\n".join([*lines, f"{pressed.total()} presses of {len(pressed)} kinds of buttons", ""])


def shorten(leads, steps):
    """Leaves out halves, quarters and so on down to single steps, as long as the rest still leads there."""
    size = len(steps)
    while size := size // 2:
        for start in reversed(range(0, len(steps), size)):
            if leads(rest := steps[:start] + steps[start + size:]):
                steps = rest
    return steps


def repeat(given):
    start, *steps = given.repeat.read_text().splitlines()
    place, seed, delay = start.split()

    def found(steps):
        player = Player(given.folder, delay=float(delay))
        player.play(place, int(seed), steps)
        return [known["what"] for known in player.faults.values() if given.fault in known["what"]]

    if given.fault and found(steps):
        steps = shorten(found, steps)
    print(*steps, *found(steps), sep="\n")


def main():
    words = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    words.add_argument("folder", type=Path, help="for what the programs store, and the report")
    words.add_argument("--minutes", type=float, default=10)
    words.add_argument("--players", type=int, default=3, help="that play side by side")
    words.add_argument("--place", action="append", choices=PLACES, help="where to play; may be given several times")
    words.add_argument("--delay", type=float, default=0,
                       help="seconds that answers take at most; frames pass faster here than in a window, so 0.05 is much")
    words.add_argument("--seed", type=int, default=1, help="decides everything that is left to chance")
    words.add_argument("--repeat", type=Path, help="a file with an evening's steps")
    words.add_argument("--fault", default="", help="some words of it")
    given = words.parse_args()
    given.folder = given.folder.resolve()
    if given.repeat:
        return repeat(given)
    with multiprocessing.Pool(given.players) as pool:
        text = report(pool.starmap(play, [(given, number) for number in range(given.players)], 1))
    (given.folder / "report.txt").write_text(text)
    print(text, end="")


if __name__ == "__main__":
    main()
