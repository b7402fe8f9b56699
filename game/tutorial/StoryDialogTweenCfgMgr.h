#pragma once

#include <unordered_map>

#include "engine/core/Text.h"
#include "engine/maths/Vector3.h"
#include "game/config/DataMgrSingleton.h"
#include "game/tutorial/FigureTextureEnum.h"

/// The pictures of the people in the story, and their places: "storyDialogTweenCfg".
class StoryDialogTweenCfgMgr : public DataMgrSingleton<StoryDialogTweenCfgMgr> {
public:
    struct StoryDialogTweenCfgItem {
        engine::Text textureName = "";
        engine::Vector2 textureSize;
        // The place of the picture on each side of the dialog.
        engine::Vector3 figureTextureAnchorLeft;
        engine::Vector3 figureTextureAnchorRight;
    };

    /// None, and an error in the log, for a person without a picture.
    const StoryDialogTweenCfgItem* GetCfgItem(FigureTextureEnum figureTexture) const;

protected:
    void LoadConfig() override;

private:
    std::unordered_map<std::string, StoryDialogTweenCfgItem> dataDic;
};
