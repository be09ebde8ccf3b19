#!/bin/bash
# all.sh BUILD-FOLDER [AT-ONCE]: memory, draw calls and time of every machine; fails if one is beyond its limits.
set -o pipefail
export BENCH=$1/bench
# The software renderer takes all pictures and calls but fills no pixels, which is nearly all of its time.
export LP_NO_RAST=1

measure() {
    local frame tick
    frame=$("$BENCH" --room "$1" --benchmark_filter=machine_frame 2>/dev/null)
    tick=$("$BENCH" --room "$1" --benchmark_filter=machine_tick 2>/dev/null | awk '/^machine_tick/ { print $4 }')
    echo "$1" "$(grep -oP 'mostMB=\K\d+' <<<"$frame")" "$(grep -oP 'mostDrawCalls=\K\d+' <<<"$frame")" "$tick"
}
export -f measure

grep -oP '"name": "\K\w+(?=".*"status": 1)' "$(dirname "$0")/../../assets/Casion_GameConfigDataFileName.json" |
    xargs -P "${2:-3}" -I{} bash -c 'measure {}' | sort |
    awk 'BEGIN { printf "%-16s %4s %6s %8s\n", "machine", "MB", "calls", "ms/tick" }
         { bad = NF < 4 || $2 >= 300 || $3 > 80 || $4 > 0.5; failed += bad
           printf "%-16s %4d %6d %8.3f%s\n", $1, $2, $3, $4, bad ? "  !" : "" }
         END { exit failed > 0 }'
