# patchable(TARGET): scripts can replace the methods of its classes. Call it before class_tables.

set(PATCH_SOURCES ${CMAKE_SOURCE_DIR}/tools/patch/MayThrow.cpp ${CMAKE_SOURCE_DIR}/tools/patch/PatchPass.cpp)
add_library(patch MODULE ${PATCH_SOURCES})
target_include_directories(patch SYSTEM PRIVATE /usr/lib/llvm-16/include)
target_compile_options(patch PRIVATE -fno-rtti -O1 -fno-sanitize=all -Wno-unused-parameter)
target_link_options(patch PRIVATE -fno-sanitize=all)
set_target_properties(patch PROPERTIES PREFIX "")

# Neither the build nor the compiler cache would notice a changed plugin by themselves.
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${PATCH_SOURCES})
set(PATCH_VERSION "")
foreach(source ${PATCH_SOURCES})
    file(SHA256 ${source} hash)
    string(APPEND PATCH_VERSION ${hash})
endforeach()

function(patchable target)
    set_target_properties(${target} PROPERTIES PATCHABLE ON)
    add_dependencies(${target} patch)
    target_compile_options(${target} PRIVATE -fplugin=$<TARGET_FILE:patch> -fpass-plugin=$<TARGET_FILE:patch>)
    target_compile_definitions(${target} PRIVATE PATCH_VERSION="${PATCH_VERSION}")
endfunction()
