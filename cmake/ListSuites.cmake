# Read by ctest when it starts: asks a test program for its suites.

cmake_policy(VERSION 3.25)
execute_process(COMMAND ${program} --gtest_list_tests WORKING_DIRECTORY ${folder} OUTPUT_VARIABLE lines
                RESULT_VARIABLE failure)
if(failure)
    add_test("${program} lists its tests" ${program} --gtest_list_tests)
    return()
endif()
string(REPLACE "\n" ";" lines "${lines}")

# Each suite has a player's folder of its own, since several run at the same time.
function(add_run name)
    add_test(${name} ${program} --gtest_brief=1 --gtest_filter=${ARGV1})
    set(home ${homes}/${name})
    set_tests_properties(${name} PROPERTIES WORKING_DIRECTORY ${folder}
                         ENVIRONMENT "XDG_DATA_HOME=${home}/data;XDG_CACHE_HOME=${home}/cache")
endfunction()

foreach(line ${lines})
    string(REGEX REPLACE " *#.*" "" line "${line}")  # removes the values of a test with parameters
    if(line MATCHES "^([^ ]+)\\.$")
        set(suite ${CMAKE_MATCH_1})
        if(NOT suite IN_LIST alone)
            add_run(${suite} ${suite}.*)
        endif()
    elseif(suite IN_LIST alone AND line MATCHES "^  (.+)$")
        set(test ${suite}.${CMAKE_MATCH_1})
        add_run(${test} ${test})
        set_tests_properties(${test} PROPERTIES COST 100)
    endif()
endforeach()
