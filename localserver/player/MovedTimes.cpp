#include "localserver/player/MovedTimes.h"

#include <algorithm>
#include <limits>

using namespace engine;

namespace {

/// Lower numbers are no times, but count days or weeks.
constexpr double FirstTime = 1e9;
/// The end of what lasts for ever, such as a fund that is paid for.
constexpr double Never = std::numeric_limits<int>::max();

/// What was prolonged since stays longer by that, and what the correction had emptied gives way.
Json PutValueBack(const Json& value, const Json& former, const Json& corrected) {
    if (value == corrected || corrected == "") return former;
    const auto now = value.Number(), before = former.Number(), moved = corrected.Number();
    if (!now || !before || !moved || *now == Never) return value;
    return *moved > FirstTime ? *now + *before - *moved : std::max(*now, *before);
}

}  // namespace

/// An object has what has changed in an object; a list has two values, the former and the corrected one.
Json MovedTimes::Between(const Json& former, const Json& corrected) {
    if (!former.Is<Json::Object>() || !corrected.Is<Json::Object>()) return Json::List{former, corrected};
    Json moved = Json::Object();
    for (const auto& [name, value] : corrected.Members())
        if (former.Contains(name) && former[name] != value) moved.Set(name, Between(former[name], value));
    return moved;
}

Json MovedTimes::PutBack(Json values, const Json& moved) {
    if (moved.Is<Json::List>()) return PutValueBack(values, moved[0], moved[1]);
    for (const auto& [name, change] : moved.Members())
        if (values.Contains(name)) values.Set(name, PutBack(values[name], change));
    return values;
}
