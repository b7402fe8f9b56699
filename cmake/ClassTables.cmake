# class_tables(TARGET FOLDER...): finds the classes in the headers of these folders by name at run time. For some of a
# folder's headers say "folder/*Name.h".
# The tables are written anew only when a header changed. Whoever links the target gets them.

add_executable(tables ${CMAKE_SOURCE_DIR}/tools/tables/main.cpp)
target_include_directories(tables SYSTEM PRIVATE /usr/lib/llvm-19/include)
target_link_libraries(tables PRIVATE strict /usr/lib/llvm-19/lib/libclang-19.so.1)
target_compile_options(tables PRIVATE -O1 -fno-sanitize=all)
target_link_options(tables PRIVATE -fno-sanitize=all)

execute_process(COMMAND ${CMAKE_CXX_COMPILER} -print-resource-dir OUTPUT_VARIABLE CLANG_RESOURCES
                OUTPUT_STRIP_TRAILING_WHITESPACE)

function(class_tables target)
    set(output ${CMAKE_BINARY_DIR}/class_tables/${target})
    list(TRANSFORM ARGN PREPEND ${CMAKE_SOURCE_DIR}/ OUTPUT_VARIABLE folders)
    list(TRANSFORM folders APPEND /*.h REGEX "/[^./]+$")
    file(GLOB_RECURSE headers RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS ${folders})
    set(sources)
    foreach(header ${headers})
        cmake_path(GET header PARENT_PATH name)
        string(REPLACE "/" "_" name ${name})
        list(APPEND sources ${output}/${name}.cpp)
    endforeach()
    list(REMOVE_DUPLICATES sources)
    # The list of headers changes when one is added, removed or renamed, which has to renew the tables, too.
    list(JOIN headers "\n" lines)
    file(CONFIGURE OUTPUT ${output}/headers CONTENT "${lines}\n" @ONLY)
    get_target_property(is_patchable ${target} PATCHABLE)
    set(kind plain)
    if(is_patchable)
        set(kind patchable)
    endif()
    add_custom_command(
        OUTPUT ${output}/written
        BYPRODUCTS ${sources}
        COMMAND tables ${output} ${CMAKE_SOURCE_DIR} ${kind} -std=c++20 -I${CMAKE_SOURCE_DIR}
                -resource-dir ${CLANG_RESOURCES}
        COMMAND ${CMAKE_COMMAND} -E touch ${output}/written
        DEPENDS tables ${output}/headers
        DEPFILE ${output}/written.d
        COMMENT "Reading the headers of ${target}"
        VERBATIM)
    add_custom_target(${target}_written DEPENDS ${output}/written)
    add_library(${target}_tables OBJECT EXCLUDE_FROM_ALL ${sources})
    add_dependencies(${target}_tables ${target}_written)
    target_link_libraries(${target}_tables PRIVATE precompiled)
    target_compile_options(${target}_tables PRIVATE -fno-access-control -w -gline-tables-only)
    target_include_directories(${target}_tables PRIVATE ${CMAKE_SOURCE_DIR})
    if(is_patchable)
        patchable(${target}_tables)  # the compiler may put inline methods there
    endif()
    # A static library would drop the tables, since nobody calls them.
    get_target_property(type ${target} TYPE)
    set(owner PRIVATE)
    if(type STREQUAL STATIC_LIBRARY)
        set(owner INTERFACE)
    endif()
    target_sources(${target} ${owner} $<TARGET_OBJECTS:${target}_tables>)
endfunction()
