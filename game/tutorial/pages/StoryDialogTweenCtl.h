#pragma once

#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "game/tutorial/FigureTextureEnum.h"

/// One side of a story dialog: a portrait that comes and goes, and a bubble with its text. All animations
/// follow the real time.
class StoryDialogTweenCtl : public engine::Component {
public:
    engine::Ref<engine::GroupOpacity> dialog;
    engine::Ref<engine::SceneObject> figureAnchor;  // the parent of the portrait
    engine::Ref<engine::RawImage> texture_role_UGUI;
    engine::Ref<engine::Label> label_msg_UGUI;
    engine::Vector3 figurePosFrom = {400, 400, 0};
    engine::Vector3 figurePosTo = {-236, 400, 0};
    float dialogBringInScaleTime = 0.4f;
    float dialogBringInFadeTime = 0.5f;

    bool IsActive() const;
    void Hide(bool isHide);
    /// Sets the portrait. None keeps the present one.
    void SetFigureTexture(FigureTextureEnum figureTexture, bool leftSide);

    engine::Routine BringInFigure();
    engine::Routine BringOutFigure();
    void ShowDialog(const engine::Text& msg);
    engine::Routine HideDialog();
};
