#!/bin/bash
# Names each place that clang-format would write otherwise. `clang-format -i FILE` mends it.
cd "$(dirname "$(readlink -f "$0")")/.." || exit 1
if ! clang-format --version | grep -q 'version 14\.'; then
    echo "skipped: other versions than 14 format otherwise"
    exit
fi
find Common GameModules Slots app base engine host server tests tools -name '*.h' -o -name '*.cpp' |
    xargs -P "$(nproc)" -n 40 clang-format --dry-run -Werror
