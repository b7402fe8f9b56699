/*
 * Gives sprite names constants that code can share, so that a renamed sprite is changed in one
 * place. UIDataUtils returns many of them from its lookups, where the numbers in the constants'
 * names don't always follow the level or state being shown.
 */
#pragma once

/// The names of sprites that pages use. It is a part of UIDataUtils.
class SpriteNames {
public:
    static constexpr const char* BTN_Blue = "H_BTN_Blue";
    static constexpr const char* BTN_Gray = "H_BTN_Gray";
    static constexpr const char* BTN_Gray_S = "H_BTN_Gray_S";
    static constexpr const char* BTN_Gray_XS = "H_BTN_Gray_XS";
    static constexpr const char* BTN_Green = "H_BTN_Green";
    static constexpr const char* BTN_Green_S = "H_BTN_Green_S";
    static constexpr const char* BTN_Green_XS = "H_BTN_Green_XS";
    // GetBattleChestBgIcon returns this for slot state 3.
    static constexpr const char* BTN_Orange = "H_BTN_Orange_S";
    static constexpr const char* BTN_Orange_S = "H_BTN_Orange_S";
    static constexpr const char* BTN_Red = "H_BTN_Red";
    static constexpr const char* BTN_Red_S = "H_BTN_Red_S";

    static constexpr const char* Item_BKG_Odd = "ClickableItem2";
    static constexpr const char* Item_BKG_Even = "ClickableItem";
    static constexpr const char* Item_BKG_My = "ClickableItem_Me";
    // GetRankIcon shows these three for ranks 1 to 3 and nothing for other ranks.
    static constexpr const char* NO_1 = "No.1";
    static constexpr const char* NO_2 = "No.2";
    static constexpr const char* NO_3 = "No.3";

    // GetEquipmentBgSprite2 uses Tab_5 below level 2, Tab_4 for level 2 and Tab_2 above it.
    static constexpr const char* Tab_1 = "Tab_Bg_1";
    static constexpr const char* Tab_2 = "Tab_Bg_2";
    static constexpr const char* Tab_3 = "Tab_Bg_3";
    static constexpr const char* Tab_4 = "Tab_Bg_4";
    static constexpr const char* Tab_5 = "Tab_Bg_5";
    static constexpr const char* Tab_6 = "Tab_Bg_6";
    static constexpr const char* Tab_7 = "Tab_Bg_7";
    static constexpr const char* Tab_8 = "Tab_Bg_8";
    static constexpr const char* Tab_9 = "Tab_Bg_9";
    static constexpr const char* Tab_Gray = "Tab_Bg";
    static constexpr const char* Tab_Bottom_Bar = "Tab_Bottom_Bar";

    // The numbers are not equipment levels: GetEquipmentBgSprite1 takes the third for level 2 and
    // the second for higher levels.
    static constexpr const char* Equipment_BGK_1 = "Bg_equipment1";
    static constexpr const char* Equipment_BGK_2 = "Bg_equipment2";
    static constexpr const char* Equipment_BGK_3 = "Bg_equipment3";
    static constexpr const char* Equipment_BGK_4 = "Bg_equipment4";

    // GetBlueprintLevelBgSprite chooses among these four by the plane's category.
    static constexpr const char* Bottom_Level_Deepblue = "Bottom_Level_Deepblue";
    static constexpr const char* Bottom_Level_Lightblue = "Bottom_Level_Lightblue";
    static constexpr const char* Bottom_Level_Purple = "Bottom_Level_Purple";
    static constexpr const char* Bottom_Level_Yellow = "Bottom_Level_Yellow";

    static constexpr const char* Chat_BKG_Me = "Bar_Talk_Me";
    static constexpr const char* Chat_BKG_Other = "Bar_Talk_Other";
    static constexpr const char* Chat_BKG_Red = "Bar_Talk_Red";
    static constexpr const char* Chat_BKG_Blue = "Bar_Talk_Blue";
    static constexpr const char* Chat_BKG_Green = "Bar_Talk_Green";

    static constexpr const char* Glow_White = "Glow_White";
    static constexpr const char* Glow_Gray = "Glow_Gray";
    static constexpr const char* PlaneCAD_BG_1 = "lan_tu_1";
    static constexpr const char* PlaneCAD_BG_2 = "lan_tu_2";
    // The ChestIcons table in UIDataUtils.cpp writes the first three of these names out again, so
    // a renamed sprite must be changed there too.
    static constexpr const char* Supply_Large = "SupplyBox_Large";
    static constexpr const char* Supply_Super = "SupplyBox_Super";
    static constexpr const char* Supply_Top = "SupplyBox_Top";
    static constexpr const char* Supply_Limited = "Supply_Crate_Limited";

    /// For elements that show no picture at present.
    static constexpr const char* EmptySprite = "Empty";
    // A folder and not a sprite. It must end with a slash, because GetEquipWhiteIconPath appends
    // the file's name directly.
    static constexpr const char* EquipmentIconResPath = "Texture/24_Equipment/";
};
