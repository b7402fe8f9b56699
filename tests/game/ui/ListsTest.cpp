/*
 * Fills a scrolling window from a model's list of pilots, once with a row for each pilot and once
 * with a few rows that are reused while scrolling. The tests change the list or scroll the
 * content, step the engine and compare the rows by object name or by what is visible in the
 * window. AddBinding() builds the row template and connects it to the path "Pilots" of the model
 * that the constructor gave to the window. The model outlives the window, so bindings must let go
 * of it when they are destroyed.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/render/Screen.h"
#include "engine/scene/Graveyard.h"
#include "game/ui/binding/ListBindings.h"
#include "game/ui/binding/RootModelView.h"
#include "tests/game/ui/BindingModels.h"

using namespace engine;
using testing::ElementsAre;

namespace {

/// A page with a window of 300 x 200 over a list of pilots. Rows are 40 high.
struct ListFixture : testing::Test {
    Engine engine;
    Ref<SquadronModel> model = Make<SquadronModel>();
    Rectangle* window = Rectangle::Create("List");
    Rectangle* content = Rectangle::Create("Content", window->Object());

    ListFixture() {
        window->SetSizeDelta({300, 200});
        window->Object()->Add<UIBinding::RootModelView>()->SetContext(model, false);
        auto* scroll = window->Object()->Add<ScrollView>();
        scroll->content = content;
        scroll->horizontal = false;
        // Hung from the top edge and as wide as the window, so that a positive y scrolls down the
        // list.
        content->SetAnchors({0, 1}, {1, 1});
        content->SetPivot({0.5f, 1});
        content->SetSizeDelta({0, 0});
    }

    void AddPilots(int count) {
        for (int i = 0; i < count; ++i) {
            const auto pilot = Make<PilotRow>();
            // Numbered by the current length, so the names continue when pilots are added later.
            pilot->Name = "P" + std::to_string(model->Pilots.ItemsCount());
            model->Pilots.Add(pilot);
        }
    }

    template <class T>
    T* AddBinding() {
        const auto row = Make<Template>();
        // Inert, so that the template itself never acts as a row.
        row->root = SceneObject::CreateInert("Row");
        row->root->Add<Rectangle>()->SetSizeDelta({100, 40});
        row->root->Add<ShownBinding>()->Path = "Name";
        auto* binding = content->Object()->Add<T>();
        binding->Path = "Pilots";
        binding->Template = row;
        return binding;
    }

    std::vector<std::string> Names() const {
        std::vector<std::string> names;
        for (const auto& row : content->Object()->Children()) names.push_back(row->Name());
        return names;
    }

    /// The rows that are visible in the window, from top to bottom.
    std::vector<std::string> Seen() const {
        // Sorted by the negated top edge, which puts the highest row first. Rows at the same
        // height replace each other, so use it only with one column.
        std::map<float, std::string> seen;
        for (const auto* shown : content->Object()->GetAllInChildren<ShownBinding>()) {
            const float top = Rectangle::Of(shown->Object())->WorldCorners()[1].y;
            // The window reaches from -100 to 100. A row that merely touches an edge is not
            // counted.
            if (top > -100 && top - 40 < 100) seen[-top] = shown->shown;
        }
        std::vector<std::string> names;
        for (const auto& [top, name] : seen) names.push_back(name);
        return names;
    }
    void ScrollTo(float row) {
        content->SetAnchoredPosition({0, row * 40});
        engine.Step(0);
    }
};

TEST_F(ListFixture, RowsFollowTheirList) {
    AddPilots(3);
    auto* binding = AddBinding<UGUIItemCollectionBinding>();
    engine.Step(0.1f);
    EXPECT_THAT(Names(), ElementsAre("Row_0", "Row_1", "Row_2"));
    const auto rookie = Make<PilotRow>();
    rookie->Name = "Rookie";
    model->Pilots.Insert(rookie, 1);
    // The new row is named after its index, and the rows behind it keep their old names until
    // UpdateBinding().
    EXPECT_THAT(Names(), ElementsAre("Row_0", "Row_1", "Row_1", "Row_2"));
    EXPECT_EQ(content->Object()->Child(1)->Get<ShownBinding>()->shown, "Rookie");
    model->Pilots.Remove(0);
    EXPECT_EQ(content->Object()->ChildCount(), 3);

    binding->UpdateBinding();
    EXPECT_THAT(Names(), ElementsAre("Row_0", "Row_1", "Row_2"));
    model->Pilots.Clear();
    EXPECT_EQ(content->Object()->ChildCount(), 0);
    AddPilots(1);
    window->Object()->DestroyNow();
    // The list lives on, so a handler left behind would call into a destroyed binding.
    EXPECT_TRUE(model->Pilots.OnItemInsert.IsEmpty());
}

TEST_F(ListFixture, RowsAreFreedThoughAPartOfThemWasNeverSeen) {
    SceneObject* hidden =
        SceneObject::CreateInert("Hidden", AddBinding<UGUIItemCollectionBinding>()->Template->root);
    hidden->SetActive(false);
    hidden->Add<ShownBinding>()->Path = "Name";
    AddPilots(1);
    engine.Step(0.1f);
    std::weak_ptr<int> life;
    {
        const auto heldByPilot = std::make_shared<int>();
        life = heldByPilot;
        model->Pilots.GetItem(0)->OnItemClick.Add([heldByPilot](UIBinding::ItemContext*) {});
    }
    window->Object()->DestroyNow();
    model = nullptr;
    Graveyard::BreakCircles();
    EXPECT_TRUE(life.expired());
}

TEST_F(ListFixture, LongListsFillTheirWindow) {
    // With the pivot at the top, the window grows downwards and its upper edge stays in place.
    window->SetPivot({0.5f, 1});
    AddBinding<UGUILoopItemBinding>();
    AddPilots(20);
    for (int frame = 0; frame < 3; ++frame) engine.Step(0);
    window->SetSizeDelta({300, 400});
    engine.Step(0);
    // 400 / 40 = 10 rows fill the window, and one more covers a row that is partly scrolled out.
    EXPECT_EQ(content->Object()->ChildCount(), 11);
}

TEST_F(ListFixture, LongListsHaveOnlyTheRowsThatAreSeen) {
    auto* binding = AddBinding<UGUILoopItemBinding>();
    AddPilots(1000);
    engine.Step(0.1f);
    EXPECT_THAT(Seen(), ElementsAre("P0", "P1", "P2", "P3", "P4"));
    // The content is as high as all 1000 rows would be, so that scrolling covers the whole list.
    EXPECT_EQ(content->Height(), 40000);
    // Small moves and long jumps in both directions. 995 is the end of the list, as five rows fit
    // into the window.
    for (float row : {0.5f, 3.0f, 700.5f, 2.0f, 995.0f}) {
        ScrollTo(row);
        EXPECT_EQ(Seen().front(), "P" + std::to_string(static_cast<int>(row)));
        EXPECT_GE(Seen().size(), 5);
    }
    // Five rows and a spare one; the jumps have created no more.
    EXPECT_EQ(content->Object()->ChildCount(), 6);

    window->Object()->SetActive(false);
    window->Object()->SetActive(true);
    engine.Step(0);
    EXPECT_EQ(Seen().front(), "P0") << "a page that opens again shows its list from the top";
    ScrollTo(995);

    // From the back, so that the remaining indices stay valid. The window stands at the end of the
    // list and has to move back with it.
    for (int i = 999; i >= 997; --i) model->Pilots.Remove(i);
    engine.Step(0);
    EXPECT_EQ(Seen().back(), "P996");
    model->Pilots.Clear();
    engine.Step(0);
    EXPECT_TRUE(Seen().empty());

    binding->Columns = 3;
    binding->Spacing = 10;
    AddPilots(7);
    ScrollTo(0);
    // Seven pilots in three columns need three rows, with two gaps between them.
    EXPECT_EQ(content->Height(), 3 * 40 + 2 * 10);
    const auto* last = Rectangle::Of(content->Object()->Find("Row_5"));
    EXPECT_FLOAT_EQ(last->Width(), (300 - 2 * 10) / 3.0f);
    // Index 5 is the last column of the second row: it ends at the window's right edge, 150, and
    // its top is one row and one gap below the upper edge, 100 - 50.
    EXPECT_FLOAT_EQ(last->WorldCorners()[2].x, 150);
    EXPECT_FLOAT_EQ(last->WorldCorners()[2].y, 50);
}

}  // namespace
