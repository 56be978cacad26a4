#!/bin/sh
# The stand-in's command, with its host on Windows' own Node, under Wine.
here=$(dirname "$(readlink -f "$0")")
for argument; do
  case $argument in --inspect*) inspect=$argument ;; esac
done
# Node can't write into a pipe there.
log=$(mktemp -d -p "$WINEPREFIX")
: >"$log/output"
: >"$log/errors"
tail --pid=$$ -s 0.1 -n +1 -f "$log/output" &
tail --pid=$$ -s 0.1 -n +1 -f "$log/errors" >&2 &
# Wine sets APPDATA itself.
export HOST_PID=$$ HOST_ERRORS="$log/errors" GIVEN_APPDATA="$APPDATA"
# Wine's console outlives the host. With the tests' own pipes it would keep them waiting for the host's end.
exec wine "$WINDOWS_NODE" --unhandled-rejections=warn $inspect "$here/run.cjs" "$@" \
  </dev/null >>"$log/output" 2>>"$log/errors" 3>&- 4>&-
