#!/bin/sh
# Node must hear of a debugger's port itself, before the program's folder.
here=$(dirname "$(readlink -f "$0")")
for argument; do
  case $argument in --inspect*) inspect=$argument ;; esac
done
# Electron only warns of a promise whose failure nobody handles.
exec node --unhandled-rejections=warn $inspect "$here/run.cjs" "$@"
