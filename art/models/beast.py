"""Four-legged animals: a skeleton, the parts that all of them have, and how they move.

An animal is told by places on its left side, in units, as it stands: x to its left, y up, z forward."""

from figure import blend, wave
from shapes import Model, mix, turn

SIDES = (("L", 1), ("R", -1))
LEGS = [(side, leg) for side, _ in SIDES for leg in ("Fore", "Hind")]


def between(low, high):
    """How far up a place lies, from 0 to 1: for shades that are dark below."""
    return lambda place: (place[1] - low) / (high - low)


def curve(values, i, part):
    """A soft line through the values, between number i and the next."""
    a, b, c, d = (values[min(max(k, 0), len(values) - 1)] for k in range(i - 1, i + 3))
    return b + 0.5 * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)))


class Beast(Model):
    """`fore` and `hind` are a leg's four joints from the shoulder to the toes; `tail` goes from the rump to its tip."""

    def __init__(self, colours, hips, chest, neck, head, fore, hind, tail):
        super().__init__(colours)
        self.hips, self.chest, self.neck, self.head, self.tail_way = hips, chest, neck, head, tail
        self.legs = {"Fore": fore, "Hind": hind}
        self.bone("Bip01", hips)
        self.bone("Chest", chest, "Bip01")
        self.bone("Neck", neck, "Chest")
        self.bone("Head", head, "Neck")
        self.bone("Jaw", (0, head[1] - 0.02, head[2] + 0.02), "Head")
        for i, place in enumerate(tail[:-1]):
            self.bone(f"Tail{i + 1}", place, f"Tail{i}" if i else "Bip01")
        for side, x in SIDES:
            for leg, joints in self.legs.items():
                above = "Chest" if leg == "Fore" else "Bip01"
                for part, (px, y, z) in zip(("", "Shin", "Paw"), joints):
                    self.bone(f"{side} {leg}{part}", (px * x, y, z), above)
                    above = f"{side} {leg}{part}"

    def spine(self, place):
        """What moves the trunk there: more and more the chest."""
        part = min(max((place[2] - self.hips[2]) / (self.chest[2] + 0.3 * (self.neck[2] - self.chest[2]) - self.hips[2]), 0), 1)
        return {"Bip01": 1 - part, "Chest": part} if 0 < part < 1 else {"Chest" if part else "Bip01": 1}

    def trunk(self, colour, rings, shade, sides=18):
        """Rings (z, y, half width, half height) from the rump to the shoulders."""
        self.tube(colour, [((0, y, z), width, height, shade, self.spine) for z, y, width, height in rings], sides, (0, 0, 1), across=(1, 0, 0))

    def throat(self, colour, rings, shade, sides=14):
        """Rings as the trunk's from the shoulders to the skull, in even parts of the way."""
        self.tube(colour, self._neck(rings, shade), sides, across=(1, 0, 0))

    def body(self, colour, trunk, neck, shade, sides=18):
        """Both in one skin: a strong neck would leave a seam on the shoulders."""
        self.tube(colour, [((0, y, z), width, height, shade, self.spine) for z, y, width, height in trunk] + self._neck(neck, shade), sides, across=(1, 0, 0))

    @staticmethod
    def _neck(rings, shade):
        bones = ({"Chest": 1}, {"Chest": 1, "Neck": 2}, {"Neck": 1}, {"Neck": 1, "Head": 2}, {"Head": 1})
        return [((0, y, z), width, height, shade, bones[round(i * 4 / (len(rings) - 1))]) for i, (z, y, width, height) in enumerate(rings)]

    def leg(self, colour, leg, widths, shade, paw, paw_colour=None):
        """Widths at the four joints and halfway down the first part; `paw` is the half size of the foot."""
        top, knee, heel, toes = self.legs[leg]
        for side, x in SIDES:
            upper, shin, foot = ({f"{side} {leg}{part}": 1} for part in ("", "Shin", "Paw"))

            def at(place):
                return (place[0] * x, place[1], place[2])

            thigh = tuple(mix(a, b, 0.5) for a, b in zip(top, knee))
            self.tube(colour, [(at((top[0], top[1] + widths[0] * 0.5, top[2])), widths[0] * 0.35, widths[0] * 0.6, shade, upper), (at(top), widths[0] * 0.75, widths[0], shade, upper),
                               (at(thigh), widths[1] * 0.85, widths[1], shade, upper), (at(knee), widths[2], widths[2] * 1.1, shade, upper | shin),
                               (at(heel), widths[3], widths[3] * 1.1, shade, shin | foot), (at((toes[0], toes[1] + paw[1], toes[2] - paw[2] * 0.4)), widths[4], widths[4], shade, foot)],
                      10, across=(x, 0, 0) if x > 0 else (1, 0, 0))
            self.ball(paw_colour or colour, at((toes[0], toes[1] + paw[1] * 0.8, toes[2])), paw, foot, (0.15, 0.8), 10, (0.15, 1))

    def tail(self, colour, widths, shade, sides=12, tip=None):
        """A width for each place of its way; `tip` colours its end."""
        last, steps = len(self.tail_way) - 1, 4
        rings = []
        for i in range(last * steps + 1):
            joint, part = min(i // steps, last - 1), i / steps - min(i // steps, last - 1)
            near = {f"Tail{joint + 1}": 0.5 + part if joint and part < 0.5 else 1.5 - part if part > 0.5 and joint < last - 1 else 1}
            other = f"Tail{joint}" if part < 0.5 else f"Tail{joint + 2}"
            far = {other: 1 - sum(near.values())} if sum(near.values()) < 1 else {}
            place = tuple(curve([place[axis] for place in self.tail_way], joint, part) for axis in range(3))
            width = max(curve(widths, joint, part), 0.001)
            rings.append((place, width, width, shade, near | far))
        cut = round(len(rings) * 0.78) if tip else len(rings)
        self.tube(colour, rings[:cut], sides, across=(1, 0, 0), closed=(True, not tip))
        if tip:
            self.tube(tip, rings[cut - 1:], sides, across=(1, 0, 0), closed=(False, True))

    def ears(self, colour, inside, foot, tip, width, depth=0.4):
        for _, x in SIDES:
            low, high = (foot[0] * x, *foot[1:]), (tip[0] * x, *tip[1:])
            middle = tuple(mix(a, b, 0.45) for a, b in zip(low, high))
            self.tube(colour, [(low, width, width * depth, 0.45, {"Head": 1}), (middle, width * 0.8, width * depth * 0.8, 0.7, {"Head": 1}), (high, width * 0.06, width * 0.06, 0.95, {"Head": 1})], 10, across=(1, 0, 0))
            front = width * depth * 0.75
            self.tube(inside, [((low[0], low[1] + width * 0.2, low[2] + front), width * 0.6, width * 0.12, 0.4, {"Head": 1}),
                               ((middle[0], middle[1], middle[2] + front * 0.8), width * 0.5, width * 0.12, 0.6, {"Head": 1}),
                               ((mix(low[0], high[0], 0.8), mix(low[1], high[1], 0.8), mix(low[2], high[2], 0.8) + front * 0.35), width * 0.1, width * 0.08, 0.8, {"Head": 1})], 8, across=(1, 0, 0))

    def eyes(self, colour, place, size, slant=18, ring="dark"):
        for _, x in SIDES:
            for paint, grow, out in ((ring, 1.3, 0), (colour, 1, 0.3), ("dark", 0.45, 0.62), ("white", 0.2, 0.85)):
                lift = size * 0.3 if paint == "white" else 0
                self.ball(paint, ((place[0] + size * out * 0.7) * x, place[1] + lift, place[2] + size * out * 0.7), (size * grow * 0.62, size * grow * (0.9 if paint != "dark" else 1.3), size * grow),
                          {"Head": 1}, (0.75, 1) if paint != "dark" else (0.3, 0.5), 10, tilt=slant)


# Motions. A hanging leg goes forward with a negative x. Shifts are in parts of the height of the hips.


def legs(pose, swings):
    """`swings` gives for each leg how far it swings back and how far it folds, in degrees."""
    for (side, leg), (swing, fold) in swings.items():
        pose[f"{side} {leg}"] = (turn(swing, 0, 0), None)
        pose[f"{side} {leg}Shin"] = (turn(fold if leg == "Fore" else -fold * 0.55, 0, 0), None)
        pose[f"{side} {leg}Paw"] = (turn(-swing * 0.3 + (fold * 0.5 if leg == "Fore" else fold * 0.9), 0, 0), None)
    return pose


def swaying_tail(t, joints, lift, sway, times=1):
    return {f"Tail{i + 1}": (turn(lift / joints, sway * wave(t, -0.12 * i, times), 0), None) for i in range(joints)}


def step(t, phase, reach, fold):
    """A leg's part of a walk: on the ground it goes back, in the air it comes forward folded."""
    return reach * wave(t, phase), fold * max(0, -wave(t, phase + 0.25))


def posed(body, swings, **rest):
    """`swings` gives the fore legs and the hind legs."""
    pose = {"Bip01": (0, 0, 0), "shift": (0, 0, 0)} | body
    for side, leg in LEGS:
        swing, fold = swings[leg == "Hind"]
        pose |= {f"{side} {leg}": (swing, 0, 0), f"{side} {leg}Shin": (fold if leg == "Fore" else -fold * 0.55, 0, 0),
                 f"{side} {leg}Paw": (-swing * 0.3 + (fold * 0.5 if leg == "Fore" else fold * 0.9), 0, 0)}
    return pose | rest


STAND = posed({}, ((0, 0), (0, 0)))


def special_motions(high):
    """What a boss does besides: it calls fire down on places, and strikes them."""
    howl = posed({"Bip01": (-8, 0, 0), "Neck": (-34, 0, 0), "Head": (-30, 0, 0), "Jaw": (38, 0, 0), "shift": (0, -0.1 * high, -0.06 * high)}, ((-12, 6), (-14, 22)))
    howls = howl | {"Neck": (-38, 6, 0), "Head": (-34, 0, 5), "Jaw": (30, 0, 0)}
    rear = posed({"Bip01": (-40, 0, 0), "Neck": (12, 0, 0), "Head": (10, 0, 0), "Jaw": (20, 0, 0), "shift": (0, 0.16 * high, 0)}, ((-50, 70), (34, 14)))
    stamp = posed({"Bip01": (6, 0, 0), "Neck": (16, 0, 0), "Head": (-14, 0, 0), "Jaw": (40, 0, 0), "shift": (0, -0.08 * high, 0.14 * high)}, ((-30, 14), (-10, 20)))
    return [
        (551, 2, blend([(0, STAND), (0.2, howl), (0.45, howls), (0.7, howl), (1, STAND)]), False),
        (552, 1.4, blend([(0, STAND), (0.16, rear), (0.26, stamp), (0.36, stamp), (0.48, rear), (0.59, stamp), (0.72, stamp), (1, STAND)]), False),
    ]


def motions(high, thick, joints, bite=1.0):
    """The clips of an animal whose hips are so high, whose body is so thick from its middle to its side, and whose tail
    has so many joints."""
    def idle(t):
        breath, look = wave(t, times=2), wave(t)
        return {
            "Bip01": (turn(), (0, -0.012 * high * (1 + breath), 0)), "Chest": (turn(0.8 * breath, 1.5 * look, 0), None),
            "Neck": (turn(4 + 2 * breath, 9 * look, 0), None), "Head": (turn(-2 - 2 * breath, 12 * wave(t, -0.08), 3 * look), None),
            "Jaw": (turn(3 + 3 * breath, 0, 0), None),
        } | swaying_tail(t, joints, 0, 9, 2)

    def walk(t):
        pose = {"Bip01": (turn(0, 2 * wave(t), 1.5 * wave(t)), (0, high * (-0.02 + 0.014 * wave(t, 0.1, 2)), 0)), "Chest": (turn(0, -3 * wave(t), 0), None),
                "Neck": (turn(8 + 3 * wave(t, 0.2, 2), 0, 0), None), "Head": (turn(-4, 3 * wave(t), 0), None)}
        phases = {("L", "Hind"): 0, ("L", "Fore"): 0.25, ("R", "Hind"): 0.5, ("R", "Fore"): 0.75}
        return legs(pose, {leg: step(t, phase, 24, 46) for leg, phase in phases.items()}) | swaying_tail(t, joints, 0, 12)

    def run(t):
        stretch = wave(t)
        pose = {"Bip01": (turn(9 * stretch, 0, 0), (0, high * (0.06 + 0.1 * wave(t, 0.2)), 0)), "Chest": (turn(-14 * stretch, 0, 0), None),
                "Neck": (turn(16 + 9 * stretch, 0, 0), None), "Head": (turn(-18 - 4 * stretch, 0, 0), None), "Jaw": (turn(10, 0, 0), None)}
        phases = {("L", "Hind"): 0.52, ("R", "Hind"): 0.6, ("L", "Fore"): 0.02, ("R", "Fore"): 0.12}
        return legs(pose, {leg: step(t, phase, 46, 78) for leg, phase in phases.items()}) | swaying_tail(t, joints, -34, 6)

    coil = posed({"Bip01": (-7, 0, 0), "Chest": (-4, 0, 0), "Neck": (-22, 0, 0), "Head": (14, 0, 0), "Jaw": (6, 0, 0), "shift": (0, -0.16 * high, -0.22 * high)},
                 ((-14, 26), (-30, 46)))
    strike = posed({"Bip01": (6, 0, 0), "Chest": (4, 0, 0), "Neck": (34, 0, 0), "Head": (-34, 0, 0), "Jaw": (44, 0, 0), "shift": (0, 0.06 * high, 0.62 * high * bite)},
                   ((-46, 10), (42, 4)), Tail1=(-24, 0, 0))
    snap = strike | {"Jaw": (2, 0, 0), "Neck": (42, 0, 0), "Head": (-22, 8, 14), "shift": (0, -0.04 * high, 0.68 * high * bite)}
    thrown = posed({"Bip01": (-24, 0, 8), "Chest": (-8, 0, 0), "Neck": (-30, 0, 0), "Head": (-16, 0, 12), "Jaw": (26, 0, 0), "shift": (0, 0.3 * high, -0.2 * high)},
                   ((-34, 46), (-20, 30)))
    braced = posed({"Bip01": (-4, 0, 0), "Neck": (16, 0, 0), "Head": (-6, 0, 0), "shift": (0, -0.16 * high, -0.08 * high)}, ((-34, 8), (-22, 20)))
    reeling = posed({"Bip01": (-14, 0, 24), "Neck": (-26, 0, 0), "Head": (-12, 0, 18), "Jaw": (34, 0, 0), "shift": (0, 0, 0)}, ((-20, 30), (6, 20)))
    falling = posed({"Bip01": (0, 0, 64), "Neck": (-10, 0, 0), "Jaw": (20, 0, 0), "shift": (0, 0.5 * (thick - high), 0)}, ((-30, 24), (10, 30)))
    lying = posed({"Bip01": (0, 0, 88), "Neck": (10, 0, 4), "Head": (8, 0, 0), "Jaw": (14, 0, 0), "shift": (0, thick - high, 0)}, ((-26, 20), (20, 16)))
    jolt = lying | {"Bip01": (0, 0, 82), "Neck": (4, 0, -12), "shift": (0, thick - 0.93 * high, 0)}
    buried = posed({"Bip01": (-60, 0, 0), "Neck": (20, 0, 0), "shift": (0, -2.2 * high, 0)}, ((-60, 60), (30, 20)))
    leaping = posed({"Bip01": (-32, 0, 0), "Neck": (-14, 0, 0), "Jaw": (30, 0, 0), "shift": (0, 0.5 * high, 0)}, ((-40, 50), (40, 10)))
    roar = posed({"Bip01": (-3, 0, 0), "Neck": (-18, 0, 0), "Head": (-14, 0, 0), "Jaw": (36, 0, 0), "shift": (0, -0.06 * high, -0.04 * high)}, ((-14, 8), (-10, 10)))
    return [  # number, seconds, how it moves, whether it goes on and on
        (1, 1, blend([(0, buried), (0.4, leaping), (0.62, braced), (0.8, roar), (1, STAND)]), False),
        (2, 3, idle, True),
        (3, 0.9, walk, True),
        (4, 0.5, run, True),
        (5, 1, blend([(0, STAND), (0.24, coil), (0.4, strike), (0.5, snap), (0.62, snap), (1, STAND)]), False),
        (6, 1, blend([(0, STAND), (0.15, thrown), (0.42, braced), (0.7, braced), (1, STAND)]), False),
        (7, 1.5, blend([(0, STAND), (0.2, reeling), (0.42, falling), (0.55, lying), (0.64, jolt), (0.74, lying), (1, lying)]), False),
    ]
