#pragma once

namespace app {

// Checks the machine files and logs one line for each unknown class, for a wrong number of jackpots on the
// screen, for each bonus game without a page, and for each key that neither game nor server reads.
void checkMachineFiles();

}  // namespace app
