/*
 * Loads the portrait settings of the story dialogs into a map keyed by row name, and finds them by
 * the text of the enum value, so the two spellings must match exactly. A miss is logged and gives
 * null.
 */
#include "game/tutorial/StoryDialogTweenCfgMgr.h"

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

// The pointer leads into dataDic, so it is good only until LoadConfig clears the map.
const StoryDialogTweenCfgMgr::StoryDialogTweenCfgItem* StoryDialogTweenCfgMgr::GetCfgItem(
    FigureTextureEnum figureTexture) const {
    const Text name = ToText(figureTexture);
    const auto found = dataDic.find(name.Str());
    if (found != dataDic.end()) return &found->second;
    Log::Error(name + " not config tween args");
    return nullptr;
}

void StoryDialogTweenCfgMgr::LoadConfig() {
    dataDic.clear();
    ConfigTable("storyDialogTweenCfg").ForEachRow([this](const ConfigRow& row) {
        const Json& figure = row.Value();
        if (!figure.Is<Json::Object>()) row.Fail("", "no object");
        dataDic[row.Name()] = {DataUtil::TryGetString(figure, "texture", ""),
                               DataUtil::TryGetVector2(figure, "textureSize", {}).XY(),
                               DataUtil::TryGetVector2(figure, "textureAnchorLeft", {}),
                               DataUtil::TryGetVector3(figure, "textureAnchorRight", {})};
    });
}
