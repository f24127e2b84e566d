"""Turns files of drawings, which are Python, into pictures and animations.

draw.py FILE.py FOLDER [NAME...]   draws them, or only those named, into FOLDER/NAME.png
draw.py svg FILE.py NAME           one picture as SVG
draw.py rules FILE.py...           for the build: what is made of each file, and what that file uses

Names that begin with "studies/" are for those who draw: they are made only when named.
"""
import concurrent.futures
import os
import runpy
import subprocess
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.dirname(HERE)]
sys.dont_write_bytecode = True
import kit  # noqa: E402
from kept import kept  # noqa: E402


def read(file):
    """Runs the file and gives those of the house that it uses"""
    file = os.path.abspath(file)
    kit.pictures.clear()
    kit.documents.clear()
    before, path = set(sys.modules), list(sys.path)
    sys.path.insert(0, os.path.dirname(file))
    runpy.run_path(file, run_name='drawings')
    sys.path[:] = path
    used = [file, os.path.join(HERE, 'kit.py'), os.path.join(HERE, 'draw.py')]
    for name in set(sys.modules) - before:
        source = getattr(sys.modules[name], '__file__', None)
        if source and os.path.dirname(source) == os.path.dirname(file):
            used.append(source)
            del sys.modules[name]
    return sorted(used)


def is_study(name):
    return name.startswith('studies/')


def write(target, text):
    os.makedirs(os.path.dirname(target), exist_ok=True)
    if target.endswith('.png'):
        kept(target, text.encode(), lambda: subprocess.run(
            ['rsvg-convert', '--unlimited', '-o', target], input=text.encode(), check=True))
    else:
        with open(target, 'w', encoding='utf-8') as file:
            file.write(text)


def main(words):
    if len(words) < 2:
        sys.exit(__doc__)
    if words[0] == 'rules':
        for file in words[1:]:
            used = read(file)
            made = [name + '.png' for name in kit.pictures if not is_study(name)] + list(kit.documents)
            if made:
                print(f'drawings("{os.path.abspath(file)}" "{";".join(made)}" "{";".join(used)}")')
    elif words[0] == 'svg':
        read(words[1])
        print(kit.svg(words[2]))
    else:
        read(words[0])
        chosen = words[2:]
        jobs = [(name + '.png', kit.svg(name)) for name in kit.pictures
                if (name in chosen if chosen else not is_study(name))]
        jobs += [(name, text()) for name, text in kit.documents.items() if not chosen or name[:-4] in chosen]
        with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
            list(pool.map(lambda job: write(os.path.join(words[1], job[0]), job[1]), jobs))


main(sys.argv[1:])
