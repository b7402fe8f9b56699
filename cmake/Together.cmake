# together(TARGET): a release build compiles up to ten sources of a folder as one, since most of the time goes into what
# they include. So a folder's sources share their names, also those of an unnamed namespace. CMake's own way would write
# the checkout's path into what is compiled, and the compiler cache would serve no other one.

function(together target)
    if(NOT CMAKE_BUILD_TYPE STREQUAL Release)
        return()
    endif()
    set(output ${CMAKE_BINARY_DIR}/share_their_names)  # the compiler names it where two don't
    get_target_property(sources ${target} SOURCES)
    foreach(source ${sources})
        file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR} ${source})
        cmake_path(GET path PARENT_PATH folder)
        string(REPLACE "/" "_" folder ${folder})
        list(LENGTH of_${folder} before)
        list(APPEND of_${folder} ${path})
        math(EXPR number "${before} / 10")
        list(APPEND parts ${folder}_${number})
        string(APPEND text_${folder}_${number} "#include \"${path}\"\n")
    endforeach()
    list(REMOVE_DUPLICATES parts)
    foreach(part ${parts})
        file(CONFIGURE OUTPUT ${output}/${part}.cpp CONTENT "${text_${part}}" @ONLY)
    endforeach()
    list(TRANSFORM parts REPLACE "(.+)" "${output}/\\1.cpp")
    set_target_properties(${target} PROPERTIES SOURCES "${parts}")
endfunction()
