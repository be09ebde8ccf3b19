#!/bin/bash
# Prints each line that clang-format would change. `clang-format -i FILE` fixes a file.
cd "$(dirname "$(readlink -f "$0")")/.." || exit 1
if ! clang-format --version | grep -q 'version 14\.'; then
    echo "skipped: needs clang-format 14, other versions format differently"
    exit
fi
find Common GameModules Slots app base engine host server tests tools -name '*.h' -o -name '*.cpp' |
    xargs -P "$(nproc)" -n 40 clang-format --dry-run -Werror
