#pragma once

#include "game/operations/ActivityType.h"
#include "game/ui/binding/ItemContext.h"

/// The button of an activity or a bulletin.
class ActivityBtnModel : public UIBinding::ItemContext {
public:
    ActivityType actType = ActivityType::End;  // End for a bulletin
    int actId = 0;

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Theme;
    UIBinding::BoolProperty Selected;
    UIBinding::IntProperty MarkCnt;
};
