#pragma once

namespace app {

// One line in the log for each class that a machine file names in vain, for each jackpot or bonus game that
// has nothing to be seen by, and for each key that neither the game nor its server reads: it is misspelt, or
// stands in the wrong block.
void checkMachineFiles();

}  // namespace app
