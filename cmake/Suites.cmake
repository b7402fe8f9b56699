# test_suites(TARGET [FOLDER folder] [ALONE suite...]): ctest runs each suite of a test program in a process of its
# own, and so each test of the suites that take long.

function(test_suites target)
    cmake_parse_arguments(PARSE_ARGV 1 own "" "FOLDER" "ALONE")
    if(NOT own_FOLDER)
        set(own_FOLDER ${CMAKE_CURRENT_BINARY_DIR})
    endif()
    set(list ${CMAKE_BINARY_DIR}/${target}_suites.cmake)
    file(GENERATE OUTPUT ${list} CONTENT "
set(program \"$<TARGET_FILE:${target}>\")
set(folder \"${own_FOLDER}\")
set(homes \"${CMAKE_BINARY_DIR}/homes\")
set(alone ${own_ALONE})
include(\"${CMAKE_SOURCE_DIR}/cmake/ListSuites.cmake\")
")
    set_property(DIRECTORY APPEND PROPERTY TEST_INCLUDE_FILES ${list})
endfunction()
