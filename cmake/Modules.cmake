# add_module(NAME KIND FOLDER... LINKS LIBRARY...): a library from all sources below the folders.
add_library(own_code INTERFACE)
target_compile_options(own_code INTERFACE -Wall -Wextra -Wpedantic -Wshadow -Wnon-virtual-dtor -Woverloaded-virtual)
# Warnings are errors in the checks alone, and there with the compiler whose false alarms are known: each has others.
if(SLOTS_SANITIZERS AND CMAKE_CXX_COMPILER_ID STREQUAL "Clang" AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 15)
  target_compile_options(own_code INTERFACE -Werror)
endif()
# Support for paths and ranges makes each file that reads JSON half a second slower to compile.
target_compile_definitions(own_code INTERFACE JSON_HAS_FILESYSTEM=0 JSON_HAS_EXPERIMENTAL_FILESYSTEM=0
                                              JSON_HAS_RANGES=0)
target_include_directories(own_code INTERFACE ${CMAKE_SOURCE_DIR})
if(SLOTS_SANITIZERS)
  set(withoutSanitizers $<BOOL:$<TARGET_PROPERTY:WITHOUT_SANITIZERS>>)
  target_compile_options(own_code INTERFACE $<IF:${withoutSanitizers},-O2,-O1>
    "$<$<NOT:${withoutSanitizers}>:-fsanitize=${SLOTS_SANITIZERS};-fno-sanitize-recover=undefined;-fno-omit-frame-pointer>")
  # A null or wild pointer stops the address sanitizer, too: to ask before each use makes a fifth of all compiling.
  target_compile_options(own_code INTERFACE $<$<NOT:${withoutSanitizers}>:-fno-sanitize=null,alignment,object-size>)
  # Some systems scatter programs so widely that they land where the sanitizers keep their own memory.
  target_link_options(own_code INTERFACE "$<$<NOT:${withoutSanitizers}>:-fsanitize=${SLOTS_SANITIZERS};-no-pie>")
  # Nothing refers to it, so a linker would leave it out.
  add_library(sanitizer_defaults STATIC ${CMAKE_SOURCE_DIR}/tools/SanitizerDefaults.cpp)
  target_link_libraries(own_code INTERFACE $<LINK_LIBRARY:WHOLE_ARCHIVE,sanitizer_defaults>)
endif()

# without_sanitizers(TARGET...): these go without sanitizers. What they link has to be without_sanitizers, too.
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

function(add_module name kind)
  cmake_parse_arguments(PARSE_ARGV 2 MODULE "" "" "LINKS")
  sources_below(sources ${MODULE_UNPARSED_ARGUMENTS})
  add_library(${name} ${kind} ${sources})
  target_link_libraries(${name} PUBLIC own_code ${MODULE_LINKS})
endfunction()

# precompile(TARGET HEADER...): these, and what nearly every file uses besides, are read once for all of its files.
function(precompile target)
  target_precompile_headers(${target} PRIVATE ${ARGN} <algorithm> <functional> <map> <memory> <optional> <string>
                                              <variant> <vector>)
  # Or ccache would never find a file again.
  target_compile_options(${target} PRIVATE "$<$<CXX_COMPILER_ID:Clang>:SHELL:-Xclang -fno-pch-timestamp>")
endfunction()
