# class_tables(TARGET FOLDER...): finds the classes in the headers of these folders by name at run time.
# The tables are written anew only when a header changed. Whoever links the target gets them.

add_executable(tables ${CMAKE_SOURCE_DIR}/tools/tables/main.cpp)
target_include_directories(tables SYSTEM PRIVATE /usr/lib/llvm-16/include)
target_link_libraries(tables PRIVATE strict /usr/lib/llvm-16/lib/libclang-16.so.1)
target_compile_options(tables PRIVATE -O1 -fno-sanitize=all)
target_link_options(tables PRIVATE -fno-sanitize=all)

execute_process(COMMAND ${CMAKE_CXX_COMPILER} -print-resource-dir OUTPUT_VARIABLE CLANG_RESOURCES
                OUTPUT_STRIP_TRAILING_WHITESPACE)

function(class_tables target)
    set(output ${CMAKE_BINARY_DIR}/class_tables/${target})
    set(headers)
    set(sources)
    foreach(folder ${ARGN})
        file(GLOB_RECURSE found CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.h)
        list(APPEND headers ${found})
        foreach(header ${found})
            cmake_path(GET header PARENT_PATH parent)
            file(RELATIVE_PATH name ${CMAKE_SOURCE_DIR} ${parent})
            string(REPLACE "/" "_" name ${name})
            list(APPEND sources ${output}/${name}.cpp)
        endforeach()
    endforeach()
    list(REMOVE_DUPLICATES sources)
    string(REPLACE ";" "," folders "${ARGN}")
    get_target_property(is_patchable ${target} PATCHABLE)
    set(kind plain)
    if(is_patchable)
        set(kind patchable)
    endif()
    add_custom_command(
        OUTPUT ${output}/written
        BYPRODUCTS ${sources}
        COMMAND tables ${output} ${CMAKE_SOURCE_DIR} ${folders} ${kind} -std=c++20 -I${CMAKE_SOURCE_DIR}
                -resource-dir ${CLANG_RESOURCES}
        COMMAND ${CMAKE_COMMAND} -E touch ${output}/written
        DEPENDS tables ${headers}
        COMMENT "Reading the headers of ${target}")
    add_custom_target(${target}_written DEPENDS ${output}/written)
    add_library(${target}_tables OBJECT ${sources})
    add_dependencies(${target}_tables ${target}_written)
    target_compile_options(${target}_tables PRIVATE -fno-access-control -Wno-invalid-offsetof -w)
    target_include_directories(${target}_tables PRIVATE ${CMAKE_SOURCE_DIR})
    if(is_patchable)
        patchable(${target}_tables)  # inline methods may end up there
    endif()
    target_sources(${target} INTERFACE $<TARGET_OBJECTS:${target}_tables>)
endfunction()
