#!/bin/bash
# Every room may include only itself and what stands before it. Names each line that looks the other way.
cd "$(dirname "$(readlink -f "$0")")/.." || exit 1

wrong=0
forbid() {  # ROOM... -- ROOM... : the first may not include from the second
    local from=()
    while [ "$1" != -- ]; do from+=("$1"); shift; done
    shift
    local IFS='|'
    grep -rnE --include='*.h' --include='*.cpp' "^#include \"($*)/" "${from[@]}" && wrong=1
}

forbid base -- engine server host Common GameModules Slots app tests
forbid engine -- server host Common GameModules Slots app tests
forbid server -- engine host Common GameModules Slots app tests
forbid host -- Common GameModules Slots app tests
forbid Common -- GameModules Slots server app tests
forbid GameModules Slots -- server app tests
forbid app -- tests
exit $wrong
