#pragma once

namespace app {

// Checks the machine files and logs one line for each unknown class, for each jackpot or bonus game that the
// screen doesn't show, and for each key that neither game nor server reads, as it is misspelt or in the wrong
// block.
void checkMachineFiles();

}  // namespace app
