/*
 * Tests how values from JSON tables, servers and scripts become typed values, and what happens to
 * those that do not fit. The helpers differ on purpose of use: the TryGet functions mostly return
 * a fallback, ReadType throws on many misfits, and ConvertToBaseType logs and hands the JSON back.
 * The fixture gathers log notes, so a test can demand silence as well as an exact message. Most
 * table tests share the constant row.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/script/LuaEnvironment.h"
#include "game/boot/Utils.h"
#include "game/common/CastHelper.h"
#include "game/common/ConvertHelper.h"
#include "game/common/DataUtil.h"
#include "game/common/Extensions.h"
#include "game/config/ConfigDataHelper.h"
#include "game/ui/binding/Collection.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/common/ValueModels.h"
#include "tests/game/ui/BindingModels.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
using ZQ::CastHelper;
using ZQ::Utils;

namespace {

struct ValuesTest : testing::Test {
    Engine engine;
    std::vector<std::string> logged;
    // Writes into logged, so it is declared after it and ends before it.
    const LogNotes listener{logged, LogNotes::Everything};
};

// The values sit at the borders between types: 5000000000 is too large for an int, 2.0 is whole
// though written as a fraction, and "exact" has more digits than a float can hold.
const Json row =
    *Json::Parse(R"json({"seven": 7, "half": 7.5, "two": 2.0, "text": "12", "yes": true, "none": null,
    "large": 5000000000, "exact": 0.12345678901234567, "place": "(1,2,3)", "short": "1,2", "price": "GOLD",
    "inner": {"a": 1}, "list": [1, 2]})json");

template <class T>
T Read(const Json& value) {
    return Utils::ReadType(value, TypeOf<T>()).template As<T>();
}

}  // namespace

TEST_F(ValuesTest, TablesGiveNumbersOnlyWhereTheyAreOfTheKind) {
    // -1 is the fallback. Whole numbers and texts of digits are taken, but 7.5 is not rounded,
    // true does not count as 1, and 5000000000 is not cut down to an int.
    const std::pair<const char*, int> cases[] = {{"seven", 7}, {"half", -1}, {"two", 2},    {"text", 12},
                                                 {"yes", -1},  {"none", -1}, {"large", -1}, {"missing", -1}};
    for (const auto& [key, expected] : cases) EXPECT_EQ(DataUtil::TryGetInt(row, key, -1), expected) << key;
    EXPECT_EQ(DataUtil::TryGetLong(row, "large", 0), 5000000000);
    EXPECT_EQ(DataUtil::TryGetFloat(row, "half", 0), 7.5f);
    EXPECT_EQ(DataUtil::TryGetDouble(row, "exact", 0), 0.12345678901234567);
    EXPECT_EQ(DataUtil::TryGetDouble(row, "seven", 0), 7);
    EXPECT_EQ(DataUtil::TryGetString(row, "seven", "x"), "7");
    EXPECT_EQ(DataUtil::TryGetString(row, "none", "x"), "x");
    EXPECT_EQ(DataUtil::TryGetCostType(row, "price", CostType::none), CostType::gold);
    // A text that names no cost type throws; the fallback does not cover it.
    EXPECT_THROW(DataUtil::TryGetCostType(row, "place", CostType::none), Error);
    EXPECT_EQ(DataUtil::TryGetInt(DataUtil::TryGetDictionary(row, "inner"), "a", 0), 1);
    EXPECT_TRUE(DataUtil::TryGetDictionary(row, "list").IsNull());
    EXPECT_EQ(DataUtil::TryGetList(row, "list").Size(), 2u);
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(ValuesTest, VectorsInTables) {
    EXPECT_EQ(DataUtil::TryGetVector3(row, "place", Vector3::One), Vector3(1, 2, 3));
    // Takes the first two of the three numbers and leaves z at 0.
    EXPECT_EQ(DataUtil::TryGetVector2(row, "place", {}), Vector3(1, 2, 0));
    EXPECT_EQ(DataUtil::TryGetVector2(row, "missing", {4, 5}), Vector3(4, 5, 0));
    // A text with too few numbers gives zero and a note, not the fallback, which is (1,1,1) here.
    EXPECT_EQ(DataUtil::TryGetVector3(row, "short", Vector3::One), Vector3::Zero);
    EXPECT_THAT(logged, ElementsAre("ParseVector3 error :1,2"));
    const OrderedMap<Text, Boxed> values{{"tint", Color::Black}, {"other", 1}};
    EXPECT_EQ(DataUtil::TryGetColor(values, "tint", Color::White), Color::Black);
    // The box holds an int, so the fallback is returned and a second note is logged.
    EXPECT_EQ(DataUtil::TryGetColor(values, "other", Color::White), Color::White);
    EXPECT_EQ(logged.size(), 2u);
}

TEST_F(ValuesTest, AListOfCostsLosesOnlyItsMistakes) {
    // "bad" is noted and dropped, and the entries after it are still read. A type may be given by
    // its number, as 2 for diamond, and "none:0" stays in the list as an empty cost.
    EXPECT_THAT(DataUtil::ParseCostList("gold:100,bad,2:5,none:0", ',', ':'),
                ElementsAre(Cost{CostType::gold, 100}, Cost{CostType::diamond, 5}, Cost{}));
    EXPECT_THAT(logged, ElementsAre(StartsWith("数据:bad 格式错误,需要处理.")));
    EXPECT_THAT(DataUtil::ParseCostList("", ',', ':'), IsEmpty());
    // A missing or unreadable amount, an unknown name, an undefined number and an empty text all
    // give Cost::None.
    for (const char* text : {"gold", "gold:x", "silver:1", "99:1", ""})
        EXPECT_EQ(DataUtil::ParseCost(text, ':'), Cost::None) << text;
    // An entry without an amount counts 0, but one without a name is left out.
    EXPECT_THAT(DataUtil::ParseActivityResList("A1:2,B2,:4", ',', ':'),
                ElementsAre(ActivityRes{"A1", 2}, ActivityRes{"B2", 0}));
}

TEST_F(ValuesTest, OtherListsWithMistakesAreErrors) {
    EXPECT_THAT(DataUtil::ParseIntList("1& 2 &-3", '&'), ElementsAre(1, 2, -3));
    EXPECT_THAT(DataUtil::ParseCostTypeList("gold,a1", ','), ElementsAre(CostType::gold, CostType::A1));
    EXPECT_THAT(DataUtil::ParseStringList("a,,b", ','), ElementsAre("a", "", "b"));
    // An empty text is no empty list of ints but an error, whereas ParseFloat reads an empty text
    // as 0.
    EXPECT_THROW(DataUtil::ParseIntList("", ','), Error);
    EXPECT_THROW(DataUtil::ParseFloatList("1,x", ','), Error);
    EXPECT_EQ(DataUtil::ParseFloat("12.5%"), 0.125f);
    EXPECT_EQ(DataUtil::ParseFloat(""), 0);
    // The id is the run of digits after "BX", with an underscore allowed between: "BX_07_3" gives
    // 7. Without "BX", without digits or with a number too large for an int, the id is 0.
    const std::pair<const char*, int> chests[] = {
        {"BX12", 12}, {"reward_BX_07_3", 7}, {"BX", 0}, {"5", 0}, {"BX99999999999", 0}};
    for (const auto& [text, id] : chests) EXPECT_EQ(DataUtil::ExtractChestId(text), id) << text;
}

TEST_F(ValuesTest, TablesAreFilesOfTheConfigBundle) {
    AddTemplateReaders();
    // A file of the same name in another bundle must not be picked up.
    Bundle::Load("other", BundleFormat::Write({{"prices", "json", "wrong"}}));
    Bundle::Load("encrypted/configfile", BundleFormat::Write({{"prices", "json", "{}"}}));
    EXPECT_EQ(ConfigDataHelper::ReadFileContent("prices"), "{}");
    EXPECT_TRUE(ConfigDataHelper::ReadFileContent("missing").IsNone());
}

TEST_F(ValuesTest, ScriptsWrapTheCallbacksOfDialogs) {
    const auto lua = Make<LuaEnvironment>();
    lua->Expose([](const ClassInfo&) { return true; });
    // The script's wrapper calls the action twice, so one call from C++ counts 2.
    lua->Run(
        "hotfix(DataUtil, 'WrapLambdaAction', function(action) return function() action() action() end end)");
    // Keeps the first item of the C++ callback, at index 1 as Lua counts, and adds its own. The
    // nil name arrives in C++ as a null text.
    lua->Run(R"(hotfix(DataUtil, 'WrapLambdaGetChestContentCallback', function(callback)
        return function() return {callback()[1], RewardContentItem('JB', nil, 5)} end
    end))");
    int calls = 0;
    DataUtil::WrapLambdaAction([&] { ++calls; })();
    EXPECT_EQ(calls, 2);
    const GetChestContentCallback content = [] { return std::vector<RewardContentItem>{{"LT", "Kite", 1}}; };
    EXPECT_THAT(DataUtil::WrapLambdaGetChestContentCallback(content)(),
                ElementsAre(RewardContentItem{"LT", "Kite", 1}, RewardContentItem{"JB", nullptr, 5}));
    lua->Unload();
    EXPECT_EQ(lua->Run("return ZQ.Utils.ToStringArray({1, 0})[2]")[0].As<Text>(), "off");
}

TEST_F(ValuesTest, ReadsValuesAsTheWantedType) {
    // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    EXPECT_EQ(Read<int>(2.5), 2);
    EXPECT_EQ(Read<int>(3.5), 4);
    EXPECT_EQ(Read<int>("7"), 7);
    EXPECT_EQ(Read<uint8_t>(200), 200);
    EXPECT_EQ(Read<float>(true), 1);
    EXPECT_TRUE(Read<bool>(" TRUE "));
    EXPECT_EQ(Read<Text>(5), "5");
    EXPECT_EQ(Read<CostType>("A1"), CostType::A1);
    EXPECT_EQ(Read<Vector3>("1\t2\t3"), Vector3(1, 2, 3));
    // Vectors are separated by tabs here, and too few numbers give zero.
    EXPECT_EQ(Read<Vector3>("1\t2"), Vector3::Zero);
    EXPECT_EQ(Read<Quaternion>("1\t2\t3").w, 1);
    EXPECT_THAT(Read<std::vector<int>>(row["list"]), ElementsAre(1, 2));
    using Nested = OrderedMap<Text, OrderedMap<Text, std::vector<Text>>>;
    // Conversion reaches through nested maps and lists: the number 1 becomes the text "1", and
    // null an absent text.
    EXPECT_THAT(Read<Nested>(*Json::Parse(R"({"a": {"b": [1, null]}})"))["a"]["b"], ElementsAre("1", Text()));
    EXPECT_TRUE(Utils::ReadType(nullptr, TypeOf<int>()).IsNone());
    // An object where a list is wanted gives an empty box, while the misfits for int below throw.
    EXPECT_TRUE(Utils::ReadType(row["inner"], TypeOf<std::vector<int>>()).IsNone());
    for (const Json& misfit : {Json("x"), Json(5000000000), Json(1e300), row["list"]})
        EXPECT_THROW(Read<int>(misfit), Error) << misfit.Write();
    // Names of cost types must match in case, though " TRUE " was accepted as a bool.
    EXPECT_THROW(Read<CostType>("gOLD"), Error);
}

TEST_F(ValuesTest, AnObjectTravelsAsTextAndIsFilledFromIt) {
    const auto gun = Make<GunRecord>(), copy = Make<GunRecord>();
    gun->level = 3;
    gun->heat = 0.1f;
    gun->name = "Lance";
    gun->mount = {1, 2, 3};
    gun->turn = {0, 1, 0, 0};
    gun->price = CostType::T1;
    gun->hits = {4, 5};
    gun->bonus["speed"] = 1.5f;
    const Text text = Utils::NetToString(gun);
    const Json json = *Json::Parse(text);
    EXPECT_EQ(json["level"], Json(3));
    EXPECT_EQ(json["mount"], Json("1\t2\t3"));
    EXPECT_FALSE(json.Contains("_secret"));
    Utils::NetStringConstruct(copy, text);
    // Comparing the two texts covers every member that is written, without naming them one by one.
    EXPECT_EQ(Utils::NetToString(copy), text);

    // Unknown and private names are passed over, null clears the name, and members that the text
    // does not mention, such as heat, keep their values.
    Utils::NetStringConstruct(copy, R"({"level": 9, "unknown": 1, "_secret": 2, "name": null})");
    EXPECT_EQ(copy->level, 9);
    EXPECT_TRUE(copy->name.IsNone());
    EXPECT_EQ(copy->heat, gun->heat);
    EXPECT_EQ(copy->Secret(), 1);
    EXPECT_THROW(Utils::NetStringConstruct(copy, "[1]"), Error);

    copy->isOwned = true;
    const Ref<Shared> sum = Utils::Merge(gun, copy);
    // Numbers are added, 3 + 9 = 12, and a bool is true when one side is.
    EXPECT_EQ(static_cast<GunRecord&>(*sum).level, 12);
    EXPECT_TRUE(static_cast<GunRecord&>(*sum).isOwned);
    // With nothing on the left, the right object itself is returned, not a copy.
    EXPECT_EQ(Utils::Merge(nullptr, gun), gun.Get());
    EXPECT_THROW(Utils::Merge(Make<LeaderModel>(), gun), Error);
}

TEST_F(ValuesTest, TextsOfScripts) {
    // Codes need five digits, so "&#65;" is refused below. 55357 and 56832 are the two halves of a
    // surrogate pair and join into one character.
    EXPECT_EQ(Utils::GetAsciiString("&#00065;b&#55357;&#56832;"), "Ab😀");
    EXPECT_THROW(Utils::GetAsciiString("&#65;"), Error);
    // The number is how many pieces to make. Their length is rounded up: 7 characters in 3 pieces
    // gives 3, 3 and 1; 4 characters give 2, 2 and an empty one. Characters are counted, not
    // bytes.
    EXPECT_THAT(Utils::SplitLongParams("1234567", 3), ElementsAre("123", "456", "7"));
    EXPECT_THAT(Utils::SplitLongParams("1234", 3), ElementsAre("12", "34", ""));
    EXPECT_THAT(Utils::SplitLongParams("飞机大战", 2), ElementsAre("飞机", "大战"));
    // 12.5 percent is 0.125, cut to two decimals. Without the percent sign the result is 0.
    EXPECT_EQ(Utils::PercentStrToFloat("12.5 %", 2), 0.12f);
    EXPECT_EQ(Utils::PercentStrToFloat("12.5", 2), 0);
    EXPECT_EQ(Utils::Vector3ToString2({1.5f, 0, -2}), "(1.5000, 0.0000, -2.0000)");
    EXPECT_EQ(Utils::StringToColor("(1,0.5,0,1)"), Color(1, 0.5f, 0));
    EXPECT_THROW(Utils::StringToColor("(1,0.5,0)"), Error);
    EXPECT_TRUE(Utils::IsPhoneNumber("13812345678"));
    EXPECT_THAT(Utils::GetRandomString(16).Str(), testing::MatchesRegex("[0-9A-Z]{16}"));
    EXPECT_EQ(CastHelper::Float2Int(-2.7f), -2);
    // A value beyond the range of int is held at its limit.
    EXPECT_EQ(CastHelper::Double2Int(1e20), std::numeric_limits<int>::max());
    EXPECT_EQ(ConvertHelper::ByteArrayToBinString("\x05\xff"), "0000010111111111");
    // The last three digits do not fill a byte and are dropped.
    EXPECT_EQ(ConvertHelper::BinStringByteArray("0000010111111111000"), "\x05\xff");
}

TEST_F(ValuesTest, ConvertsWhatServersSend) {
    const auto convert = []<class T>(const Json& value, T expected) {
        EXPECT_EQ(Extensions::ConvertToBaseType(value, TypeOf<T>()), Boxed(expected)) << value.Write();
    };
    convert(2.5, 2);
    convert("7", int16_t(7));
    // A part that is no number becomes 0. Brackets count only as a pair, so without the closing
    // one the first part is unreadable and gives 0 as well.
    convert("(1,x,3)", Vector3(1, 0, 3));
    convert("(1,2,3", Vector3(0, 2, 3));
    convert("1,2", Vector3());
    convert("A1", CostType::A1);
    // The smaller number becomes Min, whatever the order in the text.
    EXPECT_EQ(Extensions::ConvertToBaseType("5,2", TypeOf<Threshold>()).As<Threshold>().Min, 2);
    EXPECT_TRUE(Extensions::ConvertToBaseType(nullptr, TypeOf<int>()).IsNone());
    EXPECT_THAT(logged, IsEmpty());
    EXPECT_EQ(Extensions::ConvertToBaseType("x", TypeOf<int>()).As<Json>(), Json("x"));
    EXPECT_EQ(Extensions::ConvertToBaseType("x", TypeOf<DateTime>()).As<Json>(), Json("x"));
    EXPECT_THAT(logged, ElementsAre("a text cannot be read as int", "DateTime not support "));
    // 7.5 is rounded to 8. Null gives 0, but a number too large for an int gives the fallback, 1.
    EXPECT_EQ(Extensions::GetNumber(row, "half", 1), 8);
    EXPECT_EQ(Extensions::GetNumber(row, "none", 1), 0);
    EXPECT_EQ(Extensions::GetNumber(row, "large", 1), 1);
}

TEST_F(ValuesTest, SmallHelpersOfCollectionsAndTexts) {
    OrderedMap<Text, int> target{{"a", 1}};
    Extensions::Merge(target, {{"a", 2}, {"b", 3}}, false);
    // With false the value already present stays, and the clash is logged; new keys are added all
    // the same.
    EXPECT_EQ(target["a"], 1);
    EXPECT_EQ(target["b"], 3);
    EXPECT_THAT(logged, ElementsAre("duplicate key : a"));
    UIBinding::Collection<PilotRow> rows;
    // Asking an empty collection for index 5 adds one row, not six, and that row is then found at
    // index 0.
    UIBinding::UIBindingHelper::GetItem(5, rows);
    EXPECT_EQ(UIBinding::UIBindingHelper::GetItem(0, rows), rows.GetItem(0));
    EXPECT_EQ(rows.ItemsCount(), 1);
    // The text ends with a full-width space, which counts as white space too.
    EXPECT_TRUE(Extensions::IsNullOrWhiteSpace(" \n　"));
    EXPECT_FALSE(Extensions::IsNullOrWhiteSpace(" 飞 "));
    // 300 does not fit a byte, and the whole colour becomes zero; ToColor answers a missing part
    // with white.
    EXPECT_EQ(Extensions::ToColor32("300,0,0,0"), (Color32{0, 0, 0, 0}));
    EXPECT_EQ(Extensions::ToColor("1,2,3"), Color::White);
}
