"""What the build has made of the same sources before, in this checkout or another, is not made again.

kept.py OUTPUT SOURCE... -- COMMAND...   gives OUTPUT as it was kept, or runs the command that makes it and keeps it

The folder is QUILLA_KEPT, or quilla-build in the user's cache folder; whatever lies there may be deleted at any time.
"""
import hashlib
import os
import shutil
import subprocess
import sys

FOLDER = os.environ.get('QUILLA_KEPT') or os.path.join(
    os.environ.get('XDG_CACHE_HOME') or os.path.expanduser('~/.cache'), 'quilla-build')


def kept(target, key, make):
    """Fills target from what is kept under the key (bytes), or calls make(), which must write it"""
    os.makedirs(os.path.dirname(os.path.abspath(target)), exist_ok=True)
    store = os.path.join(FOLDER, hashlib.sha256(key).hexdigest())
    if os.path.exists(store):
        shutil.copyfile(store, target)
        os.utime(store)
        return
    make()
    part = f'{store}.{os.getpid()}.{abs(hash(target))}'  # another build may make the same at the same time
    try:
        os.makedirs(FOLDER, exist_ok=True)
        shutil.copyfile(target, part)
        os.replace(part, store)
    except OSError as error:
        print(f'{store}: {error.strerror}; made anew next time', file=sys.stderr)


def main(words):
    if '--' not in words[2:]:
        sys.exit(__doc__)
    split = words.index('--')
    (target, *sources), command = words[:split], words[split + 1:]
    parts = [os.path.basename(word).encode() for word in command]
    for source in sorted(sources):
        with open(source, 'rb') as file:
            parts.append(hashlib.sha256(file.read()).digest())
    kept(target, b'\0'.join(parts), lambda: subprocess.run(command, check=True))


if __name__ == '__main__':
    main(sys.argv[1:])
