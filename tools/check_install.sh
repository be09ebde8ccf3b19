#!/bin/bash
# check_install.sh BUILD-FOLDER: checks that the installed game runs and uses its own data, not that of the checkout.
folder=$1/installed
trap 'rm -rf "$folder"' EXIT
cmake --install "$1" --prefix "$folder" >/dev/null || exit 1
sed -i 's/"Brasko"/"Elsewhere"/' "$folder/share/slots/assets/SlotsTheme/Worlds.json"
"$folder/bin/slots" --edition list | grep -x Elsewhere || exit 1
printf 'wait 1\nstate\n' | "$folder/bin/slots" --headless --room casinofarm --steps - | grep -o '"errors":0'
