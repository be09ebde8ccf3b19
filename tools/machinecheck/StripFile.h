#pragma once

#include <string>

#include "server/machine/Machine.h"

// The text of a machine file with these strips. All else stays as somebody has laid it out; a machine that
// has had the strips of the one that it extends gets its own.
std::string replaceStrips(std::string machineFile, const std::vector<std::vector<int>>& strips);
