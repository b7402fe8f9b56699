# The target `bundles` makes the bundles: from the sources in assets/ and from what the art scripts draw.

file(GLOB PACK_SOURCES CONFIGURE_DEPENDS tools/pack/*.cpp)
list(APPEND PACK_SOURCES game/common/assets/BundleManifest.cpp game/common/DESEncryption.cpp)
add_executable(pack ${PACK_SOURCES})
target_link_libraries(pack PRIVATE engine strict)

# All builds share what is drawn.
cmake_path(GET CMAKE_BINARY_DIR PARENT_PATH BUILDS)
set(ART ${BUILDS}/art)
set(ART_MADE ${CMAKE_BINARY_DIR}/art.made)
file(GLOB_RECURSE ART_SCRIPTS CONFIGURE_DEPENDS tools/art/*)
file(GLOB TERRAIN_LIGHTS CONFIGURE_DEPENDS assets/terrain/*.scene)  # the light that is painted on the land
add_custom_command(
    OUTPUT ${ART_MADE}
    COMMAND ${CMAKE_SOURCE_DIR}/tools/art/make.sh ${ART} ${ART_SCRIPTS} ${TERRAIN_LIGHTS}
    COMMAND ${CMAKE_COMMAND} -E touch ${ART_MADE}
    DEPENDS ${ART_SCRIPTS} ${TERRAIN_LIGHTS}
    COMMENT "Drawing models, pictures and sounds"
    VERBATIM)

# The properties of this build are an asset, too. Players' copies of the bundles are replaced when its number
# changes.
file(GLOB_RECURSE ASSET_SOURCES CONFIGURE_DEPENDS assets/*)
set(ABOUT ${CMAKE_BINARY_DIR}/about)
add_custom_command(
    OUTPUT ${ABOUT}/resources/config/About.asset
    COMMAND ${CMAKE_COMMAND} -DFILE=${ABOUT}/resources/config/About.asset -P ${CMAKE_SOURCE_DIR}/cmake/About.cmake
    DEPENDS ${CMAKE_SOURCE_DIR}/cmake/About.cmake ${PACK_SOURCES} ${ART_MADE} ${ASSET_SOURCES}
    VERBATIM)

# A new packer makes all bundles again.
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/bundles.begun
    COMMAND ${CMAKE_COMMAND} -E rm -rf ${CMAKE_BINARY_DIR}/resources ${CMAKE_BINARY_DIR}/assets
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/bundles.begun
    DEPENDS ${PACK_SOURCES} engine/assets/BundleFormat.cpp
    VERBATIM)

add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/bundles.made
    COMMAND ${CMAKE_COMMAND} -E env ASAN_OPTIONS=detect_leaks=0 $<TARGET_FILE:pack> ${CMAKE_BINARY_DIR}
            ${CMAKE_SOURCE_DIR}/assets ${ART} ${ABOUT}
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/bundles.made
    DEPENDS pack ${ART_MADE} ${ABOUT}/resources/config/About.asset ${CMAKE_BINARY_DIR}/bundles.begun ${ASSET_SOURCES}
    COMMENT "Packing the assets"
    VERBATIM)

# What desktops show beside the game's name.
set(ICON ${CMAKE_SOURCE_DIR}/assets/ui/sprites/icon-plane.svg)
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/icon.png
    COMMAND rsvg-convert -w 256 -h 256 -o ${CMAKE_BINARY_DIR}/icon.png ${ICON}
    DEPENDS ${ICON}
    VERBATIM)
add_custom_target(bundles ALL DEPENDS ${CMAKE_BINARY_DIR}/bundles.made ${CMAKE_BINARY_DIR}/icon.png)
