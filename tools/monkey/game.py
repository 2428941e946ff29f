"""The client and the sample world, side by side in a folder of their own."""

import itertools
import json
import os
import re
import shutil
import subprocess
import time
import typing
from pathlib import Path

PROJECT = Path(__file__).resolve().parents[2]
PLAY_SCREEN, PLAYS, CHOOSES = "InGameMainUIFourth", "M07_GAME_PLAY", "M02_LOGIN"  # the last two are scenes

# Every step between the start and the play screen, those back from where a button of the character selection leads
# included: repeated until the play screen shows, they need not know how far the player is.
SIGN_IN = """
tap **/UIPopUpCommon/**/CancelBtn
tap UI/CHARRENAMEPanel/head/back
tap UI/CHARLOOKCHANGEPanel/head/back
tap UI/TRIBECHANGEPanel/head/back
tap **/GameUseAgreePanel/**/all
tap **/BundleDownloadPopup/**/start
type **/form/id {account}
type **/form/password secret
tap **/form/login
tap "**/3 guest"
tap **/UIPopUpCommon/**/OKBtn
tap "**/server 0"
tap **/connect/enter
tap **/tribes/list/{tribe}
tap **/origin/Sapa
tap **/CHARCREATEPanel/actions/confirm
type **/named/input {name}
tap **/CHARCREATEPanel/actions/confirm
tap "**/slots/slot {slot}"
tap **/CHARSELECTPanel/actions/connect
frames 10"""

USUAL = re.compile(r"^(notice|analytics|attribution|push|browser|dialog|payment): "
                   r"|refused, since a reply is awaited: \w")  # of such a press the player is told


class Device(typing.NamedTuple):
    options: str
    stick: tuple[int, int]  # where it lies
    answers_yes: str  # and that of a question


DEVICES = (Device("device.state=2", (170, 155), "740 245"),  # a computer, a phone, and one held upright
           Device("device.state=1", (170, 155), "740 245"),
           Device("device.state=1 --set device.display=480x854", (116, 204), "327 405"))


class Ended(Exception):
    """A program has gone, or nobody can play any more."""


class Program:
    """Takes a command a line, and answers each in a line."""

    def __init__(self, words, notices, **more):
        self.process = subprocess.Popen(list(map(str, words)), stderr=open(notices, "w"), stdin=subprocess.PIPE,
                                        stdout=subprocess.PIPE, text=True, errors="replace", bufsize=1, **more)

    def hear(self):
        line = self.process.stdout.readline()
        if not line:
            raise Ended(f"{Path(self.process.args[0]).name} has ended with {self.process.wait()}")
        return line.strip()

    def ask(self, line):
        try:
            self.process.stdin.write(line + "\n")
        except BrokenPipeError:
            pass
        return self.hear()

    def end(self):
        self.process.kill()
        self.process.wait()


class Game:
    def __init__(self, folder, hero, delay, played_on, account, tribe="Jeongpa"):
        """The hero is a slot of the account, or 0 for the first that is made there. Guests have no account."""
        self.hero, self.account, self.tribe, device = hero, account, tribe, folder / "device"
        shutil.rmtree(folder / "served-accounts", ignore_errors=True)
        device.mkdir(parents=True, exist_ok=True)
        (device / "settings").write_text('["GuideTutoial",1]\n')  # the guide is only for newcomers
        self.world = Program([PROJECT / "build/world", PROJECT / "content", folder / "served", 0], folder / "world.log")
        options = [*self.world.hear().split(), "--set", f"signin.social={'false' if account else 'true'}",
                   "--set", *played_on.options.split()]
        self.client = Program([PROJECT / "build/client", "--control", "--data", device, *options], folder / "client.log",
                              env={**os.environ, "SDL_VIDEODRIVER": "offscreen", "SDL_AUDIODRIVER": "dummy"})
        self.notices = open(folder / "client.log", errors="replace")
        self.run(f"world delay 0 {delay}")

    def run(self, command):
        """One command of the client; of the world, when it begins with that word."""
        return self.world.ask(command[6:]) if command.startswith("world ") else self.client.ask(command)

    def tell(self, command):
        """What a command tells; None while there is nothing to be told."""
        answer = self.run(command)
        return json.loads(answer) if answer.startswith("{") and '"ok":false' not in answer else None

    def let_pass(self, frames):
        """The same time on both sides: the client's frames last less than they say."""
        self.run(f"frames {frames}")
        self.run(f"world pass {frames / 30:.3f}")

    def meet(self, person):
        """Goes to somebody, or to a castle's standard, and touches him, or its pole."""
        found = self.tell(f'get "**/NPC {person}"')
        if not found:
            return False
        x, _, z = self.tell(f'get "{found["path"].rsplit("/", 1)[0]}"')["position"]
        pole = self.tell(f'get "{found["path"]}/pole"')
        for away in 4, -4:  # whichever way the camera looks
            self.run(f"world place {x} {z + away}")
            self.let_pass(60)
            if self.tell(f'tap "{(pole or found)["path"]}"'):
                return True
        return False

    def sign_in(self, patience=120):
        end = time.time() + patience
        for attempt in itertools.count():
            if self.tell(f"until 0 visible **/{PLAY_SCREEN}"):
                return
            if time.time() > end:
                raise Ended(f"nobody can sign in: {[text for _, text, _ in self.tell('screen')['texts']]}")
            if attempt % 10 == 9:
                self.run("tap UI/CHARCREATEPanel/head/back")  # out of its preview
            slot = self.hero if time.time() < end - patience / 2 else attempt % 6  # the usual one may be deleted
            steps = SIGN_IN.strip().format(name=f"Player{attempt}", slot=slot, account=self.account, tribe=self.tribe)
            for line in steps.split("\n"):
                self.run(line)

    def new_failures(self):
        """What the client has logged since the last call, without its usual remarks."""
        return [line for line in self.notices.read().split("\n") if line and not USUAL.search(line)]

    def end(self):
        self.client.end()
        self.world.end()
