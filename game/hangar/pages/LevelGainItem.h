#pragma once

#include "engine/tween/Tween.h"
#include "game/config/PlaneAttrType.h"
#include "game/hangar/pages/AttrProgressModel.h"

/// An attribute now (BasicProgress) and with the plane's next level (OwnProgress).
class LevelGainItem : public AttrProgressModel {
public:
    UIBinding::Property<engine::Text> Gain;

    /// After an upgrade it grows there from what it showed.
    void Show(PlaneAttrType type, float now, float next, bool grows);

private:
    void ShowNow(float now);

    PlaneAttrType _type = PlaneAttrType::None;
    float _now = 0;
    engine::Ref<engine::Tween> _growth;
};
