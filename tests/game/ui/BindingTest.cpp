/*
 * Checks the binding layer from single values up to whole pages. Properties tell their listeners
 * about changes, collections announce rows that come and go, and BindingCore turns a path into a
 * member of a model. The page tests join these parts: a view holds the model, and the bindings
 * beneath it look up their path there and follow the value. Bindings are first connected in a
 * frame or by an explicit update, so the order of SetContext, Step and UpdateBinding matters.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/Engine.h"
#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/binding/ItemModelView.h"
#include "game/ui/binding/PropertyValues.h"
#include "game/ui/binding/RootModelView.h"
#include "tests/game/ui/BindingModels.h"

using namespace engine;
using namespace UIBinding;

// The property is null when the path leads nowhere; its text is then empty, so shown becomes "".
void ShownBinding::OnChange(bool) {
    ++changes;
    shown = Format("{0}", GetTextValue(_property));
}

namespace {

// Works on a property of its own, so the listener that refers to the local counter dies together
// with it.
template <class P, class T>
int ChangesBySetting(P property, T value) {
    int changes = 0;
    property.OnChange.Add([&](bool) { ++changes; });
    property = value;
    return changes;
}

TEST(Binding, OnlyDifferentValuesAreChanges) {
    EXPECT_EQ(ChangesBySetting(IntProperty(5), 5), 0);
    // A text that was never set differs from an empty one, so the first "" is a change.
    EXPECT_EQ(ChangesBySetting(Property<Text>(), ""), 1);
    EXPECT_EQ(ChangesBySetting(Property<Text>("a"), "a"), 0);
    // Numbers are compared with a small tolerance: 0.0000001 is no change, 0.001 is one.
    EXPECT_EQ(ChangesBySetting(FloatProperty(1), 1.0000001f), 0);
    EXPECT_EQ(ChangesBySetting(FloatProperty(1), 1.001f), 1);
    EXPECT_EQ(ChangesBySetting(DoubleProperty(0.1), 0.1000000001), 0);
    // A step of 1 must be seen even at this size, where neighbouring floats are 128 apart;
    // comparing as float would lose it.
    EXPECT_EQ(ChangesBySetting(Property<double>(1.7e9), 1.7e9 + 1), 1);
    EXPECT_EQ(ChangesBySetting(Vector3Property(), Vector3(0.000001f, 0, 0)), 0);
    EXPECT_EQ(ChangesBySetting(Vector3Property(), Vector3(0.00002f, 0, 0)), 1);
}

TEST(Binding, WhatAListenerSetsIsIgnoredUnlessForced) {
    IntProperty level;
    // A value set by a listener while the change is being told is dropped, so the 1 from outside
    // remains.
    level.OnChange.Add([&](bool) { level = 7; });
    level = 1;
    EXPECT_EQ(level, 1);

    IntProperty forced;
    forced.OnChange.Add([&](bool) { forced.SetValue(7, true); });
    forced = 1;
    EXPECT_EQ(forced, 7);

    IntProperty failing;
    failing.OnChange.Add([](bool) { throw Error("broken page"); });
    EXPECT_THROW(failing = 1, Error);
    // The error reaches whoever set the value. If the mark that a change is being told were left
    // behind, this second value would be ignored and nothing thrown.
    EXPECT_THROW(failing = 2, Error) << "an error must not silence the value for ever";
}

TEST(Binding, AnotherThreadsValueArrivesWithTheNextFrame) {
    Engine engine;
    Property<Text> name = "old";
    std::thread([&] {
        name = "new";
        // This property is destroyed before the frame that would deliver its value, so the
        // delivery must notice that and leave it alone.
        Property<Text>("gone before it arrives") = "x";
    }).join();
    // The thread has ended, yet the value is still waiting: it is handed over only in the engine's
    // step, on the thread that runs it.
    EXPECT_EQ(name.Value, "old");
    engine.Step(0.1f);
    EXPECT_EQ(name.Value, "new");
}

TEST(Binding, CollectionsTellBeforeTheyChange) {
    Collection<PilotRow> pilots;
    std::vector<Text> heard;
    pilots.OnItemInsert.Add(
        [&](int at, ItemContext*) { heard.push_back(Format("{0} of {1}", at, pilots.ItemsCount())); });
    const Ref<PilotRow> first = Make<PilotRow>(), second = Make<PilotRow>();
    // A place beyond the end is brought down to the end, here from 5 to 0.
    pilots.Insert(first, 5);
    pilots.Insert(second, 0);
    // Each insertion is told with the count as it was before: none for the first, one for the
    // second.
    EXPECT_EQ(heard, (std::vector<Text>{"0 of 0", "0 of 1"}));
    EXPECT_EQ(pilots.GetItem(0), second);
    EXPECT_EQ(pilots.GetItem(2), nullptr);

    ItemContext* before = nullptr;
    int selections = 0;
    // During the event LastSelectedItem is still the previous item, so a listener can reset it.
    pilots.OnItemSelect.Add([&](ItemContext*) { ++selections, before = pilots.LastSelectedItem; });
    first->ClickItem();
    first->ClickItem();
    second->ClickItem();
    // Three clicks give two selections, as the second click on the same item selects nothing new.
    // Click itself runs each time.
    EXPECT_EQ(selections, 2);
    EXPECT_EQ(before, first);
    EXPECT_EQ(first->clicks, 2);

    pilots.Remove(second);
    second->ClickItem();
    EXPECT_EQ(selections, 2) << "an item that left is not selected any more";
    bool isNew = false;
    EXPECT_EQ(UIBindingHelper::GetItem(0, pilots, &isNew), first);
    EXPECT_FALSE(isNew);
    // There is one item and number 4 is asked for: a single new one is appended, so the list has 2
    // items and not 5.
    UIBindingHelper::GetItem(4, pilots, &isNew);
    EXPECT_TRUE(isNew);
    EXPECT_EQ(pilots.ItemsCount(), 2);
}

TEST(Binding, AListThatIsFilledAgainKeepsItsItems) {
    Collection<PilotRow> pilots;
    std::vector<Text> heard;
    pilots.OnItemInsert.Add([&](int at, ItemContext*) { heard.push_back(Format("+{0}", at)); });
    pilots.OnItemRemove.Add([&](int at) { heard.push_back(Format("-{0}", at)); });
    const auto fill = [&](const std::vector<Text>& names) {
        pilots.Fill(names, [](PilotRow& row, const Text& name) { row.Name = name; });
    };
    fill({"Ann", "Bob"});
    const Ref<PilotRow> first = pilots.GetItem(0);
    fill({"Cleo", "Dan", "Eve"});
    fill({"Finn"});
    // Rows are reused from the start. Two names insert two rows, three names add only the third,
    // and one name removes the surplus from the end, so the places still to be removed stay valid.
    EXPECT_EQ(heard, (std::vector<Text>{"+0", "+1", "+2", "-2", "-1"}));
    EXPECT_EQ(pilots.GetItem(0), first);
    EXPECT_EQ(first->Name, "Finn");
}

TEST(Binding, MembersAreFoundByName) {
    const Ref<SquadronModel> model = Make<ProudSquadronModel>();
    const auto find = [&](std::string_view path) { return BindingCore::FindProperty(model, path).member; };
    EXPECT_EQ(find("Gold"), &model->Gold);
    EXPECT_EQ(find("Fuel"), &model->Fuel);
    EXPECT_EQ(Format("{0}", GetTextValue(find("Title"))), "Falcons");
    EXPECT_EQ(find("Leader.Name"), &model->Leader->Name);
    // A null model in the middle of a path gives no member and no error.
    EXPECT_EQ(find("Rival.Name"), nullptr);
    model->Rival = model->Leader;
    EXPECT_EQ(find("Rival.Name"), &model->Leader->Name);
    // None of these is a property: a missing name, a plain int, a step into a number, a
    // collection, which has its own search, and an empty path.
    for (const char* missing : {"Silver", "plainNumber", "Gold.Name", "Pilots", ""})
        EXPECT_EQ(find(missing), nullptr);
    EXPECT_EQ(BindingCore::FindCollection(model, "Pilots").member, &model->Pilots);

    BindingCore::FindAction(model, "Hire")();
    BindingCore::FindAction(model, "Leader.Cheer")();
    // The texts are converted to the types of the parameters, so "3" adds 3 to the 1 from Hire.
    BindingCore::FindAction(model, "HireMany", {"3", "Ace"})();
    EXPECT_EQ(model->hired, 4);
    EXPECT_EQ(model->Leader->cheers, 1);
    // An unknown name gives an empty action, whereas a known one with missing or unreadable
    // arguments throws.
    EXPECT_FALSE(BindingCore::FindAction(model, "Fire"));
    EXPECT_THROW(BindingCore::FindAction(model, "HireMany"), Error);
    EXPECT_THROW(BindingCore::FindAction(model, "HireMany", {"three", "Ace"}), Error);
}

TEST(Binding, NumbersAndTextsAreReadAndWrittenWhateverTheirType) {
    IntProperty whole;
    // Fractions are cut towards zero, so -2.9 becomes -2 and not -3. A number too large for an int
    // ends at its limit.
    SetNumericValue(&whole, -2.9);
    EXPECT_EQ(whole, -2);
    SetNumericValue(&whole, 1e12);
    EXPECT_EQ(whole, std::numeric_limits<int>::max());
    // A text that is a number only in part is refused as a whole and leaves the value as it was.
    SetTextValue(&whole, "12a");
    EXPECT_EQ(whole, std::numeric_limits<int>::max());
    SetTextValue(&whole, "12");
    EXPECT_EQ(GetNumericValue(&whole), 12);
    EXPECT_EQ(Format("{0:N1}", whole), "12.0");
    BoolProperty isReady;
    EXPECT_FALSE(IsText(&isReady));
    EXPECT_EQ(Format("{0}", GetTextValue(nullptr)), "");
}

struct PageFixture : testing::Test {
    Engine engine;
    Ref<SquadronModel> model = Make<SquadronModel>();
    SceneObject* page = SceneObject::Create("Page");
    RootModelView* view = page->Add<RootModelView>();

    ShownBinding* AddBinding(const char* path, SceneObject* parent) {
        auto* binding = SceneObject::Create("Label", parent)->Add<ShownBinding>();
        binding->Path = path;
        return binding;
    }
};

TEST_F(PageFixture, BindingsShowTheirModel) {
    view->SetContext(model, false);
    ShownBinding* gold = AddBinding("Gold", page);
    model->Gold = 5;
    // The new binding connects in this frame. Afterwards a change arrives at once, without another
    // step.
    engine.Step(0.1f);
    EXPECT_EQ(gold->shown, "5");
    model->Gold = 6;
    EXPECT_EQ(gold->shown, "6");

    const Ref<SquadronModel> other = Make<SquadronModel>();
    // Without force a view that has a model keeps it; only the call with true replaces it.
    view->SetContext(other, false);
    EXPECT_EQ(view->Context(), model.Get());
    view->SetContext(other, true);
    gold->UpdateBinding();
    model->Gold = 7;
    EXPECT_EQ(gold->shown, "0") << "it listens to the new model only";
    gold->Object()->DestroyNow();
    // A destroyed binding must take its listener along, or the model would call an object that is
    // gone.
    EXPECT_TRUE(other->Gold.OnChange.IsEmpty());
}

TEST_F(PageFixture, SlashesClimbButNotFromRows) {
    view->SetContext(model, false);
    SceneObject* part = SceneObject::Create("Part", page);
    // The part has a model of its own. "Name" is looked up there, each slash goes one view higher,
    // and the second one leaves the topmost view, so nothing is found.
    part->Add<RootModelView>()->SetContext(model->Leader, false);
    ShownBinding* own = AddBinding("Name", part);
    ShownBinding* above = AddBinding("/Title", part);
    ShownBinding* beyond = AddBinding("//Title", part);

    SceneObject* row = SceneObject::Create("Row", page);
    auto* rowView = row->Add<ItemModelView>();
    // In a row the slash does not climb: the name still comes from the row's own item.
    ShownBinding* name = AddBinding("/Name", row);
    const Ref<PilotRow> ace = Make<PilotRow>(), rookie = Make<PilotRow>();
    ace->Name = "Ace";
    rookie->Name = "Rookie";
    rowView->SetContext(ace);
    EXPECT_EQ(name->shown, "Ace");
    rowView->SetContext(rookie);
    // The view has moved on to the other item, so a change of the former one must not show.
    ace->Name = "Old ace";
    EXPECT_EQ(name->shown, "Rookie");

    engine.Step(0.1f);
    EXPECT_EQ(own->shown, "Mira");
    EXPECT_EQ(above->shown, "Falcons");
    EXPECT_EQ(beyond->shown, "");
}

}  // namespace
