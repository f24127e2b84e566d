"""Turns files of drawings, which are Python, into pictures and animations.

draw.py FILE.py FOLDER [NAME...]   draws them, or only those named, into FOLDER/NAME.png, and NAME@2x.png for large windows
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
    """Runs the file and gives those of the house that it uses: they lie beside it or in a folder there"""
    file = os.path.abspath(file)
    home = os.path.dirname(file)
    kit.pictures.clear()
    kit.documents.clear()
    kit.figures.clear()
    before, path = set(sys.modules), list(sys.path)
    sys.path[:0] = [home, *sorted(entry.path for entry in os.scandir(home) if entry.is_dir())]
    runpy.run_path(file, run_name='drawings')
    sys.path[:] = path
    used = [file, os.path.join(HERE, 'kit.py'), os.path.join(HERE, 'draw.py')]
    for name in set(sys.modules) - before:
        source = getattr(sys.modules[name], '__file__', None)
        if source and source.startswith(home + os.sep):
            used.append(source)
            del sys.modules[name]
    return sorted(used)


def is_study(name):
    return name.startswith('studies/')


def painter_sources():
    folder = os.path.join(os.path.dirname(HERE), 'painter')
    return [os.path.join(folder, name) for name in sorted(os.listdir(folder)) if name.endswith(('.cpp', '.h'))]


PICTURE = ('.png', '@2x.png')  # for windows of the game's own size, and for large ones


def picture_files(name):
    return [name + size for size in PICTURE]


def figure_files(name):
    return [name + twin + kind for twin in (('', '_mask') if kit.figures[name][4] else ('',)) for kind in (*PICTURE, '.xml')]


class Painter:
    """Has tools/painter draw what is described, or takes what it drew of the same text before"""
    def __init__(self, folder):
        self.folder = folder
        built = [os.path.join(HERE, '../..', 'build', kind, 'tools/painter') for kind in ('play', 'test')]
        built = sorted(filter(os.path.exists, built), key=os.path.getmtime)  # the latest is the last
        self.program = os.environ.get('QUILLA_PAINTER') or (built or sys.exit('There is no painter yet: ./play makes it.'))[-1]
        self.version = b''.join(open(source, 'rb').read() for source in painter_sources())

    def __call__(self, text, files):
        text = f'<drawings>{text}</drawings>'.encode()
        drawn = []

        def draw():
            if not drawn:
                subprocess.run([self.program, self.folder], input=text, check=True)
            drawn.append(True)

        for file in files:
            kept(os.path.join(self.folder, file), self.version + file.encode() + text, draw)


def main(words):
    if len(words) < 2:
        sys.exit(__doc__)
    if words[0] == 'rules':
        for file in words[1:]:
            used = read(file)
            made = [made_ for name in kit.pictures if not is_study(name) for made_ in picture_files(name)] + list(kit.documents)
            made += [made_ for name in kit.figures if not is_study(name) for made_ in figure_files(name)]
            if made:
                print(f'drawings("{os.path.abspath(file)}" "{";".join(made)}" "{";".join(used)}")')
    elif words[0] == 'svg':
        read(words[1])
        print(kit.svg(words[2]))
    else:
        read(words[0])
        folder, chosen = words[1], words[2:]
        unknown = set(chosen) - {*kit.pictures, *kit.figures, *(name[:-4] for name in kit.documents)}
        if unknown:
            sys.exit(f'{words[0]} draws no {", ".join(sorted(unknown))}.')

        def wanted(name):
            return name in chosen if chosen else not is_study(name)

        paint = Painter(folder)
        with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
            jobs = [pool.submit(paint, kit.picture_text(name), picture_files(name)) for name in kit.pictures if wanted(name)]
            jobs += [pool.submit(paint, kit.figure_text(name), figure_files(name)) for name in kit.figures if wanted(name)]
            for job in jobs:
                try:
                    job.result()
                except subprocess.CalledProcessError as error:  # the painter has said why
                    sys.exit(error.returncode)
        for name, text in kit.documents.items():
            if wanted(name[:-4]):
                os.makedirs(os.path.dirname(os.path.join(folder, name)), exist_ok=True)
                with open(os.path.join(folder, name), 'w', encoding='utf-8') as file:
                    file.write(text())


main(sys.argv[1:])
