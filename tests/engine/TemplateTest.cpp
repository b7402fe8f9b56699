/*
 * Checks how templates, scenes and other assets are read from bundles, what is reported for faulty
 * text, and when assets are let go. A test packs short texts or pictures into a bundle, looks
 * assets up by name and compares them with what was written. Messages logged meanwhile collect in
 * errors, so expecting an empty list also proves that nothing was complained about. Lines in the
 * expected messages count from the start of a text, and a raw string that opens with a line break
 * has an empty first line.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/assets/TextCheck.h"
#include "engine/render/Material.h"
#include "engine/render/Pictures.h"
#include "engine/render/RenderAssets.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Files.h"
#include "engine/tween/TweenAnimation.h"
#include "tests/engine/LogNotes.h"
#include "tests/engine/TableFixture.h"
#include "tests/engine/WaitFor.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct TemplateTest : testing::Test {
    TemplateTest() { AddTemplateReaders(); }

    static void Load(std::vector<BundleFormat::Entry> entries) {
        Bundle::Load("test", BundleFormat::Write(entries));
    }

    // Stands before hear, which writes into it, and engine comes last. Members go in reverse
    // order, so what the engine logs while it is taken down still finds both alive.
    std::vector<std::string> errors;
    const LogNotes hear{errors, LogNotes::Everything};
    Engine engine;
};

}  // namespace

TEST_F(TemplateTest, BuildsATreeWithSettingsAndReferences) {
    Load({{"Page", "template", R"(
Page            # a comment
    position = 1, 2, 3
    + Sample
        count = 5
        title = "Hello, \"pilot\"\n#1"
        medal = Gold
        mode = Loud
        way = 1, 0, 0
        color = #ff0000
        target = Panel/Ok
        friends = [Panel/Ok, .]
        rewards = [
            {title = "coins", amount = 100},
            {title = Diamond}
        ]
        prices = {plane = 2.5, "big ship" = 7}
        enabled = false
    Panel
        active = false
        Ok
            + Sample
)"}});
    const SceneObject* page = Instantiate(Assets::Find<Template>("Page")->root);
    EXPECT_THAT(errors, ElementsAre());
    const Sample* sample = page->Get<Sample>();
    EXPECT_EQ(page->Position(), Vector3(1, 2, 3));
    EXPECT_EQ(sample->count, 5);
    EXPECT_EQ(sample->title, "Hello, \"pilot\"\n#1");
    EXPECT_EQ(sample->medal, Medal::Gold);
    EXPECT_EQ(sample->mode, Sample::Mode::Loud);
    EXPECT_EQ(sample->color, Color(1, 0, 0));
    // The paths name objects further down in the text, so they can be resolved only once the tree
    // stands. A dot means the sample's own object, and a path in a list of samples yields the
    // component on that object.
    EXPECT_EQ(sample->target, page->Find("Panel/Ok"));
    EXPECT_EQ(sample->friends[0], page->Find("Panel/Ok")->Get<Sample>());
    EXPECT_EQ(sample->friends[1], sample);
    EXPECT_EQ(sample->rewards[0].amount, 100);
    EXPECT_EQ(sample->rewards[1].title, "Diamond");
    EXPECT_EQ(sample->prices.find("big ship")->second, 7);
    EXPECT_FALSE(sample->Enabled());
    EXPECT_FALSE(page->Child(0)->IsActive());
}

TEST_F(TemplateTest, WhatStandsTooDeepIsAnError) {
    std::string objects;
    for (int depth = 0; depth < 1000; ++depth) objects += std::string(depth, ' ') + "a\n";
    const std::string values = "Page\n    + Sample\n        friends = " + std::string(50000, '[') + "\n";
    Load({{"Objects", "template", objects}, {"Values", "template", values}});
    for (const char* name : {"Objects", "Values"}) EXPECT_FALSE(Assets::Find<Template>(name));
    EXPECT_THAT(errors, ElementsAre(HasSubstr("test/Objects:514: too many objects inside each other"),
                                    HasSubstr("test/Values:3: too many values inside each other")));
}

TEST_F(TemplateTest, ComponentsOfTheBaseFindWhatADerivedTemplateAdds) {
    Load({{"Plane", "template", "Plane\n    + SampleKeeper\n    Left\n        + Sample\n"},
          {"Bomber", "template",
           "Bomber : Plane\n    Right : new\n        + Sample\n    Spare : new\n        active = false\n     "
           "   + "
           "Sample\n"}});
    const SceneObject* plane = Instantiate(Assets::Find<Template>("Bomber")->root);
    // Right is added by Bomber, yet the keeper that came from Plane lists it, so OnFilled has to
    // run when the derived tree is complete. Spare is switched off, and its sample is left out.
    EXPECT_THAT(plane->Get<SampleKeeper>()->samples,
                ElementsAre(plane->Find("Left")->Get<Sample>(), plane->Find("Right")->Get<Sample>()));
}

TEST_F(TemplateTest, ThingsOfOneNameMeanTheOneBeside) {
    for (const std::string bundle : {"first", "second"}) {
        const std::string button = "Button\n    " + bundle + "\n";
        Bundle::Load(bundle, BundleFormat::Write({{"Button", "template", button},
                                                  {"Page of " + bundle, "template", "Page : Button\n"}}));
    }
    // Both bundles hold a Button, and the page does not say which it means. The child's name tells
    // which one was copied.
    const auto page = Assets::Find<Template>("Page of second");
    EXPECT_EQ(page->root->Child(0)->Name(), "second");
}

TEST_F(TemplateTest, NestsTemplatesWithOverrides) {
    Load({{"Button", "template",
           "Button\n    + Sample\n        count = 1\n        depth = 4\n    Label\n        + Sample\n"},
          {"Dialog", "template", R"(
Dialog
    Ok : Button
        + Sample
            count = 2
        Label
            + Sample
                title = "Ok"
        Icon : new
            Shine
        Lable
    Cancel : Button
        Label : new
)"}});
    const SceneObject* dialog = Instantiate(Assets::Find<Template>("Dialog")->root);
    EXPECT_THAT(errors,
                ElementsAre(HasSubstr("test/Dialog:11: the copied template has no \"Lable\""),
                            HasSubstr("test/Dialog:13: the copied template has a \"Label\" already")));
    EXPECT_EQ(dialog->Find("Ok")->Get<Sample>()->count, 2);
    EXPECT_EQ(dialog->Find("Ok")->Get<Sample>()->Depth(), 4);
    // Label, Icon and Lable: a line that names no object of the copied template is reported, but
    // its object is made nevertheless. Shine is a grandchild and does not count.
    EXPECT_EQ(dialog->Find("Ok")->ChildCount(), 3);
    EXPECT_EQ(dialog->Find("Ok/Label")->Get<Sample>()->title, "Ok");
    EXPECT_EQ(dialog->Find("Cancel")->Get<Sample>()->count, 1);
}

TEST_F(TemplateTest, AMistakeIsNamedWithItsPlaceAndTheRestIsBuilt) {
    Load({{"Page", "template",
           "Page\n    + Sample\n        cuont = 1\n        count = many\n        count = 3\n    + Simple\n   "
           " Other : Nothing\n"},
          {"Torn", "template", "Torn\n    + Sample\n        rewards = [1, 2\n"},
          {"Bent", "template", "Bent\n    Panel\n  Button\n"},
          {"Open", "template", "Open\n    \"Panel\n"}});
    const SceneObject* page = Instantiate(Assets::Find<Template>("Page")->root);
    EXPECT_EQ(page->Get<Sample>()->count, 3);
    EXPECT_THAT(errors, testing::UnorderedElementsAre("test/Page:3: Sample has no setting \"cuont\"",
                                                      "test/Page:4: \"many\" is no int",
                                                      "test/Page:6: there is no class Simple",
                                                      "test/Page:7: there is no template \"Nothing\""));
    errors.clear();
    // Unlike a wrong name, a broken structure costs the whole template: with a bracket or quote
    // left open, or an indent of 2 between 0 and 4, it is unclear what belongs where.
    EXPECT_EQ(Assets::Find<Template>("Torn"), nullptr);
    EXPECT_EQ(Assets::Find<Template>("Bent"), nullptr);
    EXPECT_EQ(Assets::Find<Template>("Open"), nullptr);
    EXPECT_THAT(errors, ElementsAre(HasSubstr("test/Torn:3: a closing ]"),
                                    HasSubstr("test/Bent:3: this line stands neither beside"),
                                    HasSubstr("test/Open:2: a text has no closing quote")));
}

TEST_F(TemplateTest, LongTablesNameEachMistakeWithItsLine) {
    Load({{"Table", "template", R"(Table
    + Sample
        rewards = [
            {title = "coins", amount = 100},
            # rarer

            {amount = few, title = Diamond},
            {titel = "medals",
             amount = 3}
        ]
        prices = {
            plane = cheap,
            ship = 7
        }
        count = 9
)"},
          {"Torn", "template", "Torn\n    + Sample\n        prices = {plane = 2,\n\n            ship}\n"}});
    const Sample& sample = *Assets::Find<Template>("Table")->root->Get<Sample>();
    EXPECT_EQ(Assets::Find<Template>("Torn"), nullptr);
    EXPECT_THAT(errors,
                ElementsAre("test/Table:7: \"few\" is no int", "test/Table:8: Reward has no field \"titel\"",
                            "test/Table:12: \"cheap\" is no float", "test/Torn:5: \"ship\" has no value"));
    ASSERT_EQ(sample.rewards.size(), 3);
    EXPECT_EQ(sample.rewards[1].title, "Diamond");
    EXPECT_EQ(sample.rewards[2].amount, 3);
    EXPECT_EQ(sample.prices.find("ship")->second, 7);
    EXPECT_EQ(sample.count, 9);
}

TEST_F(TemplateTest, TheBuildChecksWhatTheGameCouldNotRead) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"asset", "Planes\n    IDs = [C01, C02]\n    Scales = {C01 = 1\n    Prices = [5]\n", "news:3: "},
        {"asset", "Planes\n    All = [\n{ID = C01,\n{ID = C02}]", "news:4: "},
        {"asset", "Planes\n    All = [{ID = C01, Cost = gold, 5), Ord = 1}]", "news:2: "},
        {"asset", "Planes\n    IDs = C01, C02]\n    Prices = [\n        5]\n", "news:2: "},
        {"lua", "prices = {\n    C01 = 1\n    C02 = 2}", "news:3: "},
        {"json", "{\n\"C01\": 1\n\"C02\": 2}", "news: line 3, "},
        {"xml", "<any>\n<count></any>", "news: "},
    };
    for (const auto& [kind, text, place] : cases)
        EXPECT_THAT([&] { CheckText("news", kind, text); },
                    testing::ThrowsMessage<Error>(testing::StartsWith(place)))
            << text;
    // Lua is checked for its syntax but not run: this text is well formed and would raise an error
    // if it ran.
    CheckText("news", "lua", "error('it does not run')");
}

TEST_F(TemplateTest, ATemplateInItselfIsTold) {
    Load({{"A", "template", "A\n    Inner : B\n"}, {"B", "template", "B\n    Inner : A\n"}});
    // Reading A needs B, which needs the unfinished A. The chain is cut there: Inner/Inner still
    // exists, and the message names the line in B that closes the circle.
    const auto a = Assets::Find<Template>("A");
    EXPECT_NE(a->root->Find("Inner/Inner"), nullptr);
    EXPECT_THAT(errors, ElementsAre("test/B:2: \"A\" contains itself"));
}

TEST_F(TemplateTest, CurvesAreWrittenAsPoints) {
    Load({{"Pop", "template",
           "Pop\n    + TweenAnimation\n        curve = [(0, 0), (0.5, 2), (1, 1, 0.5, 0)]\n"}});
    const auto pop = Assets::Find<Template>("Pop");
    const Curve& curve = pop->root->Get<TweenAnimation>()->curve;
    EXPECT_THAT(errors, ElementsAre());
    EXPECT_EQ(curve.Evaluate(0.5f), 2);
    // A point is time and value; a third number is the tangent with which the curve arrives.
    EXPECT_EQ(curve.keys[2].inTangent, 0.5f);
}

TEST_F(TemplateTest, ScenesLoadFromBundlesWithReferencesBetweenRoots) {
    Load({{"Level1", "scene", "Plane\n    + Sample\n        target = Camera/Lens\nCamera\n    Lens\n"}});
    Scenes::Load("Level1");
    engine.Step(0.1f);
    // Camera is a root beside Plane and stands below the line that refers to it, so the path is
    // looked up across roots once both exist.
    EXPECT_EQ(Scenes::Find<Sample>()->target, Scenes::FindObject("Camera/Lens"));
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(TemplateTest, BundlesAreReadBesideTheGame) {
    const std::string path = Files::TemporaryFolder() + "/later.bundle";
    Files::Write(path, BundleFormat::Write({{"notes", "txt", "some text"}}));
    const auto missing = Bundle::LoadFileLater("missing", path + ".none");
    const auto later = Bundle::LoadFileLater("later", path);
    ASSERT_TRUE(WaitFor([&] { return missing->done && later->done; }, [this] { engine.Step(0.01f); }));
    ASSERT_TRUE(later->result);
    EXPECT_EQ(later->result->Get<TextAsset>("notes")->text, "some text");
    EXPECT_FALSE(missing->result);
    EXPECT_THAT(errors, ElementsAre(HasSubstr("cannot be read")));
}

TEST_F(TemplateTest, ReleasingTheUnusedNeverResetsWhatWasChanged) {
    AddRenderReaders();
    const auto png = EncodePng(Texture(1, 1, {{1, 2, 3, 255}}));
    const std::string_view bytes(reinterpret_cast<const char*>(png.data()), png.size());
    Load({{"unchanged", "png", bytes},
          {"sign", "sprite", "Sprite\n    texture = unchanged\n"},
          {"drawn", "png", bytes},
          {"tiled", "png", bytes},
          {"sea", "material", "sea\n    _Waves = tiled repeat\n"},
          {"notes", "txt", "old"}});
    const auto token = std::make_shared<int>();
    // The texture now holds a second count on token. A count of 1 after the release proves that
    // the texture itself was destroyed.
    Assets::Find<Sprite>("sign")->texture->gpu = token;
    Assets::Find<Texture>("drawn")->ChangePixels()[0].r = 9;
    EXPECT_TRUE(Assets::Find<Material>("sea")->Picture("_Waves")->repeats);
    Assets::Find<TextAsset>("notes")->text = "new";
    EXPECT_TRUE(Bundle::ReleaseUnused()->IsDone());
    EXPECT_EQ(token.use_count(), 1);
    EXPECT_EQ(Assets::Find<Texture>("drawn")->Pixels()[0].r, 9);
    // Repeating belongs to the picture as the material uses it; the texture found under its own
    // name does not repeat.
    EXPECT_FALSE(Assets::Find<Texture>("tiled")->repeats);
    EXPECT_TRUE(Assets::Find<Material>("sea")->Picture("_Waves")->repeats);
    EXPECT_EQ(Assets::Find<TextAsset>("notes")->text, "new");
}

TEST_F(TemplateTest, ATemplateIsReleasedOnceNobodyHoldsAPartOfIt) {
    Load({{"Plane", "template", "Plane\n    Wing\n        + Sample\n            target = .\n"}});
    // Looks the template up anew at each call. The same id means the same tree, another id that it
    // was released and read again.
    const auto plane = [] { return Assets::Find<Template>("Plane")->root; };
    const int id = plane()->Id();
    // One component is enough to keep the whole tree. Its target points back into the tree and
    // must not count as a holder, or the tree would never go.
    Ref<Sample> pattern = plane()->Find("Wing")->Get<Sample>();  // as a pool has it
    Bundle::ReleaseUnused();
    EXPECT_TRUE(Instantiate(pattern->Object())->Get<Sample>());
    EXPECT_EQ(plane()->Id(), id);
    pattern = nullptr;
    Bundle::ReleaseUnused();
    EXPECT_NE(plane()->Id(), id);
}

TEST_F(TemplateTest, PicturesAreReadAgainWhenTheirPixelsAreForgotten) {
    AddRenderReaders();
    const auto png = EncodePng(Texture(1, 2, {{1, 2, 3, 255}, {4, 5, 6, 255}}));
    const std::string path = Files::TemporaryFolder() + "/pictures";
    Files::Write(path, BundleFormat::Write(
                           {{"wing", "png", {reinterpret_cast<const char*>(png.data()), png.size()}}}));
    const Ref<Texture> wing = Bundle::LoadFile("pictures", path)->Get<Texture>("wing");
    // The file now holds something else and the bundle goes next, yet the pixels must come back as
    // they were first loaded.
    Files::Write(path, "an update");
    Bundle::Find("pictures")->Unload();
    wing->ForgetPixels();
    wing->ChangeRows(0, 1)[0].r = 9;
    // Forgetting must not lose a change: the first row keeps its 9, while the second has the
    // values from the picture.
    wing->ForgetPixels();
    EXPECT_EQ(wing->Pixels(), (std::vector<Color32>{{9, 2, 3, 255}, {4, 5, 6, 255}}));
}

TEST_F(TemplateTest, AssetsAreOneObjectUntilTheyAreDropped) {
    Load({{"notes", "txt", "some text"}});
    const auto notes = Assets::Find<TextAsset>("notes");
    EXPECT_EQ(notes, Assets::Find<TextAsset>("test:notes"));
    // A name that fits with a type that does not gives null and logs nothing, as the single
    // message at the end shows.
    EXPECT_EQ(Assets::Find<Template>("notes"), nullptr);
    EXPECT_EQ(Assets::Find<TextAsset>("other"), nullptr);
    Bundle::Find("test")->Unload(true);
    EXPECT_FALSE(notes);
    std::string damaged = BundleFormat::Write({{"a", "txt", "content"}});
    EXPECT_EQ(Bundle::Load("damaged", damaged.substr(0, damaged.size() - 3)), nullptr);
    EXPECT_THAT(errors, ElementsAre(HasSubstr("bundle damaged")));
}
