# The library `precompiled`: who links it reads Precompiled.h ready-made. CMake's own way would switch the compiler
# cache off; this keeps it, as the cache compares game.pch.sum, the hash of all that the header says.

string(TOUPPER "${CMAKE_BUILD_TYPE}" type)
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
get_directory_property(options COMPILE_OPTIONS)
set(read ${CMAKE_CXX_COMPILER} ${flags} ${options} -std=c++20 -I${CMAKE_SOURCE_DIR} -x c++-header
    ${CMAKE_CURRENT_LIST_DIR}/Precompiled.h)
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/game.pch
    BYPRODUCTS ${CMAKE_BINARY_DIR}/game.pch.sum
    COMMAND ${read} -E -P -dD -o game.pch.text
    COMMAND ${CMAKE_COMMAND} -E sha256sum game.pch.text > game.pch.sum
    COMMAND ${read} -Xclang -fno-pch-timestamp -fpch-instantiate-templates -MD -MF game.pch.d -MT game.pch -o game.pch
    DEPFILE ${CMAKE_BINARY_DIR}/game.pch.d
    COMMENT "Reading the headers that all sources share"
    VERBATIM)
add_custom_target(precompiled_made DEPENDS ${CMAKE_BINARY_DIR}/game.pch)

add_library(precompiled INTERFACE)
target_compile_options(precompiled INTERFACE "SHELL:-include-pch game.pch")
add_dependencies(precompiled precompiled_made)
