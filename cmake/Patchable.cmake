# patchable(TARGET): scripts can replace the methods of its classes. Call it before class_tables.

add_library(patch MODULE ${CMAKE_SOURCE_DIR}/tools/patch/PatchPass.cpp)
target_include_directories(patch SYSTEM PRIVATE /usr/lib/llvm-16/include)
target_compile_options(patch PRIVATE -fno-rtti -O1 -fno-sanitize=all -Wno-unused-parameter)
target_link_options(patch PRIVATE -fno-sanitize=all)
set_target_properties(patch PROPERTIES PREFIX "")

function(patchable target)
    set_target_properties(${target} PROPERTIES PATCHABLE ON)
    add_dependencies(${target} patch)
    target_compile_options(${target} PRIVATE -fpass-plugin=$<TARGET_FILE:patch>)
    # Neither the build nor the compiler cache would notice a changed pass by themselves.
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/patch/*.cpp)
    file(SHA256 ${sources} version)
    target_compile_definitions(${target} PRIVATE PATCH_PASS="${version}")
endfunction()
