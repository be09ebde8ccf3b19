#pragma once

#include <string>

#include "server/machine/Machine.h"

// Replaces the strips in the text of a machine file and keeps the formatting of the rest. Adds strips to a
// machine that had those of the one it extends.
std::string replaceStrips(std::string machineFile, const std::vector<std::vector<int>>& strips);
