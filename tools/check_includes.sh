#!/bin/bash
# Prints each #include that breaks the dependencies between modules (ARCHITECTURE.md).
cd "$(dirname "$(readlink -f "$0")")/.." || exit 1

violated=0
forbid() {  # MODULE... -- MODULE...: the first must not include headers of the second
    local from=()
    while [ "$1" != -- ]; do from+=("$1"); shift; done
    shift
    local IFS='|'
    grep -rnE --include='*.h' --include='*.cpp' "^#include \"($*)/" "${from[@]}" && violated=1
}

forbid base -- engine server host Common GameModules Slots app tests
forbid engine -- server host Common GameModules Slots app tests
forbid server -- engine host Common GameModules Slots app tests
forbid host -- Common GameModules Slots app tests
forbid Common -- GameModules Slots server app tests
forbid GameModules Slots -- server app tests
forbid app -- tests
exit $violated
