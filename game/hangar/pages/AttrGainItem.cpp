/*
 * Fills one attribute row and can run its number to the new value over 0.6 seconds. Each step
 * stores the number shown, so a count that is cut short goes on from there.
 */
#include "game/hangar/pages/AttrGainItem.h"

#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/ui/binding/NumberCount.h"

using namespace engine;

void AttrGainItem::Show(PlaneAttrType type, float value, float gain, bool counts) {
    _type = type;
    Icon = UIDataUtils::GetPlaneAttrIcon(type);
    Name = LocalizeUtils::GetPlaneAttrName(type);
    Gain = gain > 0 ? "+" + UIDataUtils::FormatAttr(type, gain) : "";
    // Otherwise the old count would keep writing Value as well.
    if (_count) _count->Kill();
    if (!counts || value == _value) return ShowValue(value);
    _count = Tween::Between(
        this, _value, value, [=, this](float now) { ShowValue(NumberCount::Passing(now, value)); }, 0.6f);
}

void AttrGainItem::ShowValue(float value) {
    _value = value;
    Value = UIDataUtils::FormatAttr(_type, value);
}
