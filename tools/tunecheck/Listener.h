#pragma once

#include <string>

// Part of a quarter of an hour at a machine in which its music has stepped far back for something else.
double partInBackground(const std::string& room);
