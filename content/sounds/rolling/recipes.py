def rumble(material, pitch, each_second):
    """Small knocks on the floor's joints, over a dull rush."""
    return mix((0, 0.25, hiss(200, 800, "0:0 .1:1 1:1 1.1:0")),
               *((n / each_second, dice.uniform(0.5, 1), strike(material, pitch * dice.uniform(0.9, 1.1), 0.4)) for n in range(each_second)))

SOUNDS = {
    "wheels-loop": Sound(lambda: rumble(WOOD, 460, 22), loop=1, loudness=-24),
    "ball-loop": Sound(lambda: rumble(MATERIALS["rubber"], 330, 7), loop=1, loudness=-24),
    "slide": Sound(lambda: mix((0, 0.4, slide(1.1, 500, 2400)), (0.1, 1, squeak("0:700 .25:1050 1:420", "0:0 .1:1 .8:.7 1:0"))), loudness=-22),
}
