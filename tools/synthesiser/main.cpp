// Makes one sound of the bundle: synthesiser OUTPUT.ogg NAME SOURCE...
// The sources hold instruments and sounds as text; bundle/sounds/README.md describes them.
#include "tools/synthesiser/mixer.h"
#include "tools/synthesiser/vorbis_file.h"

#include <cstdio>

int main(int argc, char** argv) {
    if (argc < 4) {
        std::fprintf(stderr, "synthesiser OUTPUT.ogg NAME SOURCE...\n");
        return 2;
    }
    try {
        const Synthesiser::TScore score(argv[2], {argv + 3, argv + argc});
        Synthesiser::WriteVorbisFile(argv[1], Synthesiser::Mix(score));
    } catch (const Synthesiser::TSourceError& error) {
        std::fprintf(stderr, "%s: %s\n", argv[2], error.what());
        return 1;
    }
    return 0;
}
