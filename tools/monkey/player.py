"""A player who presses at random, and judges after each press."""

import collections
import math
import random
import re
import shlex
import time

import judge
from game import CHOOSES, DEVICES, PLAY_SCREEN, PLAYS, Ended, Game
from judge import kind_of, window_of
from places import EVENTS, NAGGING, PLACES, QUESTIONS, commands

WAYS_OUT = re.compile(r"/(close|cancel|no|refuse|later|exit|ok|okbtn|cancelbtn|done|normal)$"
                      r"|(?<!/turn)(?<!pad/window)/back$", re.I)  # not one that turns an animal, or takes a digit back
LEAVES_GAME = re.compile(r"MainMenu/window/leave$|UIPopUpQuit/.*leave|UIOption/account/.*(log out|delete|languages|withdraw)")
WORDS = ["1", "7", "100", "Nari", "Sohee", "99999999"]
HOME = "home"  # a step
NO_PAGE = 14, 31  # the contests' banner, and none
BACK, BACK_FROM_FALL = 20 * 30, 90 * 30  # frames until whoever wants to play again plays; the fallen and bidders wait


class Player:
    def __init__(self, folder, delay=0):
        self.folder, self.delay = folder, delay
        self.faults = {}
        self.pressed, self.moved = collections.Counter(), collections.Counter()  # buttons of each kind; those that did something
        self.game = None

    # An evening begins at a place and goes on until something ends it. Its seed decides everything that is left to chance.

    def begin(self, place, seed):
        self.end()
        self.place, self.seed, self.chance = place, seed, random.Random(seed)
        self.evening = []  # all steps, and of these and the ways home,
        self.steps = []  # those since the last return
        self.presses, self.known_faults, self.held, self.known, self.frames = [], set(), None, None, 0
        self.ticked = set()  # since a window was opened, and maybe scrolled out of sight meanwhile
        self.in_vain = None  # a press that has done nothing
        self.tried, self.chosen = collections.Counter(), 0
        self.device = DEVICES[seed % len(DEVICES)]
        hero = PLACES[place].hero
        self.game = Game(self.folder, hero, self.delay, self.device, account="sample" if hero else "")
        self.game.sign_in()
        self.game.run("world give 2079")
        self.game.run("world give 2081")
        for item in self.chance.choices(sorted(judge.NAMES), k=180 if PLACES[place].hero else 15):
            self.game.run(f"world give {item}")
        self.go()

    def end(self):
        if self.game:
            self.game.end()
        self.game = None

    def play(self, place, seed, steps):
        """Leads home at the end."""
        try:
            self.begin(place, seed)
            for step in steps:
                self.do(step)
            self.do(HOME)
        except Ended as ended:
            self.fault("ended", str(ended))
        self.end()

    def do(self, step):
        """What a player does; where the way home leads, he finds anew each time."""
        self.evening.append(step)
        self.go_home() if step == HOME else self.take(step)

    def go(self):
        self.look(80)
        for step in filter(None, ["frames 9", *PLACES[self.place].way.split("; ")]):
            self.take(step)
        self.steps = []

    # What shows, and what a step does

    def look(self, frames):
        self.game.let_pass(frames)
        self.frames += frames
        self.screen = self.game.tell("screen")
        self.paths = [button["path"] for button in self.screen["buttons"]]
        windows = [window_of(path) for path in self.paths]
        self.window = next((name for name in reversed(windows) if name not in judge.BESIDE_WINDOWS), PLAY_SCREEN)
        self.ticked |= judge.ticked_on(self.screen)
        self.free = not self.screen.get("open") and self.window == PLAY_SCREEN and self.screen.get("page", 31) in NO_PAGE

    def take(self, step):
        self.steps.append(step)
        if self.free:
            self.ticked = set()
        again, self.in_vain = step == self.in_vain, None
        before, held, stood = self.screen, self.held, self.stands()
        enabled = {button["path"] for button in before["buttons"] if button["enabled"]}
        self.game.run("log")  # only what follows counts
        taps = []
        for command in commands(step):
            if command.startswith("frames "):
                self.look(int(command[7:]))
                continue
            if command.startswith("meet "):
                self.game.meet(command[5:])
                self.look(1)
                continue
            if re.match("taps? ", command):
                taps.append((shlex.split(command)[1], self.screen))
            self.game.run(command)
        self.look(12)
        self.wait_for_play()
        self.compare()
        self.remember(taps, "world" in step)
        log = self.game.tell("log")["log"]
        notices = [line["text"] for line in log if line["kind"] == "notice"]
        if len(taps) == 1 and taps[0][0] in enabled:
            self.count(taps[0][0], log or self.screen != before or self.held != held or self.stands() != stood)
            drank = held and self.held and judge.used_by_key(held, self.held)
            alone = step == f'tap "{taps[0][0]}"' and not drank and not self.was_led(stood)
            if alone and self.judge_silence(taps[0][0], before, notices, again):
                self.in_vain = step
        if held and self.held and taps:
            self.judge_cost(held)
        for kind, what in [*judge.seen_wrong(self.screen, notices), *self.press_wrong(step, taps, before, held, notices)]:
            self.fault(kind, what)
        for line in self.game.new_failures():
            self.fault("log", line)

    def stands(self):
        """Where; None outside the world."""
        return self.known and self.known.get("place")

    def was_led(self, stood):
        """Out of a raid or a castle: whatever was open has gone."""
        now, farthest = self.stands(), 20
        return not stood or not now or math.dist(stood, now) > farthest

    def wait_for_play(self):
        for _ in range(60):
            if self.screen["scene"] in (PLAYS, CHOOSES):
                return
            self.look(30)
        raise Ended(f"the game was left for {self.screen['scene']}")

    def remember(self, taps, by_world):
        """An answer may come after the next press, when the network takes its time."""
        if taps:
            self.presses = self.presses[-5 if self.delay else -2:] + taps
        elif by_world:
            self.presses = []

    def count(self, path, did_something):
        self.pressed[kind_of(path)] += 1
        self.moved[kind_of(path)] += bool(did_something)

    # Judgements

    def fault(self, kind, what):
        """Kept with the shortest way to it, and the evening in which it was found."""
        known = self.faults.setdefault(kind + re.sub(r"\d+", "#", what), {"count": 0, "steps": None})
        known["count"] += 1
        if known["steps"] is None or len(self.steps) < len(known["steps"]):
            file = self.folder / f"{self.place}-{self.seed}-{len(self.evening)}.txt"
            file.write_text("\n".join([f"{self.place} {self.seed} {self.delay}", *self.evening, ""]))
            known |= {"what": f"{kind}: {what}", "steps": list(self.steps), "file": file}

    def press_wrong(self, step, taps, before, held, notices):
        """Nobody says yes to what he cannot have seen, nor pays twice for it."""
        is_one = step.startswith("taps ") and " + " not in step and not self.delay  # else it may be for another press
        if is_one and held and self.held:
            yield from judge.taken_twice(taps[0][0], before, held, self.held)
        if any(path == judge.GO_ON for path, _ in taps):
            yield from judge.agreed_unseen(before, self.screen)
        late = self.delay or any("/OKBtn" in step for step in self.steps[-12:])  # the answer to an earlier "yes"
        if step.startswith("hammer") and not before.get("popup") and not late:
            yield from judge.accepted_unseen(notices)

    def judge_silence(self, path, before, notices, again):
        """True if nothing has come of a press. Then nothing comes of the next one either, or the first was lost."""
        rolls = any(step.startswith("drag") for step in self.steps[-3:])  # the next finger only stops the list
        if self.delay or rolls or self.screen.get("dead") or judge.CHANGES_BY_ITSELF.match(path):
            return False
        told = [notice for notice in notices if notice not in judge.REFUSED and not judge.COMES_ANYWAY.match(notice)]
        shown = judge.looks(self.screen, path)
        if told or shown != judge.looks(before, path):
            if again and (told or not judge.SHOWS_ANEW.match(path)):
                self.fault("lost", f"{kind_of(path)}, and then {told or 'its window changed'}")
            return False
        self.look(40)  # a count-down changes its window, too
        return not again and judge.looks(self.screen, path) == shown

    def compare(self, patience=25):
        """Both sides agree, at least after a moment."""
        for _ in range(patience):
            held, self.known = self.game.tell("world holds"), self.game.tell("holds")
            if self.screen["scene"] == CHOOSES or not held or not self.known:  # on the way to another zone
                self.held = None
                return self.look(20)
            self.held = held
            wrong = judge.unequal(self.known, held) | judge.shown_wrong(self.screen, held)
            if wrong.keys() <= self.known_faults:
                break
            self.look(6)
        for name in wrong.keys() - self.known_faults:
            known, truly = wrong[name]
            if isinstance(truly, list) and isinstance(known, list):
                places = [place for place, pair in enumerate(zip(known, truly)) if pair[0] != pair[1]][:4]
                known, truly = ({place: side[place] for place in places} for side in (known, truly))
            self.fault("unequal", f"{name} in {self.window} is {known}, truly {truly}")
        self.known_faults = set(wrong)

    def judge_cost(self, held):
        by_key = any(window_of(path) == PLAY_SCREEN for path, _ in self.presses)  # potions name nothing
        if not by_key:
            for kind, what in judge.taken_unshown(self.presses, self.ticked, held, self.held):
                self.fault(kind, what)

    def go_home(self):
        """Back to the play screen, where the character must be able to walk, and to the place."""
        start = self.frames
        while self.frames < start + (BACK_FROM_FALL if self.screen.get("dead") or "Auction" in self.window else BACK):
            if self.screen["scene"] == CHOOSES:
                self.game.sign_in()
                return self.go()
            if self.free:
                break
            buttons = [path for path in self.paths if window_of(path) != PLAY_SCREEN]
            ways = [path for path in buttons if WAYS_OUT.search(path)]
            ways = ways or [path for path in buttons if not re.search("Dead|Auction", path)]
            self.take(f'tap "{self.chance.choice(ways)}"' if ways else "frames 30")
        else:
            self.fault("no way out", f"{self.window}, page {self.screen.get('page')}, {self.screen['screens']}")
            raise Ended("nobody gets out")
        self.walk()
        self.go()

    def walk(self):
        start, (x, y) = self.stands(), self.device.stick
        for _ in range(20):  # a talk lies over the stick of upright phones
            if answers := [path for path in self.paths if "/questDialogue/" in path]:
                self.take(f'tap "{self.chance.choice(answers)}"')
        for right, up in 3 * [(0, 60), (0, -60), (-60, 0), (60, 0)]:  # who takes a throne stands there for 10 seconds
            self.take(f"answered 3 + touch 0 {x} {y} down + touch 0 {x + right} {y + up} move + frames 20 + "
                      f"touch 0 {x} {y} up")  # on a late line he may still run against the last wall
            if self.stands() != start or self.screen.get("dead") or not self.free:  # somebody may ask him just then
                return
        self.fault("cannot walk", f"{self.screen['screens']}")

    # Chance

    def choices(self, end):
        """Steps of its own, until that time and at most an evening long."""
        for _ in range(600):
            if time.time() > end:
                return
            yield self.choose() if self.chance.random() > 0.03 else HOME

    def choose(self):
        if self.in_vain:
            return self.in_vain
        if self.chance.random() < 0.04:
            return f"world {self.chance.choice(EVENTS)}"
        if self.chance.random() < 0.03 and not self.screen.get("popup"):
            person = self.chance.choice(["Sohee", "Yeonhwa"])
            pause = self.chance.randint(1, 14)  # frames; whoever rests longer may have read it
            return f"hammer {self.device.answers_yes} {pause} {self.chance.choice(QUESTIONS)} {person}"
        if PLACES[self.place].others and self.chance.random() < 0.2:
            return f"world {self.chance.choice(PLACES[self.place].others.split(';'))}"
        people = re.findall(r'"name":"NPC (\d+)"', self.game.run("tree")) if self.free else []
        if people and self.chance.random() < 0.15:
            return f"meet {self.chance.choice(people)}"
        kinds = {button["path"]: button["kind"] for button in self.screen["buttons"]
                 if button["first"] and not LEAVES_GAME.search(button["path"])}
        if not kinds:
            return "frames 20"
        items = {path: item for path, item, *_ in self.screen["items"]}
        path = self.chance.choices([*kinds], [self.interest(path, items.get(path, self.chosen)) for path in kinds])[0]
        self.chosen = items.get(path, self.chosen)
        self.tried[kind_of(path), self.chosen] += 1
        return self.press(path, kinds)

    def interest(self, path, item):
        """More in what was pressed seldom, above all for the item that was chosen last."""
        interest = (1 + self.pressed[kind_of(path)]) ** -0.7 * (1 + self.tried[kind_of(path), item]) ** -1.3
        interest *= 0.3 if window_of(path) == PLAY_SCREEN else 1
        interest *= 0.2 if WAYS_OUT.search(path) else 1
        return interest * (1 if re.search(PLACES[self.place].near, path) else 0.03)

    def press(self, path, kinds):
        if kinds[path] == "input":
            return f'type "{path}" {self.chance.choice(WORDS)}'
        if re.search(r"/list/\d+$", path) and self.chance.random() < 0.1:
            return f'drag "{path}" 0 {self.chance.choice([-200, 200])} 0.1'
        tap = f'tap "{path}"'
        if self.chance.random() < 0.3:
            tap = f'taps "{path}" {self.chance.randint(2, 3)} {self.chance.uniform(0.1, 0.25):.2f}'
        if self.chance.random() < 0.15:
            return f"{tap} + world {self.chance.choice(NAGGING)}"
        if self.chance.random() > (0.5 if self.delay else 0.08):
            return tap
        other = self.chance.choice([path, *kinds]) if self.delay else path  # before the first press was answered
        return f'{tap} + frames {self.chance.randint(0, 6)} + tap "{other}"'
