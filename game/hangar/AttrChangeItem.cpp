/*
 * Fills a row with an attribute's name and its values from two calculations, formatted alike so
 * that they compare directly.
 */
#include "game/hangar/AttrChangeItem.h"

#include "game/settings/LocalizeUtils.h"
#include "game/settings/UIDataUtils.h"

void AttrChangeItem::Show(PlaneAttrType type, const PlaneAttrCalc& now, const PlaneAttrCalc& then) {
    Name = LocalizeUtils::GetPlaneAttrName(type);
    Now = UIDataUtils::FormatAttr(type, now.GetAttr(type));
    Then = UIDataUtils::FormatAttr(type, then.GetAttr(type));
}
