"""A new hero, who buys, wears and uses things by presses, and tells what came of it."""

import re

import judge
from uses import INFO, USES, WORN

NUMBERS = set(judge.TEXTS.values())  # the page of his equipment names those that say what he is
BESIDE = {"mInventoryInfo", "mInventorySilverMoney", "mGoldMoney", "mLogoutInfo", "mLoginTime", "mPlayTime", "mBuyCashItemInfo",
          "mItemHotkeyInfo", "mPeaceChannelTime"}  # what he has, but is not
GOES_ON = re.compile(r"/(buy|Card|OKBtn|all|next|done|ok|confirm|EnhanceButton|EnhanceResult|actionBtn|press|polish|"
                     r"window/lower|combine|complete|selling/sell)$")
WAYS_OUT = r"^(?!UI/InGameMain).*/(exit|back|close|done|nests|CancelBtn|btnOk)$"
USE_BUTTON = f"{INFO}/buttons/3"
USE, LIST = f"{INFO}/(wear|main|buttons/3|.*/open)$", r"UICharacter/equipment/right/list/\d+$"
FULL_LIST = 18  # slots that show at once
ENHANCE = judge.TEXTS["10497"]


class Hero:
    def __init__(self, game):
        self.game = game
        game.sign_in()
        self.do("world level 145; world give 1 300000000; world chance 100; world points 0 999")
        for material in 1019, 1020, 1021, 1032:
            self.do(f"world give {material} 99")
        self.born_with = self.worn()
        self.home = int(judge.field(self.owned()[0], "mLogoutInfo")[0])

    # Presses

    def do(self, steps):
        """Commands that wait for what they bring, and words of his own. False when the last was not possible."""
        own = {"pass": self.wait,  # some seconds
               "leave": self.leave, "open": self.open,  # pages
               "on": self.go_on,  # through all questions
               "find": self.choose, "use": self.press_use,  # a thing: its page, or the button there
               "wear": self.wear,  # what the world gives him
               "pick": self.pick,  # a thing in the list of a window
               "lay": self.lay_on_key,
               "tire": self.tire,
               "meet": self.game.meet,
               "home": self.owned}  # back in the world
        done = True
        for command in filter(None, re.split(r"; | \+ ", steps)):
            word, *rest = command.split()
            if word in own:
                done = own[word](*[int(part) if part.isdigit() else part for part in rest])
            else:
                done = '"ok":false' not in self.game.run(command)
                self.game.run("frames 12")
        return done

    def wait(self, seconds):
        for _ in range(3 * seconds):
            self.game.let_pass(10)
        return True

    def wear(self, item):
        self.do(f"world give {item}")
        return self.press_use(item)

    def have(self, item):
        """The last thing may have been made of it."""
        if not self.owned()[1][item]:
            self.do(f"world give {item}")

    def press_use(self, item):
        return self.choose(item) and self.tap((self.buttons(USE) or ["none"])[0]) and self.do("answered 3")

    def pick(self, item, patience=5):
        icons = [path for path, icon in self.screen()["icons"] if icon == judge.ICONS[item]]
        shown = [path for path in self.buttons("") if any(icon.startswith(f"{path}/") for icon in icons)]
        if shown or not patience:
            return bool(shown) and self.tap(shown[-1])
        self.do("frames 10")  # lists take a moment
        return self.pick(item, patience - 1)

    def tire(self):
        """So far that he doesn't drink by himself yet."""
        self.leave()
        return self.do(f"world life {self.most('life') * 3 // 5}; world mana {self.most('mana') * 3 // 5}")

    def most(self, bar):
        """What his bar of life or mana holds at most; 0 while it does not show."""
        return sum(int(text.split("/")[1].replace(",", "")) for text in self.texts(f"ownCharacter/{bar} text").values())

    def lay_on_key(self, item, key):
        if [f"UI/InGameMainUIFourth/potions/{key}/icon", judge.ICONS[item]] in self.screen()["icons"]:
            return True
        self.do(f"press **/potions/{key}; frames 40; release; frames 10")
        return self.pick(item) and self.do(f"answered 3; tap **/potions/{key}/choices/close")

    def tap(self, path):
        return self.do(f'tap "{path}"')

    def screen(self):
        return self.game.tell("screen")

    def buttons(self, pattern):
        return [button["path"] for button in self.screen()["buttons"]
                if button["enabled"] and re.search(pattern, button["path"])]

    def texts(self, pattern):
        return {path: text for path, text, _ in self.screen()["texts"] if re.search(pattern, path)}

    def rows(self, pattern):
        """The rows of a list, one after the other, wherever they lie in it."""
        seen = set()
        while shown := self.buttons(pattern):
            if seen.issuperset(shown):
                self.scroll(shown)
                shown = self.buttons(pattern)
            fresh = [path for path in shown if path not in seen]
            if not fresh:
                return
            seen.add(fresh[0])
            yield fresh[0]

    def scroll(self, shown):
        self.do(f'drag "{shown[-1]}" -200 200 0.2; frames 30')

    def leave(self):
        """All pages and windows."""
        for _ in range(20):
            if ways := self.buttons(WAYS_OUT):
                self.tap(ways[-1])
        return True

    def open(self, icon):
        for _ in range(9):
            self.leave()
            self.do(f"tap **/icons/{icon}; frames 12")
            if self.buttons("TopMenu/exit$"):
                return True
        return False

    def go_on(self):
        """Presses what leads on in all windows that come up."""
        pressed = []
        while ways := [path for path in self.buttons(GOES_ON) if pressed.count(path) < (1 if path.endswith("buy") else 3)]:
            pressed.append(ways[-1])
            self.do(f'tap "{ways[-1]}"; answered 3; frames 40')
        return True

    def told(self):
        """Since he was asked last."""
        return " / ".join(line["text"] for line in self.game.tell("log")["log"] if line["kind"] == "notice")

    # What he is and has

    def owned(self):
        """As the world knows it, once he is there."""
        for attempt in range(60):
            held = self.game.tell("world holds")
            if held and "place" in (self.game.tell("holds") or {}):
                self.do("frames 30" if attempt else "")  # whoever arrives has other things to see first
                return held, judge.owned(held)
            self.do("frames 30")  # on the way to another zone
        self.game.sign_in()
        return self.owned()

    def worn(self):
        """What he wears, by its place."""
        return {place: number for place, (number, *_) in enumerate(judge.field(self.owned()[0], "mEquipInfo")) if number}

    def numbers(self):
        shown = self.texts("equipment/right/numbers/")
        return {text: int(re.sub(r"\D", "", shown[path.replace("title", "value")]))
                for path, text in shown.items() if path.endswith("title")}

    def look(self):
        """What he is, and what he has. Leaves the page open that says it."""
        self.leave()
        bar = self.most("life")
        self.open("character")
        held, owned = self.owned()
        return state(held) | {"bar": bar} | self.numbers(), owned

    def choose(self, item):
        """Opens its page."""
        self.open("character")
        for group in self.buttons("UICharacter/equipment/right/groups.*/group"):
            self.tap(group)
            before = None
            while (shown := self.buttons(LIST)) != before:
                if its := [path for path, number, *_ in self.screen()["items"] if number == item and path in shown]:
                    return self.tap(its[0])
                before = shown
                if len(shown) >= FULL_LIST:
                    self.scroll(shown)
        return False

    # Buying and using

    def buy(self, row):
        """The things that he has got, and what is wrong with that."""
        self.told()
        held, before = self.owned()
        pictures = [icon for path, icon in self.screen()["icons"] if path.startswith(f"{row}/")]
        self.tap(row)
        self.go_on()
        now, has = self.owned()
        things = list(has - before)
        if now == held:
            return things, [f"{row.split('/')[-1]} cannot be bought: {self.told()}"]
        wrong = [thing for thing in things if pictures and judge.ICONS[thing] not in pictures]
        return things, [f"{judge.NAMES[thing]} has the picture of something else" for thing in wrong]

    def use(self, item):
        """What is wrong with it."""
        if state(self.owned()[0])["zone"] != self.home:
            self.do(f"world zone {self.home}; home")  # the last thing has led him away
        return [f"{judge.NAMES[item]} {fault}" for fault in [*self.judge_use(item), *self.judge_press(item)]]

    def judge_use(self, item):
        needed, steps = USES.get(item, ("", ""))
        self.leave()
        self.do(needed)
        self.have(item)
        before, had = self.look()
        self.told()
        done = self.do((steps or "use {item}").format(item=item)) and self.do("answered 3; on")
        after, has = self.look()
        changed = {name for name in before if before[name] != after.get(name, before[name])}
        places = [place for place, worn in self.worn().items() if worn == item]
        if not done or not changed and had == has:
            yield f"cannot be used: {self.told()}"
        elif not changed and not has - had:
            yield "is used for nothing"
        elif not places and item not in had - has:
            yield "is not used up"
        if before["bar"] == before.get("Life") and after["bar"] and after["bar"] != after.get("Life", after["bar"]):
            yield "changes life on the page, and not in the bar"
        if places and not steps:
            yield from self.judge_worn(item, places[0], before, after)

    def judge_press(self, item):
        """Whoever has a thing presses its "Use", whether he needs it or not."""
        for level in 1, 158:
            self.do(f"leave; world level {level}")
            self.have(item)
            before, had = self.owned()
            self.told()
            if not self.choose(item) or USE_BUTTON not in self.buttons(USE_BUTTON):
                continue
            self.do(f"tap {USE_BUTTON}; answered 3; on")
            after, has = self.owned()
            lost = [judge.NAMES[thing] for thing in had - has]
            if state(before) != state(after) or has - had:
                continue
            if lost:
                yield f'takes {", ".join(lost)} for nothing at level {level}'
            elif not self.told():
                yield f'says nothing to "Use" at level {level}'
        self.do("leave; world level 145")

    def judge_worn(self, item, place, before, after):
        lowered, raised = differences(before, after)
        if not raised:
            yield f"raises nothing{lowered and f', and lowers {lowered}'}"
        self.take_off(place)
        is_off = place not in self.worn()  # nobody goes without clothes and weapon
        if self.choose(item) if is_off else self.tap(f"{WORN}/{place}"):
            if ENHANCE in self.texts(f"{INFO}/buttons/0/label").values():
                _, had = self.owned()
                self.enhance()
                if is_off:
                    self.press_use(next(iter(self.owned()[1] - had), item))  # some become another thing
                better, _ = self.look()
                lowered, raised = differences(after, better)
                if lowered or not raised:
                    yield f"is enhanced, and {f'lowers {lowered}' if lowered else 'raises nothing'}"
        self.take_off(place)
        if place in self.born_with:
            self.press_use(self.born_with[place])
        self.choose(item)
        self.tap(f"{INFO}/sell")
        self.go_on()

    def take_off(self, place):
        self.open("character")
        self.do(f'tap {WORN}/{place}; tap "{INFO}/take off"; answered 3')

    def enhance(self):
        """What he has chosen, with the best that he has for it, and some steps."""
        self.do(f"tap {INFO}/buttons/0; pass 1")
        self.tap((self.buttons(r"materials?/(ScrollView_Material|list)/\d+$") or ["none"])[-1])
        self.go_on()


def state(held):
    """What he is, and where."""
    avatar = dict(zip(judge.FIELDS, held["avatar"]))
    avatar |= zip(("zone", "x", "z", "front", "life", "mana"), avatar["mLogoutInfo"])
    return {name: value for name, value in avatar.items() if name not in BESIDE}


def differences(before, after):
    """The names of the numbers that became lower, and of those that became higher."""
    numbers = [(name, after[name] - number) for name, number in before.items() if name in NUMBERS and name in after]
    return [", ".join(name for name, more in numbers if more * sign > 0) for sign in (-1, 1)]
