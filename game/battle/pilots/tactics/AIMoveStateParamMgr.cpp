/*
 * Loads three tables and draws the manoeuvre that a pilot flies next. GetParamWithout joins two of
 * them: it filters the rows by height, distance, area and ignore list, and draws among the rest by
 * the weights of the pilot's level. The third table holds factors by level, with defaults for
 * levels it lacks. The pointers handed out lead into the list of rows, so they last only until the
 * next load.
 */
#include "game/battle/pilots/tactics/AIMoveStateParamMgr.h"

#include <limits>

#include "engine/core/FindOr.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "game/common/DataUtil.h"

using namespace engine;

namespace {

// The distance check squares this to infinity, which still works as no bound.
constexpr float greatest = std::numeric_limits<float>::max();

/// Reads a number. "max" and "min" mean that there is no bound, which is the default.
float ParseFloat(const Text& text, float defaultValue) {
    if (ToLower(text) == "max") return greatest;
    if (ToLower(text) == "min") return -greatest;
    return ReadNumber<float>(text).value_or(defaultValue);
}

AIMoveStateParam ReadParam(const ConfigRow& row) {
    const auto number = [&row](const char* column, float defaultValue) {
        return ParseFloat(row.Read<Text>(column, "0"), defaultValue);
    };
    const auto whole = [&row](const char* column) { return row.Read<int>(column, 0); };
    AIMoveStateParam param;
    param.msType = row.NameAs<AIMoveStateType>();
    param.minHeight = number("minHeight", -greatest);
    param.maxHeight = number("maxHeight", greatest);
    param.minDis = number("minDis", -greatest);
    param.maxDis = number("maxDis", greatest);
    param.area = row.Read<std::vector<int>>("area", {});
    param.speedScale = number("speedScale", 1);
    param.agilityScale = number("agilityScale", 1);
    param.sustains = row.Read<std::vector<float>>("sustain", {});
    // These numbers are cast unchecked, so the table has to use the enumerators' values: 1 to 3
    // for the distance, -1 to 1 for the trend.
    param.disFlag = static_cast<AIMoveStateParam::Distance>(whole("disFlag"));
    param.trend = static_cast<AIMoveStateParam::Trend>(whole("trend"));
    param.rotFlag = whole("rotFlag") == 1;
    param.relFlag = whole("relFlag") == 1;
    param.rotAtFwd = row.Read<Vector3>("rotAtFwd", {});
    param.rotAtBak = row.Read<Vector3>("rotAtBak", {});
    FromText(TypeOf<AIMoveStateType>(), &param.symStateType, row.Read<Text>("symState", ""));
    param.keepTrend = whole("keepTrend") == 1;
    param.dirFlag = whole("dirFlag");
    return param;
}

}  // namespace

void AIMoveStateParamMgr::LoadConfig() {
    LoadMoveStateParam();
    LoadMoveStateWeight();
    LoadAiEtcParam();
}

void AIMoveStateParamMgr::LoadMoveStateParam() {
    // Filled aside and moved in at the end, so the old list stays whole until all rows are read.
    std::vector<AIMoveStateParam> params;
    ConfigTable("aiMoveStateParam").ForEachRow([&](const ConfigRow& row) {
        params.push_back(ReadParam(row));
    });
    _moveParamList = std::move(params);
}

/// Reads a table such as {"far_top": "10_10_20"}
void AIMoveStateParamMgr::LoadMoveStateWeight() {
    std::map<AIMoveStateType, std::vector<float>> weights;
    ConfigTable("aiMoveStateWeight").ForEachRow([&](const ConfigRow& row) {
        // The position is the level: in 10_10_20, level 3 has the weight 20.
        weights[row.NameAs<AIMoveStateType>()] = DataUtil::ParseFloatList(row.Value().ToText(), '_');
    });
    _stateWeightDic = std::move(weights);
}

/// Reads a table such as {"keepDirProb": {"1": 0.4}, "sustainScale": {"1": 1.2}}
void AIMoveStateParamMgr::LoadAiEtcParam() {
    const ConfigTable table("aiEtcParam");
    const auto read = [&table](const char* part) {
        std::map<int, float> values;
        table.ForEachRow(part, [&](const ConfigRow& row) {
            values[row.Number()] = DataUtil::ParseFloat(row.Value().ToText());
        });
        return values;
    };
    _aiKeepSameDirProb = read("keepDirProb");
    _aiSustainScaleDic = read("sustainScale");
}

const AIMoveStateParam* AIMoveStateParamMgr::GetParam(AIMoveStateType type) const {
    const auto found = std::ranges::find(_moveParamList, type, &AIMoveStateParam::msType);
    return found != _moveParamList.end() ? &*found : nullptr;
}

const AIMoveStateParam* AIMoveStateParamMgr::GetParamWithout(std::span<const AIMoveStateType> ignoreList,
                                                             int grade, float sqrDis, int area,
                                                             float height) const {
    // Both passes below use this, so the sum and the draw see the same weights. What does not suit
    // weighs 0.
    const auto weightOf = [&](const AIMoveStateParam& param) {
        const bool suits = param.IsInValidHeight(height) && param.IsInValidDis(sqrDis) &&
                           param.IsInValidArea(area) &&
                           std::ranges::find(ignoreList, param.msType) == ignoreList.end();
        return suits ? GetWeightValue(param.msType, grade) : 0;
    };
    float sum = 0;
    for (const AIMoveStateParam& param : _moveParamList) sum += weightOf(param);
    float drawn = Random::Shared().Range(0.0f, sum);
    const AIMoveStateParam* last = nullptr;
    // With weights 10, 10 and 20, a draw of 25 shrinks to 15 and then to 5, which is below 20, so
    // the third wins.
    for (const AIMoveStateParam& param : _moveParamList) {
        const float weight = weightOf(param);
        if (weight <= 0) continue;
        // Should rounding leave a rest after the last row, this is still a manoeuvre that suits.
        last = &param;
        if (drawn < weight) break;
        drawn -= weight;
    }
    if (last) return last;
    Log::Error("选择状态失败");
    // The fallback is taken without regard to the ignore list or the place.
    return GetParam(AIMoveStateType::far_rightHorizIn);
}

float AIMoveStateParamMgr::GetWeightValue(AIMoveStateType type, int grade) const {
    const auto found = _stateWeightDic.find(type);
    // A level outside the list weighs 0, so the manoeuvre is not drawn for it. Level 1 is at index
    // 0.
    const bool isKnown = found != _stateWeightDic.end() && 1 <= grade && grade <= std::ssize(found->second);
    return isKnown ? found->second[static_cast<size_t>(grade - 1)] : 0;
}

float AIMoveStateParamMgr::GetAiKeepDirProb(int aiLevel) const {
    return FindOr(_aiKeepSameDirProb, aiLevel, 0.5f);
}
// A level without an entry leaves the durations as they are.
float AIMoveStateParamMgr::GetAiSustainScale(int aiLevel) const {
    return FindOr(_aiSustainScaleDic, aiLevel, 1.0f);
}
