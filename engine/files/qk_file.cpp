/*
 * Passes C calls on to a TFile on the heap, which qk_open hands to the caller and qk_close
 * deletes. Modes and origins arrive as plain numbers and must match the engine's enums.
 */
#include "engine/files/qk_file.h"

using OV51::_eFileMode;
using OV51::_eFileSeek;
using OV51::TFile;

TFile* OV51::qk_open(const str& name, _eFileMode mode) {
    auto file = std::make_unique<TFile>();
    return file->Open(name, mode) ? file.release() : nullptr;
}

TFile* qk_open(const char* name, int mode) {
    return OV51::qk_open(OV51::str(name), _eFileMode(mode));
}

void qk_close(TFile* file) {
    delete file;
}
void qk_seek(TFile* file, long offset, int origin) {
    file->Seek(offset, _eFileSeek(origin));
}
long qk_tell(TFile* file) {
    return file->Tell();
}
unsigned long qk_read(TFile* file, void* buffer, unsigned long count) {
    return file->Read(buffer, count);
}
unsigned long qk_write(TFile* file, const void* data, unsigned long count) {
    return file->Write(data, count);
}
void qk_ungetc(TFile* file) {
    file->Unget();
}
int qk_eof(TFile* file) {
    return file->AtEOF();
}
int qk_error(TFile* file) {
    return !file->IsValid();
}
int qk_exists(const char* name) {
    return TFile::Exists(name);
}

int qk_getc(TFile* file) {
    unsigned char byte;
    // The byte is unsigned, so 0xFF comes back as 255 and stays distinct from -1.
    return !file->AtEOF() && file->Read(&byte, 1) == 1 ? byte : -1;
}

char* qk_gets(TFile* file, char* buffer, int size) {
    if (size < 1) return nullptr;
    char* end = buffer;
    // One place is kept for the closing NUL.
    while (end < buffer + size - 1 && file->Read(end, 1) == 1) {
        const char byte = *end++;
        if (byte == '\n') break;
        if (byte != '\r') continue;
        char next;
        if (file->Read(&next, 1) != 1) continue;
        // A lone carriage return ends the line too and stays in it: "a\rb" gives "a\r", and the b
        // is put back for the next call.
        if (next == '\n')
            end[-1] = '\n';
        else
            file->Seek(-1, OV51::kSeekCurrent);
        break;
    }
    *end = 0;
    return file->AtEOF() ? nullptr : end;
}
