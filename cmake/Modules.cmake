# Compiler options and include paths for all targets of this project.
add_library(own_code INTERFACE)
target_compile_options(own_code INTERFACE -Wall -Wextra -Wpedantic -Wshadow -Wnon-virtual-dtor -Woverloaded-virtual)
# Warnings are errors only with sanitizers, as in ./check, and with Clang up to 14: other compilers have other false
# positives.
if(SLOTS_SANITIZERS AND CMAKE_CXX_COMPILER_ID STREQUAL "Clang" AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 15)
  target_compile_options(own_code INTERFACE -Werror)
endif()
# Without support for paths and ranges, each file that includes the JSON library compiles half a second faster.
target_compile_definitions(own_code INTERFACE JSON_HAS_FILESYSTEM=0 JSON_HAS_EXPERIMENTAL_FILESYSTEM=0
                                              JSON_HAS_RANGES=0)
target_include_directories(own_code INTERFACE ${CMAKE_SOURCE_DIR})
if(SLOTS_SANITIZERS)
  set(withoutSanitizers $<BOOL:$<TARGET_PROPERTY:WITHOUT_SANITIZERS>>)
  target_compile_options(own_code INTERFACE $<IF:${withoutSanitizers},-O2,-O1>
    "$<$<NOT:${withoutSanitizers}>:-fsanitize=${SLOTS_SANITIZERS};-fno-sanitize-recover=undefined;-fno-omit-frame-pointer>")
  # The address sanitizer also detects invalid pointers. Checks before each access would take a fifth of the build time.
  target_compile_options(own_code INTERFACE $<$<NOT:${withoutSanitizers}>:-fno-sanitize=null,alignment,object-size>)
  # On systems with strong address randomization, programs can overlap the memory of the sanitizers.
  target_link_options(own_code INTERFACE "$<$<NOT:${withoutSanitizers}>:-fsanitize=${SLOTS_SANITIZERS};-no-pie>")
  # Without WHOLE_ARCHIVE, the linker would drop the library, because nothing refers to it.
  add_library(sanitizer_defaults STATIC ${CMAKE_SOURCE_DIR}/tools/SanitizerDefaults.cpp)
  target_link_libraries(own_code INTERFACE $<LINK_LIBRARY:WHOLE_ARCHIVE,sanitizer_defaults>)
endif()

# without_sanitizers(TARGET...): builds targets without sanitizers. Libraries that they link must be listed, too.
function(without_sanitizers)
  set_target_properties(${ARGN} PROPERTIES WITHOUT_SANITIZERS ON)
endfunction()

function(sources_below result)
  set(found)
  foreach(folder ${ARGN})
    file(GLOB_RECURSE here CONFIGURE_DEPENDS ${folder}/*.cpp)
    list(APPEND found ${here})
  endforeach()
  set(${result} ${found} PARENT_SCOPE)
endfunction()

# add_module(NAME KIND FOLDER... LINKS LIBRARY...): adds a library from all sources below the folders.
function(add_module name kind)
  cmake_parse_arguments(PARSE_ARGV 2 MODULE "" "" "LINKS")
  sources_below(sources ${MODULE_UNPARSED_ARGUMENTS})
  add_library(${name} ${kind} ${sources})
  target_link_libraries(${name} PUBLIC own_code ${MODULE_LINKS})
endfunction()

# precompile(TARGET HEADER...): precompiles these headers and the most common standard headers for a target.
function(precompile target)
  target_precompile_headers(${target} PRIVATE ${ARGN} <algorithm> <functional> <map> <memory> <optional> <string>
                                              <variant> <vector>)
  # With a timestamp in the precompiled header, ccache would never have a hit.
  target_compile_options(${target} PRIVATE "$<$<CXX_COMPILER_ID:Clang>:SHELL:-Xclang -fno-pch-timestamp>")
endfunction()
