# Art and sound are rendered once for all presets, into build/rendered. The build folder of each preset has a link to
# it, unless a developer has created another one.
set(SLOTS_RENDERED ${CMAKE_SOURCE_DIR}/build/rendered)
file(MAKE_DIRECTORY ${SLOTS_RENDERED})
if(NOT IS_SYMLINK ${CMAKE_BINARY_DIR}/rendered AND NOT EXISTS ${CMAKE_BINARY_DIR}/rendered)
  # The link is relative, so that a copy of the build folder renders into itself.
  file(RELATIVE_PATH rendered ${CMAKE_BINARY_DIR} ${SLOTS_RENDERED})
  file(CREATE_LINK ${rendered} ${CMAKE_BINARY_DIR}/rendered SYMBOLIC)
endif()

# Target for all rendered files; art/ and sound/ add theirs. Part of the default target, except with sanitizers, which
# would slow the tools down by minutes.
if(SLOTS_SANITIZERS)
  add_custom_target(rendered)
else()
  add_custom_target(rendered ALL)
endif()
