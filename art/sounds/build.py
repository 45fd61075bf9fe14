"""Draws the sounds: python3 build.py [NAME ...]"""
import subprocess
import sys
import zlib
from inspect import isfunction, signature
from multiprocessing import Pool
from pathlib import Path

import numpy as np

import battle
import fanfares
import insects
import interface
import music
import places
from synth import RATE, finish, loudness, on_phone, shelf, trim, whole_loudness

OUT = Path(__file__).resolve().parents[2] / 'assets' / 'Sounds'

# What is heard most is softest.
LOUDNESS = {interface: -19, battle: -17, insects: -18, fanfares: -17, places: -23}
SOFTER = {'click': 4, 'switch': 4, 'tips_on': 3, 'tips_off': 4, 'open_2': 3, 'close_2': 3, 'open_1': 2, 'close_1': 2}
SOFTER |= {'build_start': 3, 'explore_strat': 3, 'launch': 3}  # also heard far away between the music
SOFTER |= {'buff_1': 4, 'buff_2': 4, 'zerg_buff_2': 4}  # many at once as a battle opens

# An effect is a function of its own module that takes nothing but rng.
SOUNDS = {
    name: (function, module)
    for module in (*LOUDNESS, music)
    for name, function in vars(module).items()
    if isfunction(function) and function.__module__ == module.__name__ and (name.startswith('BGM_') or [*signature(function).parameters] == ['rng'])
}


def write(sound, file, rate):
    file.parent.mkdir(parents=True, exist_ok=True)
    command = f'ffmpeg -v error -y -f f32le -ar {RATE} -ac 2 -i - -c:a libopus -b:a {rate} -map_metadata -1 -fflags +bitexact'
    subprocess.run([*command.split(), file], input=sound.T.astype('<f4').tobytes(), check=True)


def make(name):
    function, module = SOUNDS[name]
    if module is music:
        sound, measure = function(), whole_loudness
        write(sound, OUT / 'BGM' / f'{name}.webm', '60k')
    else:
        sound = trim(shelf(function(np.random.default_rng(zlib.crc32(name.encode()))), 350, 3))  # for small speakers
        sound, measure = finish(sound, LOUDNESS[module] - SOFTER.get(name, 0)), loudness
        write(sound, OUT / 'effect' / f'{name}.webm', '44k')
    return f"{name:24}{measure(sound):6.1f} LUFS, {measure(on_phone(sound)):5.1f} on a phone's speaker"


if __name__ == '__main__':
    names = sys.argv[1:] or [*reversed(SOUNDS)]
    with Pool(4) as workers:
        for line in workers.imap_unordered(make, names):
            print(line)
