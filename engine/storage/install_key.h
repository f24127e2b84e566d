#pragma once

#include "engine/storage/sealer.h"

#include <functional>

namespace OV51 {

// What this installation seals its own files with. The key is drawn from the game's key and one of the
// installation's own: the configuration's "installkey", else random bytes made on the first start and kept in
// "user:install.txt" and, should that be damaged, in "user:install.txt.copy". Files sealed with a lost key cannot be
// opened again. Where these two hold different keys, the caller tells whether one opens what was saved; the other is
// kept as "user:install.txt.bad", and so is a damaged one; further ones have "-2", "-3" behind that.
std::unique_ptr<TSealer> MakeInstallSealer(const std::string&                         purpose,
                                           const std::function<bool(const TSealer&)>& isInUse);

} // namespace OV51
