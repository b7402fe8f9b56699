/*
 * Checks that classes can be found and used by name, that boxed values keep their types, and that
 * values survive a way through text. The fixture looks up one class and puts an instance on a new
 * object. Calls then go through the class information with boxed arguments, and their effects are
 * read from the instance itself. The last tests use the list of settings, which also shows in what
 * a copied object takes over.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/maths/Bounds.h"
#include "engine/reflect/Settings.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Instantiate.h"
#include "tests/engine/TableFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsSupersetOf;

namespace {

struct ReflectTest : testing::Test {
    // Plain values become boxes of their own type: 3 is boxed as an int and 3.0f as a float.
    // Nothing is converted here, so a wrong type reaches the method and is refused there.
    Boxed Call(const char* method, std::vector<Boxed> arguments = {}) {
        return type->FindMethod(method)->Invoke(StartOf(sample), std::move(arguments));
    }
    // Declared before the reference, so the engine exists when the sample is created and is
    // destroyed after the reference to it.
    Engine engine;
    const ClassInfo* type = ClassInfo::Find("Sample");
    Ref<Sample> sample = SceneObject::Create("sample")->Add<Sample>();
};

}  // namespace

TEST_F(ReflectTest, FindsMembersThroughBasesMadeFromTemplates) {
    EXPECT_EQ(type, ClassInfo::Of(*sample));
    EXPECT_TRUE(type->IsA(typeid(Component)));
    EXPECT_NE(type->FindField("_depth"), nullptr);
    EXPECT_EQ(type->FindField("_secret")->access, Access::Private);
    EXPECT_EQ(type->FindField("width")->type, &TypeOf<int>());
    // This method needs no instance, so null is accepted as its object.
    EXPECT_EQ(type->FindMethod("Frame")->Invoke(nullptr).As<Text>(), "frame");
    // An unknown name gives null. A name that fits two methods throws instead, as "Twin" does
    // below.
    EXPECT_EQ(type->FindField("none"), nullptr);
    EXPECT_EQ(type->FindProperty("Depth")->setter->name, std::string("SetDepth"));
    EXPECT_EQ(type->FindProperty("Add"), nullptr);
    EXPECT_EQ(ClassInfo::Find("SceneObject"), ClassInfo::Of(typeid(SceneObject)));
}

TEST_F(ReflectTest, KnowsBasesAndInterfaces) {
    EXPECT_TRUE(type->IsA(typeid(PageOf<SceneObject>)));
    EXPECT_TRUE(type->IsA(typeid(INamed)));
    EXPECT_TRUE(type->IsA(typeid(Shared)));
    EXPECT_FALSE(type->IsA(typeid(SceneObject)));
    // An interface can be looked up but not created.
    EXPECT_EQ(ClassInfo::Find("INamed")->create, nullptr);
    EXPECT_TRUE(ClassInfo::Of(*type->FindField("gold")->type->id)->IsA(typeid(AnyBound)));
}

TEST_F(ReflectTest, CallsMethodsWithExactTypes) {
    EXPECT_EQ(Call("Add", {2, 3}).As<int>(), 5);
    EXPECT_EQ(Call("Twice", {4}).As<int>(), 8);
    EXPECT_EQ(Call("Join", {"a", "b"}).As<Text>(), "ab");
    EXPECT_EQ(Call("Follow", {sample->Object()}).As<Ref<SceneObject>>(), sample->Object());
    // Null fits a parameter that is a reference, while for the int of "Add" below it is an error.
    EXPECT_TRUE(Call("Follow", {nullptr}).As<Ref<SceneObject>>() == nullptr);
    EXPECT_EQ(Call("Describe", {"an", 1}).As<Text>(), "an int");
    // The empty braces are an empty box, which the method can still receive.
    EXPECT_EQ(Call("Describe", {std::string_view("no"), {}}).As<Text>(), "no other");
    EXPECT_EQ(Call("Fill", {"{0} m", std::vector<FormatArgument>{5}}).As<Text>(), "5 m");
    Call("Hidden");
    EXPECT_EQ(sample->count, 100);
    EXPECT_THROW(Call("Add", {2, 3.0f}), Error);
    EXPECT_THROW(Call("Add", {2}), Error);
    EXPECT_THROW(Call("Add", {2, nullptr}), Error);
    // The sample is a component, and it is not turned into the object that holds it.
    EXPECT_THROW(Call("Follow", {sample}), Error);
    EXPECT_THROW(type->FindMethod("Twin"), Error);
}

TEST_F(ReflectTest, AMethodThatOneComponentHasTwiceStillReachesTheOthers) {
    const auto* blast = sample->Object()->Add<Blast>();
    // Looking up this name on the sample throws, as shown above. Sending must get past that and
    // reach the component added later.
    sample->Object()->Send("Twin");
    EXPECT_EQ(blast->flashes, 1);
}

TEST_F(ReflectTest, BoxesKeepTheirExactType) {
    const Boxed number = 3;
    EXPECT_TRUE(number.Is<int>());
    EXPECT_THROW(number.As<float>(), Error);
    // The box holds an int, so a question for a float gets the fallback of 2.5 and not 3.
    EXPECT_EQ(number.Or(2.5f), 2.5f);
    EXPECT_EQ(Boxed("text"), Boxed(Text("text")));
    EXPECT_EQ(Boxed(Vector3(1, 2, 3)), Boxed(Vector3(1, 2, 3)));
    // A reference may be taken out as one to a base class, but not as one to an unrelated class.
    EXPECT_EQ(Boxed(sample).As<Ref<Component>>(), sample.Get());
    EXPECT_THROW(Boxed(sample).As<Ref<SceneObject>>(), Error);
    Boxed large = std::vector<int>{1, 2, 3, 4, 5};
    const Boxed copy = large;
    // The copy has its own hold on the value: the original becomes an int, and the copy still has
    // five elements.
    large = 1;
    EXPECT_EQ(copy.As<std::vector<int>>().size(), 5u);
}

TEST(TextConversion, ReadsAndWritesValuesAsPeopleDo) {
    // The first argument gives the type and the value before reading. The text is read over it and
    // written again, so the result shows the usual form of what was understood.
    const auto convert = [](auto value, std::string_view text) {
        const bool read = FromText(TypeOf<decltype(value)>(), &value, text);
        return read ? ToText(TypeOf<decltype(value)>(), &value).Str() : "unreadable";
    };
    EXPECT_EQ(convert(0, " 12 "), "12");
    EXPECT_EQ(convert(0, "12a"), "unreadable");
    EXPECT_EQ(convert(0, "1.5"), "unreadable");
    EXPECT_EQ(convert(0.0f, "1.50"), "1.5");
    EXPECT_EQ(convert(false, "true"), "True");
    EXPECT_EQ(convert(Medal::Bronze, "Gold"), "Gold");
    // A number without a name is kept as a number, while names must match in upper and lower case.
    EXPECT_EQ(convert(Medal::Bronze, "7"), "7");
    EXPECT_EQ(convert(Medal::Bronze, "gold"), "unreadable");
    EXPECT_EQ(convert(Vector3(), "(1, 2.5,-3)"), "(1, 2.5, -3)");
    EXPECT_EQ(convert(Vector3(), "1, 2"), "unreadable");
    // Without a fourth pair of digits the colour is opaque.
    EXPECT_EQ(convert(Color32(), "#ff8000"), "(255, 128, 0, 255)");
    // Blanks around a number are dropped, but in a text they belong to the value.
    EXPECT_EQ(convert(Text(), " as it is "), " as it is ");
    EXPECT_EQ(convert(Rank::Low, "High"), "High");
    EXPECT_EQ(convert(Rank::Low, "200"), "High");
    EXPECT_EQ(convert(Rank::Low, "300"), "unreadable");
    EXPECT_EQ(convert(uint16_t(), "40000"), "40000");
    EXPECT_EQ(convert(uint8_t(), "-1"), "unreadable");
    // The 9 is replaced, not added to.
    EXPECT_EQ(convert(std::vector<int>{9}, "1, 2"), "[1, 2]");
    EXPECT_EQ(convert(std::vector<int>{9}, "[]"), "[]");
    EXPECT_EQ(convert(std::vector<Reward>(), "[(Gold, 5), (Oil, 7)]"), "[(Gold, 5), (Oil, 7)]");
    EXPECT_EQ(convert(Bounds(), "(1,2,3), (4,5,6)"), "((1, 2, 3), (4, 5, 6))");
}

TEST(TextConversion, FailedTestsShowValuesAndNotTheirBytes) {
    EXPECT_EQ(testing::PrintToString(Medal::Gold), "Gold");
    EXPECT_EQ(testing::PrintToString(std::vector{Vector3(1, 2, 3)}), "{ (1, 2, 3) }");
    EXPECT_EQ(testing::PrintToString(Reward{"Oil", 5}), "(Oil, 5)");
    EXPECT_EQ(testing::PrintToString(DateTime(2026, 1, 2)), "2026-01-02 00:00:00");
    // The outer round brackets come from the optional, the square ones from the list.
    EXPECT_EQ(testing::PrintToString(std::optional(Json(Json::List{1, "a"}))), R"(([1,"a"]))");
    EXPECT_EQ(testing::PrintToString(Boxed(2.5f)), "2.5");
}

TEST(TextConversion, UnreadableTextChangesNothing) {
    Vector3 way = {1, 2, 3};
    // Two numbers can be read before the x fails, yet neither may reach the vector.
    EXPECT_FALSE(FromText(TypeOf<Vector3>(), &way, "7, 8, x"));
    EXPECT_EQ(way, Vector3(1, 2, 3));
}

TEST_F(ReflectTest, SettingsArePublicFieldsAndAccessorPairs) {
    std::vector<std::string_view> names;
    for (const SettingInfo& setting : SettingsOf(*type)) names.push_back(setting.name);
    // The order is checked too, so moving a field can fail this test.
    EXPECT_THAT(names,
                ElementsAre("enabled", "model", "depth", "width", "count", "title", "medal", "mode", "way",
                            "color", "rewards", "prices", "target", "gold", "friends", "branches"));
}

TEST_F(ReflectTest, CopiesTakeSettingsAndTurnReferencesInwards) {
    SceneObject* child = SceneObject::Create("child", sample->Object());
    SceneObject* outside = SceneObject::Create("outside");
    // The child lies within what is copied and the other object does not. The copy must point to
    // its own child but to the same outside object, and the friend that was the sample itself must
    // become the copy.
    sample->target = child;
    sample->model = outside;
    sample->friends = {sample};
    sample->SetDepth(7);
    sample->rewards = {{"gold", 5}};
    const Sample* copy = Instantiate(sample->Object())->Get<Sample>();
    EXPECT_NE(copy, sample);
    EXPECT_EQ(copy->target, copy->Object()->Child(0));
    EXPECT_EQ(copy->model, outside);
    EXPECT_EQ(copy->friends[0], copy);
    EXPECT_EQ(copy->Depth(), 7);
    EXPECT_EQ(copy->rewards[0].title, "gold");
}
