# patchable(TARGET): scripts can replace the methods of its classes. Call it before class_tables.

set(PATCH_SOURCES ${CMAKE_SOURCE_DIR}/tools/patch/MayThrow.cpp ${CMAKE_SOURCE_DIR}/tools/patch/PatchPass.cpp)
add_library(patch MODULE ${PATCH_SOURCES})
target_include_directories(patch SYSTEM PRIVATE /usr/lib/llvm-19/include)
target_compile_options(patch PRIVATE -fno-rtti -O1 -fno-sanitize=all -Wno-unused-parameter)
target_link_options(patch PRIVATE -fno-sanitize=all)
set_target_properties(patch PROPERTIES PREFIX "")
# For a mere library the build would not wait before it compiles.
add_custom_target(patch_made DEPENDS patch)

# Neither the build nor the compiler cache would notice a changed plugin by themselves.
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${PATCH_SOURCES})
set(PATCH_VERSION "")
foreach(source ${PATCH_SOURCES})
    file(SHA256 ${source} hash)
    string(APPEND PATCH_VERSION ${hash})
endforeach()

function(patchable target)
    set_target_properties(${target} PROPERTIES PATCHABLE ON)
    add_dependencies(${target} patch_made)
    # Who uses the target may get copies of its inline methods.
    target_compile_options(${target} PUBLIC -fplugin=./patch.so -fpass-plugin=./patch.so)
    target_compile_definitions(${target} PUBLIC PATCH_VERSION="${PATCH_VERSION}")
endfunction()
