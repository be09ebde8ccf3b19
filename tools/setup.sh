# Common functions of ./play and ./check. Must be sourced in the root folder of the repository.
logs=build/log

fail() {
  printf '%s\n' "$1" >&2
  exit 1
}

# With sudo, continue as the user who called it: files that root has built would block later builds.
if ((EUID == 0 && SUDO_UID)) && [ "$(stat -c %u .)" = "$SUDO_UID" ]; then
  cd "$OLDPWD" && exec sudo -Hu "$SUDO_USER" "XDG_RUNTIME_DIR=/run/user/$SUDO_UID" bash "$0" "$@"
fi

# Ninja can't parse these characters in the header lists of compilers, and would rebuild everything each time.
[[ $PWD != *[\'\"\`\&\|\;\<\>\*\?^\\]* ]] ||
  fail "Cannot build in $PWD: rename or move the folder, its path must not contain ' \" \` & | ; < > * ? ^ or \\."

# Only one process can build at a time, because they write the same files.
{ mkdir -p $logs && exec 9>$logs/lock; } 2>/dev/null ||
  fail "Cannot write to $PWD/$logs: its files belong to another user. To take them over: sudo chown -R $UID '$PWD'"
flock -n 9 || { echo "Waiting for another build in this folder." && flock 9; }

# npm and ccache need a writable home folder.
[ -w "$HOME" ] || { export HOME=$PWD/build/home && mkdir -p "$HOME"; }

# Number of parallel jobs: one per core, but at most one per gigabyte of free memory, which each job can need.
jobs=$(cat /proc/meminfo /sys/fs/cgroup/memory.max 2>/dev/null | awk -v cores="$(nproc)" '
  /^MemAvailable:/ { free = $2 / 2 ^ 20 }
  /^[0-9]+$/ && $1 / 2 ^ 30 < free { free = $1 / 2 ^ 30 }
  END { print free < 1 ? 1 : free < cores ? int(free) : cores }')

# Prints the most useful line of a log about a failure. Errors of tools come before those of ninja.
first_error() {
  grep -m1 -E '(^|[^a-z_])error: |^E: |CMake Error|reason: ' "$1" || grep -m1 -E '^npm (ERR!|error)|FAILED' "$1" ||
    tail -n1 "$1"
}

# step TITLE ADVICE COMMAND...: runs the command and writes its output to a log. After a second, shows the progress:
# continuously on a terminal, else every 15 seconds. Ctrl-C ends the command, or waits for it with to_its_end=1.
step() {
  local title=$1 advice=$2
  shift 2
  local log="$logs/${title// /-}.log" begin=$SECONDS printed=-15 last
  mkdir -p "$logs"
  "$@" >"$log" 2>&1 </dev/null &
  local job=$!
  local stopped=
  trap 'stopped=1; [ -n "$to_its_end" ] || { kill $job 2>/dev/null; exit 130; }
    printf "\n%s cannot be interrupted: waiting for its end\n" "$title"' INT TERM
  while kill -0 $job 2>/dev/null; do
    sleep 0.1
    ((SECONDS - begin >= 1)) || continue
    if [ -t 1 ]; then
      last=$(tail -n1 "$log" | tr -cd '[:print:]')
      printf '\r\033[K%.*s' "$(($(tput cols 2>/dev/null || echo 80) - 1))" "$title, $((SECONDS - begin)) s  $last"
    elif ((SECONDS - begin - printed >= 15)); then
      printed=$((SECONDS - begin))
      printf '%s, %d s  %s\n' "$title" "$printed" "$(tail -n1 "$log" | cut -c1-100)"
    fi
  done
  trap - INT TERM
  [ ! -t 1 ] || printf '\r\033[K'
  wait $job || {
    tail -n 40 "$log" >&2
    fail "$title failed: $(first_error "$log" | cut -c1-300). $advice (full log: $log)"
  }
  ((SECONDS - begin < 2)) || printf '%s: done in %d s\n' "$title" $((SECONDS - begin))
  [ -z "$stopped" ] || exit 130
}

missing_packages() {
  local wanted=() package command installed
  while read -r package command; do
    [[ -z $package || $package == \#* ]] && continue
    [ -n "$command" ] && command -v "$command" >/dev/null && continue
    wanted+=("$package")
  done <tools/packages.txt
  installed=$(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' "${wanted[@]}" 2>/dev/null | sed -n 's/^.i *//p')
  grep -vxFf <(printf '%s\n' "$installed") <(printf '%s\n' "${wanted[@]}")
}

install_packages() {
  local as_root=(env DEBIAN_FRONTEND=noninteractive) fast_options=() missing
  command -v apt-get >/dev/null || fail "apt-get not found: install the packages of tools/packages.txt by hand, then build with 'cmake --preset dev'."
  mapfile -t missing < <(missing_packages)
  ((${#missing[@]})) || return 0
  if [ "$(id -u)" != 0 ]; then
    command -v sudo >/dev/null || fail "Packages are missing (${missing[*]}): run this as root once, or install sudo."
    sudo -v || fail "Packages are missing (${missing[*]}): installing them needs your password."
    as_root=(sudo "${as_root[@]}")
  fi
  [ -z "$CI" ] || fast_options=(-o Dpkg::Options::=--force-unsafe-io)  # CI machines are discarded after the run
  local install=(apt-get install -y --no-install-recommends "${fast_options[@]}" "${missing[@]}")
  # An error of a package source is ignored if the packages can be installed without it.
  step "Reading the package lists" "Check the network, then run this again." \
    "${as_root[@]}" sh -c 'apt-get update --error-on=any || "$@" --simulate' sh "${install[@]}"
  # The system may be installing updates, or an earlier start may still be installing packages.
  step "Waiting for other installations" "Run this again when they have finished." \
    "${as_root[@]}" sh -c 'apt-get check -o DPkg::Lock::Timeout=-1 || true'  # other errors appear in the next steps
  # An interrupted dpkg would block all later installations. setsid protects it from Ctrl-C.
  to_its_end=1 step "Finishing interrupted installations" "See what 'apt-get check' says, then run this again." \
    "${as_root[@]}" setsid -w dpkg --configure -a
  step "Fetching ${#missing[@]} packages" "Check the network, then run this again." \
    "${as_root[@]}" "${install[@]}" --download-only
  to_its_end=1 step "Installing ${#missing[@]} packages" "See what 'apt-get check' says, then run this again." \
    "${as_root[@]}" setsid -w "${install[@]}"
}

configure() {
  # A build folder that was moved or copied would still build in its old place.
  grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "build/$1/CMakeCache.txt" || rm -rf "build/$1"
  # --fresh, because a changed compiler would make CMake discard all other settings of the preset.
  [ "build/$1/build.ninja" -nt CMakePresets.json ] || step "Configuring $1" "Remove build/$1 and run this again." \
    cmake --fresh --preset "$1"
}

# build PRESET WHAT TARGET...: builds the targets. WHAT describes them in messages.
build() {
  local preset=$1 what=$2
  shift 2
  configure "$preset"
  [ art/node_modules/.installed -nt art/package-lock.json ] ||
    step "Fetching the drawings" "Check the network, then run this again." \
      ninja -C "build/$preset" drawings
  step "Building $what" "Fix the error, or go back to the last commit that built, and run this again." \
    ninja -C "build/$preset" -j "$jobs" "$@"
}
