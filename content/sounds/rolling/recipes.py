def rumble(material, pitch, each_second):
    """Small knocks on the floor's joints, over a dull rush."""
    return mix((0, 0.25, hiss(200, 800, "0:0 .1:1 1:1 1.1:0")),
               *((n / each_second, dice.uniform(0.5, 1), strike(material, pitch * dice.uniform(0.9, 1.1), 0.4)) for n in range(each_second)))

SOUNDS = {
    "wheels-loop": Sound(lambda: rumble(WOOD, 460, 22), loop=1, loudness=-24),
    "ball-loop": Sound(lambda: rumble(RUBBER, 330, 7), loop=1, loudness=-24),
    # the mat tips over the edge at 0.45 s, and has arrived at 1.4 s
    "slide": Sound(lambda: mix((0, 0.5, hiss(500, 2400, "0:0 .05:.4 .5:.5 .9:1 1.4:0")),
                               (0.3, 1, squeak("0:700 .2:1050 1:420", "0:0 .1:1 .8:.7 1:0"))), loudness=-22),
    # rubber tyres, and the tick of a spoke
    "tyres-loop": Sound(lambda: mix((0, 1, hiss(300, 900, "0:1 .5:.7 1:1")), *((n / 6, 0.35, strike(METAL, 1200, 0.05)) for n in range(6))), loop=1, loudness=-27),
}
