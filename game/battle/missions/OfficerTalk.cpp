/*
 * Picks the lines for a stage and the matching small portrait; any mode but ColSato counts as
 * LtGenVictor.
 */
#include "game/battle/missions/OfficerTalk.h"

#include "game/tutorial/StoryDramaMgr.h"

OfficerTalk::OfficerTalk(GameMode officer, int stage) {
    const bool isSato = officer == GameMode::ColSato;
    const StoryDramaMgr& story = *StoryDramaMgr::Inst();
    lines = isSato ? story.GetDrama_ColSato(stage) : story.GetDrama_LtGenVictor(stage);
    figure = isSato ? FigureTextureEnum::ColSatoSmall : FigureTextureEnum::LtGenVictorSmall;
}
