#pragma once

// The machines that a lesson explains on the first evening with them. What has been explained is kept with the player's
// progress.
enum EMachine { kMachineCoffee, kMachineJukebox, kMachineChili, kMachineWarmer, kMachineCount };

bool IsMachineNew(EMachine machine); // the evening before did without it, and nobody has explained it yet
void SetMachineExplained(EMachine machine);
