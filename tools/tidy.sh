#!/bin/bash
# tidy.sh BUILD-FOLDER: runs clang-tidy on the lines that this branch has changed in tracked files, committed or not. If
# all commits are on the main branch and pushed, the last one counts as changed, too.
cd "$(dirname "$(readlink -f "$0")")/.." || exit 1
if ! clang-tidy --version | grep -q 'version 14\.' || ! command -v clang-tidy-diff >/dev/null; then
    echo "skipped: needs clang-tidy 14 and clang-tidy-diff, other versions have other checks"
    exit
fi
git rev-parse -q --verify HEAD~1 >/dev/null 2>&1 || { echo "skipped: no history to compare with"; exit; }
for ref in origin/main main HEAD~1; do
    base=$(git merge-base HEAD $ref 2>/dev/null) && [ "$base" != "$(git rev-parse HEAD)" ] && break
done

# Grid.h is part of the precompiled header, so that checking it alone would define its classes twice.
git diff-index -p -U0 "$base" -- '*.cpp' '*.h' ':!Common/Grid.h' |
    clang-tidy-diff -p1 -path "$1" -j "$(nproc)" -quiet 2>&1 |
    grep -E -A3 '(warning|error):|LLVM ERROR|Traceback|Stack dump' && exit 1
exit 0
