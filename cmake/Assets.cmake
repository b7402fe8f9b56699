# The target `assets` makes the bundles: from the sources in assets/ and from what the art scripts draw.

file(GLOB PACK_SOURCES CONFIGURE_DEPENDS tools/pack/*.cpp)
add_executable(pack ${PACK_SOURCES})
target_link_libraries(pack PRIVATE engine strict)

set(ART ${CMAKE_BINARY_DIR}/art)
file(GLOB_RECURSE ART_SCRIPTS CONFIGURE_DEPENDS tools/art/*)
if(ART_SCRIPTS)
    add_custom_command(
        OUTPUT ${ART}.made
        COMMAND ${CMAKE_SOURCE_DIR}/tools/art/make.sh ${ART}
        COMMAND ${CMAKE_COMMAND} -E touch ${ART}.made
        DEPENDS ${ART_SCRIPTS}
        COMMENT "Drawing models, pictures and sounds")
else()
    file(MAKE_DIRECTORY ${ART})
    file(TOUCH ${ART}.made)
endif()

# How this build is made is an asset too. Git's log of the working copy grows with every commit and checkout.
set(ABOUT ${CMAKE_BINARY_DIR}/about)
execute_process(COMMAND git rev-parse --path-format=absolute --git-path logs/HEAD WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
                OUTPUT_VARIABLE GIT_LOG OUTPUT_STRIP_TRAILING_WHITESPACE ERROR_QUIET)
if(NOT EXISTS "${GIT_LOG}")
    set(GIT_LOG "")
endif()
add_custom_command(
    OUTPUT ${ABOUT}/config/About.asset
    COMMAND ${CMAKE_COMMAND} -DFILE=${ABOUT}/config/About.asset -P ${CMAKE_SOURCE_DIR}/cmake/About.cmake
    DEPENDS ${CMAKE_SOURCE_DIR}/cmake/About.cmake ${GIT_LOG})

# What an older packer made is made anew.
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/bundles.begun
    COMMAND ${CMAKE_COMMAND} -E rm -rf ${CMAKE_BINARY_DIR}/bundles
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/bundles.begun
    DEPENDS ${PACK_SOURCES} engine/assets/BundleFormat.cpp)

file(GLOB_RECURSE ASSET_SOURCES CONFIGURE_DEPENDS assets/*)
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/bundles.made
    COMMAND ${CMAKE_COMMAND} -E env ASAN_OPTIONS=detect_leaks=0 $<TARGET_FILE:pack> ${CMAKE_BINARY_DIR}/bundles
            ${CMAKE_SOURCE_DIR}/assets ${ART} ${ABOUT}
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/bundles.made
    DEPENDS pack ${ART}.made ${ABOUT}/config/About.asset ${CMAKE_BINARY_DIR}/bundles.begun ${ASSET_SOURCES}
    COMMENT "Packing the assets")
add_custom_target(assets ALL DEPENDS ${CMAKE_BINARY_DIR}/bundles.made)
