# How everything is compiled: warnings are errors in our code, and floating-point sums keep the written order.

set(CMAKE_LINKER_TYPE LLD)
add_link_options(-fuse-ld=lld-19)
add_compile_options(-ffp-contract=off -fno-fast-math)
# Object files don't contain the path of the build's folder, so that the compiler cache works for every
# checkout.
add_compile_options(-fdebug-compilation-dir=.)
if(BUILD_SHARED_LIBS)
    add_compile_options(-fPIC)  # for programs, too: all read the same precompiled header
    add_link_options(-Wl,-z,now)  # programs that copy themselves for each page look up all functions only once
endif()

add_library(strict INTERFACE)
target_compile_options(strict INTERFACE -Wall -Wextra -Wpedantic -Werror -Wno-unused-parameter
                       -Wno-missing-designated-field-initializers
                       -Wno-deprecated-declarations)  # the library of Debian 12 has one in std::stable_sort

# optimised(TARGET...): even in debug builds. Tests play for hours of the game's time, most of it in the engine.
function(optimised)
    foreach(target ${ARGN})
        # What was precompiled without -O2 serves here, too.
        target_compile_options(${target} PRIVATE "$<$<CONFIG:Debug>:SHELL:-O2 -Xclang -fno-validate-pch>")
        # It calls its own copies of inline functions, not the slower ones of others.
        target_link_options(${target} PRIVATE -Wl,-Bsymbolic-functions)
    endforeach()
endfunction()

option(SANITIZE "Check addresses and undefined behaviour while running" OFF)
if(SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()
