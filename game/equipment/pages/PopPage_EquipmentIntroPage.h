/*
 * Binds a title, a message and one hint per equipment type to a popup that needs no logic of its
 * own, so the page class stays empty.
 */
#pragma once

#include "game/ui/pages/AbstractMode.h"

class PopPage_EquipmentIntroPageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> Hint_Engine;
    UIBinding::Property<engine::Text> Hint_Armor;
    UIBinding::Property<engine::Text> Hint_Radar;
    UIBinding::Property<engine::Text> Hint_Crane;

    void OnCreated() override;
};

/// Explains what equipment is for.
class PopPage_EquipmentIntroPage : public PageWith<PopPage_EquipmentIntroPageModel> {};
