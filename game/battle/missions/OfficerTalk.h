#pragma once

#include <vector>

#include "game/config/GameMode.h"
#include "game/tutorial/DialogText.h"
#include "game/tutorial/FigureTextureEnum.h"

/// What an enemy officer says when he comes into a battle, and the face that he shows then.
struct OfficerTalk {
    OfficerTalk(GameMode officer, int stage);

    std::vector<DialogText> lines;
    FigureTextureEnum figure;
};
