#pragma once

#include "engine/files/file.h"

// The engine's files for libraries that read through C functions: Lua's loader and the picture formats. A handle
// comes from qk_open and ends in qk_close.
extern "C" {

OV51::TFile*  qk_open(const char* name, int mode); // null when it does not open
void          qk_close(OV51::TFile* file);         // null is allowed here, and only here
void          qk_seek(OV51::TFile* file, long offset, int origin);
long          qk_tell(OV51::TFile* file);
unsigned long qk_read(OV51::TFile* file, void* buffer, unsigned long count);
unsigned long qk_write(OV51::TFile* file, const void* data, unsigned long count);
int           qk_getc(OV51::TFile* file); // -1 at the end
void          qk_ungetc(OV51::TFile* file);
int           qk_eof(OV51::TFile* file);
int           qk_error(OV51::TFile* file);
int           qk_exists(const char* name);

// Reads a line into the buffer and closes it with a NUL; a carriage return before a line feed is dropped. The answer
// only tells whether more follows: null at the end of the file, also when its last line was just read.
char* qk_gets(OV51::TFile* file, char* buffer, int size);
}

namespace OV51 {

TFile* qk_open(const str& name, _eFileMode mode);

} // namespace OV51
