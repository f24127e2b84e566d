/*
 * Holds an exclusive flock on a file in the data folder while the object lives. Only EWOULDBLOCK,
 * the sign that another holder exists, makes IsHeld false. The system drops the lock when its
 * holder ends, even by a crash, so a leftover file blocks nobody.
 */
#include "engine/platform/data_lock.h"

#include "engine/core/system.h"
#include "engine/platform/bundle.h"
#include "engine/platform/early_setup.h"

#include <SDL.h>

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace OV51 {

// A file system without locks, or a folder without room, keeps nobody from playing.
TDataLock::TDataLock()
    : mFile(open((TDataFolders::Get().user + "/lock").get_utf8(), O_RDWR | O_CREAT | O_CLOEXEC, 0600))
    , mHeld(mFile < 0 || flock(mFile, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) {}

void TDataLock::TellThatItRuns() {
    const str title = TBundle::GetDisplayName();
    const str text = title + " is running already.";
    qkWriteDbg(text);
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.get_utf8(), text.get_utf8(), nullptr);
}

TDataLock::~TDataLock() {
    if (mFile >= 0) close(mFile);
}

} // namespace OV51
