#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/data/Json.h"
#include "engine/maths/Color.h"
#include "engine/reflect/Boxed.h"
#include "game/common/ActivityRes.h"
#include "game/common/Cost.h"
#include "game/common/RewardContentItem.h"

/// Reads tables and records. Scripts use it too.
class DataUtil {
public:
    /// Reads a record of the player's profile. Null when there is none yet, or when it is damaged, which is
    /// logged.
    static engine::Json ParseRecord(const engine::Text& json);

    // These read one value of a JSON object, which may also be written as a text. When it is missing, null or
    // of another type, the answer is the default; 7.5 is no int.

    static int TryGetInt(const engine::Json& dic, std::string_view key, int defaultVal);
    static int64_t TryGetLong(const engine::Json& dic, std::string_view key, int64_t defaultVal);
    static float TryGetFloat(const engine::Json& dic, std::string_view key, float defaultVal);
    static double TryGetDouble(const engine::Json& dic, std::string_view key, double defaultVal);
    static engine::Text TryGetString(const engine::Json& dic, std::string_view key,
                                     const engine::Text& defaultVal);
    /// Reads a cost type by its name. An unknown name is an error. For scripts.
    static CostType TryGetCostType(const engine::Json& dic, std::string_view key, CostType defaultVal);
    /// The object or list inside the object; null when it is none. For scripts.
    static const engine::Json& TryGetDictionary(const engine::Json& dic, std::string_view key);
    static const engine::Json& TryGetList(const engine::Json& dic, std::string_view key);  // for scripts
    // Here unreadable texts give zero, not the default.
    static engine::Vector3 TryGetVector3(const engine::Json& dic, std::string_view key,
                                         const engine::Vector3& defaultVal);
    static engine::Vector3 TryGetVector2(const engine::Json& dic, std::string_view key,
                                         const engine::Vector2& defaultVal);
    /// Reads a colour from a map of values. For scripts.
    static engine::Color TryGetColor(const engine::OrderedMap<engine::Text, engine::Boxed>& dic,
                                     std::string_view key, const engine::Color& defaultVal);

    // These read the compact texts inside tables, such as "gold:100,diamond:5". Unreadable costs, activity
    // resources and vectors are logged, so that the rest of the table can be read; other mistakes are errors.

    /// Unreadable texts give Cost::None.
    static Cost ParseCost(const engine::Text& str, char split);
    /// Unreadable costs are left out.
    static std::vector<Cost> ParseCostList(const engine::Text& str, char split1, char split2);
    static std::vector<int> ParseIntList(std::string_view str, char split);
    static std::vector<float> ParseFloatList(std::string_view str, char split);
    static std::vector<engine::Text> ParseStringList(std::string_view str, char split);
    /// Reads the name of a cost type, in upper or lower case, or its number.
    static CostType ParseCostType(std::string_view strVal);
    static std::vector<CostType> ParseCostTypeList(std::string_view str, char split);
    /// "50%" is 0.5, an empty text 0.
    static float ParseFloat(std::string_view value);
    /// "1,2,3" or "(1,2,3)"
    static engine::Vector3 ParseVector3(std::string_view valStr);
    static engine::Vector2 ParseVector2(std::string_view valStr);
    /// The answer has those values that could be read.
    static ActivityRes ParseActivityRes(const engine::Text& str, char split);
    /// Resources without an ID are left out.
    static std::vector<ActivityRes> ParseActivityResList(const engine::Text& str, char split1, char split2);
    /// Reads 7 from "reward_BX_07", and 0 when there is no number.
    static int ExtractChestId(std::string_view cfgStr);

    /// The name of the object's class.
    static engine::Text ToString(const engine::Shared* instance);

    // Callbacks of dialogs and chest pages come through these unchanged, so that scripts can wrap them.
    static engine::Callable<void()> WrapLambdaAction(engine::Callable<void()> action);
    static GetChestContentCallback WrapLambdaGetChestContentCallback(GetChestContentCallback callback);
};
