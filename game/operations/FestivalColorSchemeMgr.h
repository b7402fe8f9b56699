#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/data/Json.h"
#include "engine/maths/Color.h"
#include "game/config/DataMgrSingleton.h"

/// The colours of texts during festivals: FestivalColorScheme.json.
class FestivalColorSchemeMgr : public DataMgrSingleton<FestivalColorSchemeMgr> {
public:
    /// Colours that the table does not give are clear black.
    struct ColorScheme {
        engine::Color32 baseColor{0, 0, 0, 0};
        engine::Color32 top{0, 0, 0, 0};
        engine::Color32 bottom{0, 0, 0, 0};
        engine::Color32 outlineColor{0, 0, 0, 0};

        /// For scripts.
        static bool IsColorSet(const engine::Color32& color) {
            return color.r != 0 || color.g != 0 || color.b != 0 || color.a != 0;
        }
    };

    // A festival without a scheme has the one that is called "Default".

    const ColorScheme& GetTitleColorScheme(const engine::Text& holidayName) const {
        return Find(titleSchemes, holidayName);
    }
    const ColorScheme& GetMsgColorScheme(const engine::Text& holidayName) const {
        return Find(msgSchemes, holidayName);
    }

    /// Reads "RGBA32(255,128,0)", "RGBA(1,0.5,0,1)", "#FF8000" or a name such as "yellow". A text that is
    /// none of these is white.
    static engine::Color32 ParseColor(const engine::Text& text);

protected:
    void LoadConfig() override;

private:
    using Schemes = engine::OrderedMap<engine::Text, ColorScheme>;
    static const ColorScheme& Find(const Schemes& schemes, const engine::Text& holidayName);
    static void Load(const engine::Json& schemes, Schemes& into);

    Schemes titleSchemes;
    Schemes msgSchemes;
};
