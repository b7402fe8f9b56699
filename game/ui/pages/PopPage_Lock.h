#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Says that something is not open to the player yet. Told "title", "msg", "hint", "icon" (a picture's name),
/// "btnTxt" and "scale" (of the icon); texts are shown as they are.
class PopPage_Lock : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> Hint;
    UIBinding::Property<engine::Text> BtnTxt;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Vector3Property IconScale;

    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override { Param.Clear(); }
};
