#pragma once

#include <unordered_map>

#include "engine/core/Text.h"
#include "engine/maths/Vector3.h"
#include "game/config/DataMgrSingleton.h"
#include "game/tutorial/FigureTextureEnum.h"

/// How the people of the story look: "storyDialogTweenCfg".
class StoryDialogTweenCfgMgr : public DataMgrSingleton<StoryDialogTweenCfgMgr> {
public:
    struct StoryDialogTweenCfgItem {
        engine::Text textureName = "";
        engine::Vector2 textureSize;
        // Where it stands on its side of the dialog.
        engine::Vector3 figureTextureAnchorLeft;
        engine::Vector3 figureTextureAnchorRight;
    };

    /// None, with an error in the log, for somebody who has no picture.
    const StoryDialogTweenCfgItem* GetCfgItem(FigureTextureEnum figureTexture) const;

protected:
    void LoadConfig() override;

private:
    std::unordered_map<std::string, StoryDialogTweenCfgItem> dataDic;
};
