#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// Explains what was tapped. Told "title" and "msg"; "pos" and "size", the place and size of what was tapped;
/// and if wanted "dir" (a BubbleDirection), "bodySize", "bodyOffset" and "tweenOnDismiss".
class GeneralBubble : public AbstractBubble {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;

    void OnTapSelf() { CustomHide(true); }

protected:
    void OnRefreshInFact() override;
    void OnFinishBringIn() override;

private:
    void Place();

    bool _hasPlace = false;
};
