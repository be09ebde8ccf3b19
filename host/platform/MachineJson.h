#pragma once

#include "host/platform/MachineJsonFwd.h"
#include "server/machine/MachineJson.h"
