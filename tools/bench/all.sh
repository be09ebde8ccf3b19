#!/bin/bash
# all.sh BUILD-FOLDER [AT-ONCE]: measures memory, overdraw and frame times for every machine and for half an hour of
# ordinary play; for machines also draw calls and even frame pacing. Fails if a value exceeds its limit. AT-ONCE is the
# number of parallel measurements; one at a time on an idle computer takes an hour and a half.
set -o pipefail
here=$(dirname "$(readlink -f "$0")")
export BENCH=$1/bench
# Makes the software renderer skip filling pixels, which takes nearly all of its time.
export LP_NO_RAST=1

# measure MACHINE HERTZ: measures a machine on a simulated display with this refresh rate.
measure() {
    local play
    play=$("$BENCH" --room "$1" --hertz "$2" --benchmark_filter=machine_play 2>/dev/null)
    figure() { grep -oP "$1=\K[\d.]+" <<<"$play"; }
    echo "$1" "$2" "$(figure mostMB)" "$(figure mostDrawCalls)" "$(figure frameMs)" "$(figure worstMs)" "$(figure over33ms)" \
        "$(figure mostFilled)" "$(figure filledAtRest)" "$(figure evenPercent)"
}
export -f measure

{
    printf 'slotLion %d\n' 75 120 144
    grep -oP '"name": "\K\w+(?=".*"status": 1)' "$here/../../assets/Casion_GameConfigDataFileName.json" | sed 's/$/ 60/'
} | xargs -P "${2:-1}" -L 1 bash -c 'measure "$@"' bash | sort |
    awk 'BEGIN { printf "%-16s %5s %5s %6s %9s %9s %8s %7s %8s %7s\n", "machine", "hertz", "MB", "calls", "ms/frame",
                        "worst ms", "> 33 ms", "filled", "at rest", "even %" }
         { bad = NF < 10 || $3 >= 240 || $4 > 80 || $5 > 2 || $7 > 0 || $8 > 7 || $9 > 4.5 || $10 < 90; failed += bad
           printf "%-16s %5d %5d %6d %9.2f %9.1f %8d %7.1f %8.1f %7.1f%s\n",
                  $1, $2, $3, $4, $5, $6, $7, $8, $9, $10, bad ? "  !" : "" }
         END { exit failed > 0 }'
machines=$?

# ordinary STEPS [OPTIONS]: measures the steps with a rich player of level 60.
ordinary() {
    set -o pipefail  # not inherited, as xargs starts a new shell
    local steps=$1 player report result
    shift
    player=$(mktemp -d)
    echo '{"account": {"level": 60, "chips": 90000000, "gems": 500}}' >"$player/server.json"
    report=$("$BENCH" "$@" --steps "$here/$steps" --data "$player" |
        awk '{ print } NR == 1 { next } /  ! / { failed = 1; next }  # a failed step
             $NF >= 240 || $(NF - 2) > 7 || ($1 == "wait" && $(NF - 1) > 4.5) { failed = 1 }
             { long += $(NF - 6); veryLong += $(NF - 5); frames += $(NF - 7) }
             END { printf "%d frames over 16.7 ms, %d over 33, in %d minutes\n", long, veryLong, frames / 3600
                   exit failed || veryLong > 0 || long > frames / 3600 }')
    result=$?
    printf '\n%s\n%s\n' "$steps" "$report"
    rm -r "$player"
    return $result
}
export -f ordinary
export here

printf '%s\n' ordinary.steps tournament.steps 'world.steps --edition Brasko' |
    xargs -P "${2:-1}" -L 1 bash -c 'ordinary "$@"' bash
exit $((machines + $? > 0))
