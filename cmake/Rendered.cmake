# Art and sound are rendered once for all presets.
set(SLOTS_RENDERED ${CMAKE_SOURCE_DIR}/build/rendered)
file(MAKE_DIRECTORY ${SLOTS_RENDERED})

# Target for all rendered files; art/ and sound/ add theirs. Part of the default target, except with sanitizers, which
# would slow the tools down by minutes.
if(SLOTS_SANITIZERS)
  add_custom_target(rendered)
else()
  add_custom_target(rendered ALL)
endif()
