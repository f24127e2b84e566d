/*
 * Hands folder and archive name to the packer and prints a returned message or a caught exception
 * to stderr; exits with 0 on success, 1 on failure, 2 on wrong usage.
 */
#include "tools/pack/packer.h"

#include <cstdio>
#include <exception>

int main(int argc, char** argv) {
    if (argc != 3) {
        fprintf(stderr,
                "usage: pack FOLDER ARCHIVE.qkp\n"
                "Packs a bundle's asset folder; put the archive at the top of an asset folder to play it.\n");
        return 2;
    }
    std::string error;
    try {
        error = PackFolder(argv[1], argv[2]);
    } catch (const std::exception& exception) { // a file that vanished or cannot be read
        error = exception.what();
    }
    if (!error.empty()) fprintf(stderr, "pack: %s\n", error.c_str());
    return error.empty() ? 0 : 1;
}
