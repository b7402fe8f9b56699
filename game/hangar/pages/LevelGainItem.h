#pragma once

#include "engine/tween/Tween.h"
#include "game/config/PlaneAttrType.h"
#include "game/hangar/pages/AttrProgressModel.h"

/// An attribute of a plane, now (BasicProgress) and with its next level (OwnProgress).
class LevelGainItem : public AttrProgressModel {
public:
    UIBinding::Property<engine::Text> Gain;
    UIBinding::IntProperty Growths;  // the row lights up with each

    /// Shows the values. With `grows` the bar grows from the old ones, after an upgrade, one row after the
    /// other.
    void Show(PlaneAttrType type, float now, float next, bool grows);

private:
    void ShowNow(float now);
    void LightUp();

    PlaneAttrType _type = PlaneAttrType::None;
    float _now = 0;
    engine::Ref<engine::Tween> _growth;
};
