#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Says that something is not open to the player yet.
class PopPage_Lock : public AbstractPage {
public:
    /// Texts are shown as they are, not looked up as keys.
    struct Params {
        engine::Text title = "";
        engine::Text msg = "";
        engine::Text hint = "";
        engine::Text icon = "";
        engine::Text btnTxt = nullptr;  // by default "OK" in the player's language
        float scale = 1;                // the icon's scale
    };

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
