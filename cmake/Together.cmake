# together(TARGET): a release build compiles up to ten sources of a folder as one, since most of the time goes into what
# they include. So a folder's sources share their names, also those of an unnamed namespace.

function(together target)
    if(NOT CMAKE_BUILD_TYPE STREQUAL Release)
        return()
    endif()
    set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
    get_target_property(sources ${target} SOURCES)
    foreach(source ${sources})
        cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${CMAKE_SOURCE_DIR} OUTPUT_VARIABLE folder)
        cmake_path(REMOVE_FILENAME folder)
        string(MAKE_C_IDENTIFIER ${folder} folder)
        list(LENGTH ${folder} before)
        math(EXPR part "${before} / 10")
        set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${folder}${part})
        list(APPEND ${folder} ${source})
    endforeach()
endfunction()
