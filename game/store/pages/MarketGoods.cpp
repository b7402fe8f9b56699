/*
 * Translates an offer into a name, an icon and a background with one switch over its class. The
 * class also decides how objectID is read: as a type of cost, a weapon or a plane.
 */
#include "game/store/pages/MarketGoods.h"

#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/store/MarketRecItem.h"

using namespace engine;

// Tab_1 stays as the background unless a case below sets its own, as those for weapons and
// equipment do.
MarketGoods::MarketGoods(const MarketRecItem& offer) : background(UIDataUtils::Tab_1) {
    const Text& id = offer.objectID;
    switch (offer.mainClass) {
        using enum SupplyBox_Market_Class;
        case Pay:
        case T:
        case P:
            name = LocalizeUtils::GetCostTypeName(id);
            icon = UIDataUtils::GetCostSprite(id);
            break;
        case Cannon:
        case Missile:
            name = LocalizeUtils::GetWeaponName(id);
            icon = UIDataUtils::GetWeaponSprite(id);
            background = UIDataUtils::Tab_8;
            break;
        case E: {
            // Read once, since the name and icon need the whole record and the background needs
            // its level.
            const EquipmentRecordIndexDetail piece = offer.Equipment();
            name = LocalizeUtils::GetEquipmentName(piece);
            icon = UIDataUtils::GetEquipmentIcon(piece);
            background = UIDataUtils::GetEquipmentBgSprite2(piece.level);
            break;
        }
        case X:
            name = LanguageManager::GetValue("key");
            icon = "Icon_Key";
            break;
        case CAD:
            name = LocalizeUtils::GetPlaneFullName(id);
            icon = UIDataUtils::GetBlueprintPlaneTexturePath(id);
            break;
        // An offer of another class gets no name and no icon, only the default background.
        default:
            break;
    }
}
