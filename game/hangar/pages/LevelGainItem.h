#pragma once

#include "engine/tween/Tween.h"
#include "game/config/PlaneAttrType.h"
#include "game/hangar/pages/AttrProgressModel.h"

/// An attribute of a plane, now (BasicProgress) and with its next level (OwnProgress).
class LevelGainItem : public AttrProgressModel {
public:
    UIBinding::Property<engine::Text> Gain;

    /// Shows the values. With `grows` the bar grows from the old ones, after an upgrade.
    void Show(PlaneAttrType type, float now, float next, bool grows);

private:
    void ShowNow(float now);

    PlaneAttrType _type = PlaneAttrType::None;
    float _now = 0;
    engine::Ref<engine::Tween> _growth;
};
