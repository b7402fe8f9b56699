# cmake -DFILE=... -P About.cmake: writes how the game is built, as an asset of the class About.

function(ask_git result)
    execute_process(COMMAND git ${ARGN} WORKING_DIRECTORY ${CMAKE_CURRENT_LIST_DIR}/.. OUTPUT_VARIABLE answer
                    OUTPUT_STRIP_TRAILING_WHITESPACE ERROR_QUIET)
    set(${result} "${answer}" PARENT_SCOPE)
endfunction()

ask_git(commit log -1 --format=%h)
ask_git(time log -1 --format=%cI)
ask_git(engine log -1 --format=%h -- engine)
string(TIMESTAMP seconds "%s" UTC)
math(EXPR number "${seconds} - 1577836800")  # seconds since 2020-01-01
cmake_host_system_information(RESULT builder QUERY HOSTNAME)
file(WRITE ${FILE} "About
    Builder = \"${builder}\"
    BuildTime = \"${time}\"
    CommitId = \"${commit}\"
    EngineVersion = \"${engine}\"
    VersionCode = ${number}
")
