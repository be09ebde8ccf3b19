# Art and sound are rendered once, for all presets: into build/rendered, where each preset's own
# folder has a link. A link that a developer has set by hand stays.
set(SLOTS_RENDERED ${CMAKE_SOURCE_DIR}/build/rendered)
file(MAKE_DIRECTORY ${SLOTS_RENDERED})
if(NOT IS_SYMLINK ${CMAKE_BINARY_DIR}/rendered AND NOT EXISTS ${CMAKE_BINARY_DIR}/rendered)
  # Relative, so that a copied build folder draws into itself.
  file(RELATIVE_PATH rendered ${CMAKE_BINARY_DIR} ${SLOTS_RENDERED})
  file(CREATE_LINK ${rendered} ${CMAKE_BINARY_DIR}/rendered SYMBOLIC)
endif()

# art/ and sound/ each hang their own target on this one. It belongs to what `ninja` builds by itself, but not
# with sanitizers: the tools would take minutes longer.
if(SLOTS_SANITIZERS)
  add_custom_target(rendered)
else()
  add_custom_target(rendered ALL)
endif()
function(add_rendered_target target)
  add_dependencies(rendered ${target})
endfunction()
