/*
 * Turns a search text into a list of conditions once, so that it can be tried on many rooms
 * without being read again. The constructor checks the form while it reads and notes the result in
 * _isSound. Suits looks at that flag first and then demands that all conditions hold.
 */
#include "localserver/battle/rooms/RoomFilter.h"

#include <algorithm>
#include <map>

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"

using namespace engine;

namespace {

// Properties may come as int, byte or float and are compared as float, which is exact for whole
// numbers up to 16777216. Other types give no number and so fail their condition.
std::optional<float> NumberIn(const Boxed& value) {
    if (value.Is<int>()) return static_cast<float>(value.As<int>());
    if (value.Is<uint8_t>()) return value.As<uint8_t>();
    return value.Is<float>() ? std::optional(value.As<float>()) : std::nullopt;
}

}  // namespace

RoomFilter::RoomFilter(std::string_view text) {
    static const std::map<std::string_view, Comparison> comparisons = {
        {"=", std::equal_to()}, {"!=", std::not_equal_to()}, {"<", std::less()},
        {">", std::greater()},  {"<=", std::less_equal()},   {">=", std::greater_equal()}};
    const auto words = Split(text, ' ');
    constexpr size_t WordsPerCondition = 4;  // including the "AND" after all conditions but the last
    // Three words for each condition and an "AND" between two of them give 3, 7 or 11 words, which
    // all leave 3 when divided by 4. This also guarantees that words[i + 2] exists in the loop.
    _isSound = words.size() % WordsPerCondition == 3;
    for (size_t i = 0; _isSound && i < words.size(); i += WordsPerCondition) {
        const auto compare = comparisons.find(words[i + 1].Str());
        const auto number = ReadNumber<float>(words[i + 2]);
        // The first fault ends the loop. For the second condition, i is 4 and words[3] must be
        // "AND".
        _isSound = compare != comparisons.end() && number && (i == 0 || words[i - 1] == "AND");
        if (_isSound) _conditions.push_back({words[i], compare->second, *number});
    }
}

bool RoomFilter::Suits(const RoomProperties& room) const {
    // The flag must be asked too: without it, a text that gave no conditions would match every
    // room, because all_of is true for an empty list.
    return _isSound && std::all_of(_conditions.begin(), _conditions.end(), [&](const Condition& condition) {
               const auto found = room.find(condition.key);
               const auto value = found != room.end() ? NumberIn(found->second) : std::nullopt;
               // A property that is missing or not a number fails even with "!=".
               return value && condition.compare(*value, condition.number);
           });
}
