"""The people's voices: every speaker says every line. No line is a word, so they fit all languages."""

SPEAKERS = {
    "toddler": Speaker(1.25, 1.12, 0.92, 0.012, 0.8),
    "child": Speaker(1, 1, 1, 0.012, 1),
    "woman": Speaker(0.68, 0.87, 1.04, 0.01, 1.2),
    "man": Speaker(0.39, 0.75, 1.08, 0.008, 0.7),
    "old-woman": Speaker(0.62, 0.85, 1.18, 0.035, 1.5),
    "old-man": Speaker(0.42, 0.74, 1.2, 0.035, 1.3),
}

# As in VOICES: pitch in Hz, mouth, level of the tone, level of the breath. The first three answer a finger, so they
# start at once and are short.
LINES = {
    "whee": ("0:340 .08:400 .30:620 .50:560", "0:u .05:u .13:i .50:i", "0:0 .02:.8 .25:1 .50:0", "0:0 .02:.1 .50:0"),
    "oho": ("0:340 .12:360 .20:500 .42:430", "0:o .42:o", "0:0 .02:.9 .11:.7 .15:.05 .21:1 .42:0",
            "0:0 .12:.03 .16:.4 .21:.05 .42:0"),
    "giggle": ("0:520 .12:560 .26:510 .40:470 .52:420", "0:i .26:i .52:e",
               "0:0 .02:1 .08:.6 .11:0 .15:1 .21:.5 .24:0 .28:.9 .34:.4 .37:0 .41:.7 .52:0",
               "0:0 .08:.05 .12:.3 .16:.05 .25:.3 .29:.05 .38:.3 .42:.05 .52:0"),
    "laugh": ("0:440 .16:480 .34:440 .52:400 .80:330", "0:a .80:a",
              "0:0 .03:0 .06:1 .14:.6 .18:0 .23:1 .31:.5 .35:0 .40:.9 .48:.4 .52:0 .58:.7 .80:0",
              "0:0 .02:.4 .07:.05 .19:.35 .24:.05 .36:.35 .41:.05 .53:.3 .59:.05 .80:0"),
    "cheer": VOICES["happy"],
    "munch": VOICES["chewing"],
    "gulp": ("0:220 .10:330 .28:220 .38:340 .60:380 1.05:280", "0:u .10:m .28:u .38:m .56:a 1.05:a",
             "0:0 .02:1 .11:0 .28:0 .30:1 .39:0 .60:0 .70:.35 1.05:0", "0:0 .54:0 .62:.3 1.05:0"),
    "tell": ("0:330 .16:400 .34:350 .52:420 .80:340 1.10:280", "0:m .08:a .20:m .28:i .40:u .50:a .66:m .76:o .88:m .96:a 1.10:a",
             "0:0 .07:1 .19:.25 .28:.9 .39:.2 .50:1 .65:.1 .76:.9 .87:.25 .96:.8 1.10:0", "0:.03 1.10:0"),
    "ask": ("0:360 .20:320 .44:370 .66:320 1.00:500", "0:u .08:e .22:m .30:o .44:m .52:a .68:m .78:i 1.00:i",
            "0:0 .07:1 .21:.2 .30:.9 .43:.25 .52:1 .67:.15 .80:1 1.00:0", "0:.03 1.00:0"),
    "aah": ("0:320 .15:360 .60:370", "0:a .60:a", "0:0 .08:.9 .40:.8 .60:0", "0:0 .04:.2 .60:0"),
    "no": VOICES["no"],
    "sneeze": VOICES["sneeze"],
    "oh": VOICES["surprised"],
    "hum": ("0:330 .22:330 .30:392 .52:392 .60:440 .80:440 .90:392 1.25:392", "0:m 1.25:m",
            "0:0 .06:1 .26:.3 .34:1 .56:.3 .64:1 .85:.3 .93:1 1.25:0", "0:.01 1.25:0"),
}

def slower(points, factor):
    return " ".join(f"{float(time) * factor}:{value}" for time, value in (point.split(":") for point in points.split()))

def say(speaker, name):
    slow = 1 if name == "sneeze" else speaker.slow  # a sneeze keeps time with the body's clip
    pitch, mouth, tone, breath = (slower(points, slow) for points in LINES[name])
    return cut(voice(pitch, mouth, tone, breath, speaker), "above", 300)  # a man's hum needs its harmonics on a tablet

SOUNDS = {
    **{f"{who}-{name}": Sound(partial(say, speaker, name)) for who, speaker in SPEAKERS.items() for name in LINES},
    "footfall": Sound(lambda: mix((0, 1, hiss(250, 900, "0:0 .004:1 .06:0")), (0, 0.5, ring(dice.uniform(300, 360), 0.09)),
                                  (dice.uniform(0.06, 0.09), 0.6, hiss(250, 1100, "0:0 .004:1 .05:0"))), 3, loudness=-25),
}
