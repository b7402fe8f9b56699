# Linking the whole game takes seconds, so a debug build has most of it in libraries of their own, along the order of
# its folders. Calls upward, of which there are a few, are found when a program starts.

function(floor name folders)
    set(sources ${GAME_SOURCES})
    list(FILTER sources INCLUDE REGEX "^${CMAKE_SOURCE_DIR}/game/(${folders})/[^/]+$")
    list(REMOVE_ITEM GAME_SOURCES ${sources})
    set(GAME_SOURCES ${GAME_SOURCES} PARENT_SCOPE)
    add_library(${name} ${sources})
    target_link_libraries(${name} PUBLIC engine PRIVATE strict)
    patchable(${name})
    target_link_libraries(game_code PUBLIC ${name})
endfunction()

if(BUILD_SHARED_LIBS)
    floor(game_base "(common|ui)(/.*)?")
    floor(game_battle "(audio|planes|battle)(/.*)?")
    floor(game_features "(config|settings|player|analytics|scripts)(/.*)?|[a-z]+")
    floor(game_pages "[a-z]+/.*")
endif()
