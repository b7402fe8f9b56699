/*
 * Turns loosely typed table and record data into the game's values. The TryGet methods look up a
 * key and mostly pass the value's text to the same readers that the Parse methods use on table
 * texts. Two helpers decide what a mistake does: ReadParts catches and logs it, so the caller goes
 * on with what it has, while ReadEach lets the error out and the whole list is lost. Numbers
 * follow the same split: ReadNumber gives an empty optional, which callers replace, and NumberIn
 * raises an error.
 */
#include "game/common/DataUtil.h"

#include "engine/core/Log.h"
#include "engine/data/Texts.h"
#include "engine/reflect/ClassInfo.h"
#include "game/common/ValueConversion.h"

using namespace engine;

namespace {

// TryGetDictionary and TryGetList return references, so their null answer needs an object that
// outlives the call.
const Json None;

template <class T>
T NumberOr(const Json& value, T defaultVal) {
    // Going through the text lets the number 7 and the text "7" give the same result.
    return ReadNumber<T>(value.ToText()).value_or(defaultVal);
}

/// Reads a text such as "gold:100" part by part. A mistake in it is logged, and the answer is false.
template <class F>
bool ReadParts(const Text& str, char split, F read) {
    try {
        // What read has stored before an error stays stored, and ParseActivityRes relies on this.
        // Errors of other types than Error pass through.
        read(Split(str, split));
        return true;
    } catch (const Error& error) {
        Log::Error("数据:" + str + " 格式错误,需要处理." + error.what());
        return false;
    }
}

int AmountIn(const std::vector<Text>& parts) {
    // "gold" alone raises an error here, which ReadParts logs. Parts after the second are ignored.
    if (parts.size() < 2) throw Error("the amount is missing");
    return NumberIn<int>(parts[1]);
}

std::optional<Cost> ReadCost(const Text& str, char split) {
    std::optional<Cost> cost;
    ReadParts(str, split, [&](const std::vector<Text>& parts) {
        // The cost is assigned after both parts were read, so a mistake in either leaves the
        // optional empty and no half-read cost gets out.
        cost = Cost{DataUtil::ParseCostType(parts[0]), AmountIn(parts)};
    });
    return cost;
}

template <class F>
auto ReadEach(std::string_view str, char split, F read) {
    std::vector<std::invoke_result_t<F, const Text&>> list;
    for (const Text& part : Split(str, split)) list.push_back(read(part));
    return list;
}

/// Reads numbers. When there are too few, the answer is zeros, and the log says so.
template <size_t Count>
std::array<float, Count> ReadVector(std::string_view valStr, std::string_view reader) {
    // Brackets are trimmed only if the text begins with one: "(1,2,3)" becomes "1,2,3".
    if (valStr.starts_with('(')) valStr = Trim(valStr, "()");
    const auto parts = Split(valStr, ',');
    std::array<float, Count> numbers{};
    for (size_t i = 0; i < Count; ++i) {
        // Parts beyond Count are not looked at: "1,2,3,4" read as three numbers gives 1, 2 and 3.
        const auto number = i < parts.size() ? ReadNumber<float>(parts[i]) : std::nullopt;
        if (!number) {
            Log::Error(Text(reader) + " error :" + valStr);
            // Numbers already read are dropped too, so "1,x,3" gives 0, 0, 0 and not a mixture.
            return {};
        }
        numbers[i] = *number;
    }
    return numbers;
}

}  // namespace

Json DataUtil::ParseRecord(const Text& json) {
    // An empty text means that there is no record yet, so it is not logged as damage.
    if (json.IsEmpty()) return nullptr;
    Text fault;
    const auto record = Json::Parse(json, &fault);
    if (!record) Log::Error("a record of the player is damaged: " + fault);
    return record.value_or(nullptr);
}

int DataUtil::TryGetInt(const Json& dic, std::string_view key, int defaultVal) {
    return NumberOr(dic[key], defaultVal);
}
int64_t DataUtil::TryGetLong(const Json& dic, std::string_view key, int64_t defaultVal) {
    return NumberOr(dic[key], defaultVal);
}
float DataUtil::TryGetFloat(const Json& dic, std::string_view key, float defaultVal) {
    return NumberOr(dic[key], defaultVal);
}
double DataUtil::TryGetDouble(const Json& dic, std::string_view key, double defaultVal) {
    const auto* held = dic[key].As<double>();  // a number has more digits than its text
    // A number written as a text isn't held as a double, and takes the way through NumberOr.
    return held ? *held : NumberOr(dic[key], defaultVal);
}
Text DataUtil::TryGetString(const Json& dic, std::string_view key, const Text& defaultVal) {
    return dic[key].IsNull() ? defaultVal : dic[key].ToText();
}
CostType DataUtil::TryGetCostType(const Json& dic, std::string_view key, CostType defaultVal) {
    return dic[key].IsNull() ? defaultVal : ParseCostType(dic[key].ToText());
}
const Json& DataUtil::TryGetDictionary(const Json& dic, std::string_view key) {
    // The answer refers into dic, so dic must outlive it and stay unchanged while it is used.
    return dic[key].Is<Json::Object>() ? dic[key] : None;
}
const Json& DataUtil::TryGetList(const Json& dic, std::string_view key) {
    return dic[key].Is<Json::List>() ? dic[key] : None;
}
Vector3 DataUtil::TryGetVector3(const Json& dic, std::string_view key, const Vector3& defaultVal) {
    return dic[key].IsNull() ? defaultVal : ParseVector3(dic[key].ToText());
}
Vector3 DataUtil::TryGetVector2(const Json& dic, std::string_view key, const Vector2& defaultVal) {
    return dic[key].IsNull() ? defaultVal : ParseVector2(dic[key].ToText());
}
Color DataUtil::TryGetColor(const OrderedMap<Text, Boxed>& dic, std::string_view key,
                            const Color& defaultVal) {
    const auto found = dic.find(key);
    // A missing key and an empty value give the default silently; a value of another type is
    // logged first.
    if (found == dic.end() || found->second.IsNone()) return defaultVal;
    if (!found->second.Is<Color>()) Log::Error("参数类不匹配");
    return found->second.Or(defaultVal);
}

Cost DataUtil::ParseCost(const Text& str, char split) { return ReadCost(str, split).value_or(Cost::None); }

std::vector<Cost> DataUtil::ParseCostList(const Text& str, char split1, char split2) {
    std::vector<Cost> costs;
    if (str.IsEmpty()) return costs;
    // Each part is read on its own, so "gold:100,gold,diamond:5" logs the middle one and gives two
    // costs.
    for (const Text& part : Split(str, split1))
        if (const auto cost = ReadCost(part, split2)) costs.push_back(*cost);
    return costs;
}

std::vector<int> DataUtil::ParseIntList(std::string_view str, char split) {
    return ReadEach(str, split, NumberIn<int>);
}
std::vector<float> DataUtil::ParseFloatList(std::string_view str, char split) {
    return ReadEach(str, split, NumberIn<float>);
}
std::vector<Text> DataUtil::ParseStringList(std::string_view str, char split) { return Split(str, split); }
std::vector<CostType> DataUtil::ParseCostTypeList(std::string_view str, char split) {
    return ReadEach(str, split, ParseCostType);
}

CostType DataUtil::ParseCostType(std::string_view strVal) {
    const EnumInfo& types = *EnumInfo::Of(typeid(CostType));
    const EnumValue* found = types.FindName(Trim(strVal), true);
    const auto number = ReadNumber<int>(strVal);
    // A number takes the place of whatever the name search found, even when no cost type has that
    // number; then the error below follows. "3" gives A1, as none is 0. Because numbers count by
    // position, a type inserted into the middle of CostType would change what stored numbers mean.
    if (number) found = types.Find(*number);
    if (!found) throw Error("\"" + std::string(strVal) + "\" is no cost type");
    return static_cast<CostType>(found->value);
}

float DataUtil::ParseFloat(std::string_view value) {
    if (value.empty()) return 0;
    if (value.find('%') == value.npos) return NumberIn<float>(value);
    // The sign is removed before reading, so "12.5%" is read as 12.5 and gives 0.125.
    return NumberIn<float>(Replace(value, "%", "")) / 100;
}

Vector3 DataUtil::ParseVector3(std::string_view valStr) {
    const auto [x, y, z] = ReadVector<3>(valStr, "ParseVector3");
    return {x, y, z};
}
Vector2 DataUtil::ParseVector2(std::string_view valStr) {
    const auto [x, y] = ReadVector<2>(valStr, "ParseVector2");
    return {x, y};
}

ActivityRes DataUtil::ParseActivityRes(const Text& str, char split) {
    ActivityRes res;
    ReadParts(str, split, [&](const std::vector<Text>& parts) {
        // The ID is stored before the amount is read. A text without a readable amount thus keeps
        // its ID and the amount that a new ActivityRes has.
        res.ID = parts[0];
        res.Amount = AmountIn(parts);
    });
    return res;
}

std::vector<ActivityRes> DataUtil::ParseActivityResList(const Text& str, char split1, char split2) {
    std::vector<ActivityRes> list;
    if (str.IsEmpty()) return list;
    for (const Text& part : Split(str, split1)) list.push_back(ParseActivityRes(part, split2));
    // Resources are judged by their ID alone, so one whose amount could not be read stays in the
    // list.
    std::erase_if(list, [](const ActivityRes& res) { return res.ID.IsEmpty(); });
    return list;
}

int DataUtil::ExtractChestId(std::string_view cfgStr) {
    // The search for digits begins at "BX", so those before it don't count: "reward_3_BX_07" gives
    // 7. Without "BX" the search starts past the end and finds nothing, which gives 0.
    const size_t start = cfgStr.find_first_of("0123456789", cfgStr.find("BX"));
    int id = 0;
    // Reading stops at the first character that is no digit. A number too big for int leaves id at
    // 0.
    if (start != cfgStr.npos) std::from_chars(cfgStr.data() + start, cfgStr.data() + cfgStr.size(), id);
    return id;
}

Text DataUtil::ToString(const Shared* instance) {
    // A null pointer and an object without class information both end in a null text.
    const ClassInfo* type = instance ? ClassInfo::Of(*instance) : nullptr;
    return type ? Text(type->SimpleName()) : nullptr;
}

Callable<void()> DataUtil::WrapLambdaAction(Callable<void()> action) { return action; }
GetChestContentCallback DataUtil::WrapLambdaGetChestContentCallback(GetChestContentCallback callback) {
    return callback;
}
