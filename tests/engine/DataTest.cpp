/*
 * Checks the conversions between text and values: numbers, formats, JSON, XML, dates, UTF-8 and
 * regular expressions, along with the map that keeps its order. Most tests are tables of inputs
 * with exact results. The rest feed broken, huge or deeply nested input, which has to end in none
 * or an Error, depending on the function.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "engine/Engine.h"
#include "engine/core/Error.h"
#include "engine/core/OrderedMap.h"
#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/data/NumberSigns.h"
#include "engine/data/Numbers.h"
#include "engine/data/Regex.h"
#include "engine/data/Texts.h"
#include "engine/data/Utf.h"
#include "engine/data/Xml.h"
#include "tests/engine/TableFixture.h"

using namespace engine;
using testing::ElementsAre;

TEST(Numbers, AreWrittenWithoutIdleDigits) {
    // Doubles lose the noise of their last binary digits. Floats are written with seven digits, so
    // 12345678 becomes 1.234568E+07.
    EXPECT_EQ(WriteNumber(0.1 + 0.2), "0.3");
    EXPECT_EQ(WriteNumber(1e20), "1E+20");
    EXPECT_EQ(WriteNumber(-0.00001234), "-1.234E-05");
    EXPECT_EQ(WriteNumber(1.0f / 3), "0.3333333");
    EXPECT_EQ(WriteNumber(12345678.0f), "1.234568E+07");
    EXPECT_EQ(WriteNumber(1500.0), "1500");
    EXPECT_EQ(WriteNumber(0.0), "0");
    EXPECT_EQ(ReadNumber<int>(" +7 "), 7);
    // Blanks around a number and one plus are accepted; a comma, two signs, a sign standing apart
    // or a letter behind it make the whole text no number.
    for (const char* bad : {"", "1,5", "+-5", "- 5", "5x"})
        EXPECT_EQ(ReadNumber<float>(bad), std::nullopt) << bad;
}

TEST(Format, KnowsTheStylesOfTheTables) {
    // Halves round away from zero: 2.25 gives 2.3 and 12.5% gives 13%, while -0.4 becomes 0
    // without a minus. Widths count characters and not bytes, so "é中" gets two blanks to fill
    // four. An enum value without a name is written as its number.
    const struct {
        Text result;
        const char* expected;
    } cases[] = {
        {Format("{1} of {0}", 5, "three"), "three of 5"},
        {Format("{0:D2}:{1:D2}", 7, 12), "07:12"},
        {Format("{0:F1} {0:F0}", 2.25), "2.3 2"},
        {Format("{0:F0} {1:F0}", 0.5, -0.4), "1 0"},
        {Format("{0:N0}", 1234567), "1,234,567"},
        {Format("{0:P0} {0:0%}", 0.125), "13% 13%"},
        {Format("{0:0.#} {1:0.#} {0:00}", 3.0f, 3.14f), "3 3.1 03"},
        {Format("{0:0.##}", 0.999f), "1"},
        {Format("[{0,4}|{0,-4}]", "ab"), "[  ab|ab  ]"},
        {Format("[{0,4}]", "é中"), "[  é中]"},
        {Format("{{{0}}}", true), "{True}"},
        {Format("{0} {1}", Medal::Gold, static_cast<Medal>(9)), "Gold 9"},
        {Format("{0:F1} {1:P0}", INFINITY, std::nan("")), "Infinity NaN"},
        {Format("{0:yyyy-MM-dd}", DateTime(2026, 3, 9)), "2026-03-09"},
    };
    for (const auto& [result, expected] : cases) EXPECT_EQ(result, expected);
    // An index without an argument, a loose brace, an unknown style and an absurd width all throw.
    for (const char* bad : {"{1}", "{", "}", "{x}", "{0:Q}", "{0,99999999}"})
        EXPECT_THROW(Format(bad, 1), Error) << bad;
}

TEST(Format, FollowsTheLanguageWhereAStyleIsForPeople) {
    const Engine engine;  // forgets the signs at its end
    SetNumberSigns({",", ".", "\u00a0%"});
    // N and the picture styles take the signs of the language.
    EXPECT_EQ(Format("{0:N1} {1:0.#%} {2:0.#}", 12500.5, 0.125, 1.5), "12.500,5 12,5\u00a0% 1,5");
    // A bare {0} and F1 keep the point, and an argument that is text stays as it is even under a
    // number style.
    EXPECT_EQ(Format("{0} {0:F1} {1:0.#}", 1.5, "1.5"), "1.5 1.5 1.5");
}

TEST(Json, KeepsOrderAndDoubleMembers) {
    const auto json =
        Json::Parse(R"( {"b": 1, "a": [1.5, true, null, "x\n\u00e9\ud83d\ude00"], "b": 2, "c": {}} )");
    ASSERT_TRUE(json);
    // Of two members with one name the last is found, though Write returns both in their places.
    EXPECT_EQ(*(*json)["b"].As<int64_t>(), 2);
    EXPECT_EQ((*json)["a"][3], "x\né😀");
    // A missing member reads as null, and so does whatever is asked of it, so a chain needs no
    // checks between.
    EXPECT_TRUE((*json)["none"]["deeper"][4].IsNull());
    EXPECT_EQ(json->Write(), R"({"b":1,"a":[1.5,true,null,"x\né😀"],"b":2,"c":{}})");
    EXPECT_EQ(*Json::Parse(json->Write(true)), *json);
    EXPECT_TRUE(Json::Parse("1e3")->Is<double>());
    EXPECT_EQ(Json::Parse(Json(2.0).Write()), Json(2.0));
}

TEST(Json, SaysValuesAsPlainText) {
    // A whole double loses its fraction, false is written with a capital, and null gives an absent
    // text instead of a word.
    const auto json = *Json::Parse(R"([7, 2.0, false, "x", null])");
    const char* expected[] = {"7", "2", "False", "x"};
    for (size_t i = 0; i < 4; ++i) EXPECT_EQ(json[i].ToText(), expected[i]);
    EXPECT_TRUE(json[4].ToText().IsNone());
}

TEST(Json, HalfCharactersBecomeMarks) {
    // Each half without its partner becomes one mark. The A after the second lone half must not be
    // swallowed with it.
    EXPECT_EQ(*Json::Parse(R"("\ud83dx\ud83d\u0041\ude00")"), "\uFFFDx\uFFFDA\uFFFD");
}

TEST(Utf, BytesThatAreNoCharacterBecomeMarks) {
    // A long form of '<', half a pair, more than there are, and a character that ends too early.
    for (std::string_view bad : {"\xc0\xbc", "\xed\xa0\xbd", "\xf7\xbf\xbf\xbf", "\xe4\xb8"}) {
        // TakeUtf8 moves the view past what it read. Each bad sequence is used up whole and gives
        // one mark, not one for each byte.
        EXPECT_EQ(TakeUtf8(bad), U'\uFFFD');
        EXPECT_EQ(bad, "");
    }
}

TEST(Json, BadTextIsNoneAndNamesThePlace) {
    Text fault;
    EXPECT_FALSE(Json::Parse("{\n  \"a\": ]", &fault));
    // Both count from 1: the bracket is the eighth character of the second line.
    EXPECT_EQ(fault, "line 2, column 8: a value is missing");
    for (const char* bad : {"", "{", "[1,]", "\"a", "tru", "1 2", "\"\\u12\"", "{1:2}"})
        EXPECT_FALSE(Json::Parse(bad)) << bad;
    // Nesting this deep must come back as none instead of using up the stack.
    EXPECT_FALSE(Json::Parse(std::string(100000, '[')));
}

TEST(DateTime, CountsAndParses) {
    EXPECT_EQ(DateTime::Parse("2026-02-28 23:59:30")->AddSeconds(30), DateTime(2026, 3, 1));
    // With slashes the month stands first, which is why 22/12/2026 fails below.
    EXPECT_EQ(DateTime::Parse("12/22/2026"), DateTime(2026, 12, 22));
    for (const char* bad : {"", "2026-02-30", "2026-13-01", "22/12/2026", "2026-1", "2026-01-01 25:00",
                            "2026-01-01 10:-3", "0001-01-01 -5:30", "yesterday"})
        EXPECT_FALSE(DateTime::Parse(bad)) << bad;
    EXPECT_EQ(DateTime(2026, 12, 22).DayOfWeek(), DayOfWeek::Tuesday);
    // February 2026 has no 31st, so the day is cut to the last of the month.
    EXPECT_EQ(DateTime(2026, 1, 31).AddMonths(1), DateTime(2026, 2, 28));
    // The argument counts milliseconds: 86,400,000 of them are one day.
    EXPECT_EQ(DateTime::FromUnix(86'400'000).ToText(), "1970-01-02 00:00:00");
    EXPECT_EQ((DateTime(2026, 1, 2) - DateTime(2026, 1, 1, 12)).TotalHours(), 12);
    EXPECT_THROW(DateTime(10000, 1, 1), Error);
    // DateTime() is the earliest value, so even the smallest step back throws.
    EXPECT_THROW(DateTime() - TimeSpan(1), Error);
    EXPECT_THROW(DateTime::FromUnix(std::numeric_limits<int64_t>::max()), Error);
    // This many days fit no integer, so the range must be checked before converting.
    EXPECT_THROW(DateTime().AddDays(1e300), Error);
}

TEST(Texts, SplitCutAndMatch) {
    EXPECT_THAT(Split("a,,b", ','), ElementsAre("a", "", "b"));
    EXPECT_EQ(Replace("aXbX", "X", "--"), "a--b--");
    EXPECT_EQ(Utf16Length("aé中😀"), 5u);
    // The emoji takes two UTF-16 units, and a cut after 2 would halve it, so it is left out whole.
    EXPECT_EQ(CutUtf16("a😀b", 2), std::string_view("a"));
    EXPECT_EQ(ToUpper("élan Привет"), "ÉLAN ПРИВЕТ");
}

TEST(Regex, FindsAndReplacesAnywhere) {
    EXPECT_THAT(Regex("[0-9]+").FindAll("1 22 x"), ElementsAre("1", "22"));
    // The pattern also matches nothing: before a, again right after the x it replaced, and at the
    // end.
    EXPECT_EQ(Regex("x*").Replace("axb", "-"), "-a--b-");
    // The emoji counts as two surrogates here, hence two stars for one character.
    EXPECT_EQ(Regex("\\p{Cs}").Replace("a😀é", "*"), "a**é");
    EXPECT_FALSE(Regex("^b$").IsFoundIn("a\nb\nc"));
    EXPECT_TRUE(Regex("^b$", Regex::OfLines).IsFoundIn("a\nb\nc"));
    EXPECT_THROW(Regex("("), Error);
}

TEST(Regex, BearsLongMatches) {
    // The pattern repeats a group for each character, so 200,000 of them would exhaust a matcher
    // that recurses on every round.
    const std::string comment = "/*" + std::string(200'000, 'x') + "*/";
    EXPECT_EQ(Regex(R"(^\s*/\*(\s|\S)*?\*/\s*$)", Regex::OfLines).Replace("a\n" + comment, ""), "a\n");
}

TEST(OrderedMap, KeepsOrderAndFindsKeysWhateverItsSize) {
    for (const int size : {10, 100}) {
        OrderedMap<Text, int> map;
        for (int i = size; i > 0; --i) map[std::to_string(i)] = i;
        EXPECT_TRUE(map.erase("5"));
        EXPECT_FALSE(map.erase("5"));
        // A key that was erased and set again goes to the end, not to its old place.
        map["5"] = 55;
        EXPECT_EQ(map.begin()->second, size);
        EXPECT_EQ(std::prev(map.end())->second, 55);
        for (const auto& [key, value] : map) EXPECT_EQ(map.find(key.Str())->second, value);
        EXPECT_FALSE(map.contains("0"));
    }
}

TEST(Xml, ReadsElementsInOrder) {
    const auto xml = Xml::Parse("<table><row id='1'>one <b>bold</b></row><row id='2'/></table>");
    ASSERT_TRUE(xml);
    EXPECT_EQ(xml->children[0].text, "one bold");
    EXPECT_EQ(xml->children[1].Attribute("id"), "2");
    EXPECT_TRUE(xml->children[1].Attribute("none").IsNone());
    EXPECT_FALSE(Xml::Parse("<a><b></a>"));
    // This text is well formed; it is refused only for its depth.
    std::string deep;
    for (int i = 0; i < 50000; ++i) deep += "<a>";
    for (int i = 0; i < 50000; ++i) deep += "</a>";
    EXPECT_FALSE(Xml::Parse(deep));
}
