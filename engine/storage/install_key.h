#pragma once

#include "engine/storage/sealer.h"

namespace OV51 {

// What this installation seals its own files with. The key is drawn from the game's key and one of the
// installation's own: the configuration's "installkey", else random bytes made on the first start and kept in
// "user:install.txt". Files sealed with a lost key cannot be opened again.
std::unique_ptr<TSealer> MakeInstallSealer(const std::string& purpose);

} // namespace OV51
