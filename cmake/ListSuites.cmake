# Read by ctest when it starts: asks a test program for its suites.

cmake_policy(VERSION 3.25)
execute_process(COMMAND ${program} --gtest_list_tests WORKING_DIRECTORY ${folder} OUTPUT_VARIABLE lines
                RESULT_VARIABLE failure)
if(failure)
    add_test("${program} lists its tests" ${program} --gtest_list_tests)
    return()
endif()
string(REPLACE "\n" ";" lines "${lines}")
foreach(line ${lines})
    string(REGEX REPLACE " *#.*" "" line "${line}")  # the values of a test with parameters
    if(line MATCHES "^([^ ]+)\\.$")
        set(suite ${CMAKE_MATCH_1})
        if(NOT suite IN_LIST alone)
            add_test(${suite} ${program} --gtest_brief=1 --gtest_filter=${suite}.*)
            set_tests_properties(${suite} PROPERTIES WORKING_DIRECTORY ${folder})
        endif()
    elseif(suite IN_LIST alone AND line MATCHES "^  (.+)$")
        set(test ${suite}.${CMAKE_MATCH_1})
        add_test(${test} ${program} --gtest_brief=1 --gtest_filter=${test})
        set_tests_properties(${test} PROPERTIES WORKING_DIRECTORY ${folder} COST 100)
    endif()
endforeach()
