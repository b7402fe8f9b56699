/*
 * Checks how texts are broken into lines, measured and drawn. Some tests use TextLayout alone;
 * others put a Label on the canvas, step a frame so that its mesh is built, and read the vertices,
 * four for each visible character. The default font, the chosen Chinese forms and the glyph atlas
 * are shared by all labels, so several tests compare a version number before and after a change.
 */
#include <ctime>

#include "engine/data/Utf.h"
#include "engine/ui/GlyphAtlas.h"
#include "engine/ui/Label.h"
#include "engine/ui/SystemFonts.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Widths are given as those of sample texts and not as numbers, so the line breaks expected don't
// depend on the measures of a certain font.
struct UiTextTest : UiTest {
    // Puts each line together again from the layout's characters, where `end` is one past the
    // last. Spaces and line feeds stay visible at the end of their line this way.
    static std::vector<std::string> LinesOf(std::string_view text, float width) {
        TextLayout layout;
        layout.Set(text, {.font = &Font::Default(), .size = 10}, width);
        std::vector<std::string> lines;
        for (const auto& line : layout.Lines()) {
            std::string& written = lines.emplace_back();
            for (size_t i = line.first; i < line.end; ++i) AppendUtf8(written, layout.Characters()[i].code);
        }
        return lines;
    }
    // Without a width nothing is wrapped, so this is the width of the unbroken text.
    static float WidthOf(std::string_view text) {
        TextLayout layout;
        layout.Set(text, {.font = &Font::Default(), .size = 10});
        return layout.Width();
    }
};

}  // namespace

TEST_F(UiTextTest, LinesBreakWhereTheLanguageAllowsIt) {
    // The space at the break stays with its line but needs no room: the width is that of "the red"
    // without it.
    EXPECT_THAT(LinesOf("the red baron", WidthOf("the red")), ElementsAre("the red ", "baron"));
    // A line feed at the very end opens one more, empty line.
    EXPECT_THAT(LinesOf("a\n\nb\n", 100), ElementsAre("a\n", "\n", "b\n", ""));
    // A word wider than the line is divided wherever the room ends.
    EXPECT_THAT(LinesOf("unbreakable", WidthOf("unbre")), ElementsAre("unbre", "akabl", "e"));
    // Five characters would fit, but a comma may not begin a line, so the character before it
    // moves down, too.
    EXPECT_THAT(LinesOf("飞机准备好，起飞", WidthOf("飞机准备好")), ElementsAre("飞机准备", "好，起飞"));
    // An opening bracket may not end a line, although there is room for it.
    EXPECT_THAT(LinesOf("他说「走」", WidthOf("他说「")), ElementsAre("他说", "「走」"));
    // The small ッ may not begin a line, so ケ goes down with it.
    EXPECT_THAT(LinesOf("ロケットへ", WidthOf("ロケ")), ElementsAre("ロ", "ケッ", "トへ"));
    // Korean is divided at its spaces: the first syllable of the second word would fit, yet the
    // word moves as a whole.
    EXPECT_THAT(LinesOf("비행기가 준비되었다", WidthOf("비행기가 준")),
                ElementsAre("비행기가 ", "준비되었다"));
    // The no-break space ties the exclamation mark to its word, and both move down together.
    EXPECT_THAT(LinesOf("Prêt pour partir\u00a0!", WidthOf("Prêt pour partir")),
                ElementsAre("Prêt pour ", "partir\u00a0!"));
    EXPECT_THAT(LinesOf("<size=20>wide</size> <b>x", WidthOf("wide")),
                testing::Each(testing::Not(testing::HasSubstr("<"))));
    // What isn't a known tag is ordinary text.
    EXPECT_THAT(LinesOf("1 < 2 > <x>", 1000), ElementsAre("1 < 2 > <x>"));
}

TEST_F(UiTextTest, ATextFitsTheSizeThatWasMeasuredForIt) {
    auto* label = Add<Label>("Label", canvas, {0, 0, 300, 100});
    for (const char* text : {"Ready for take-off!", "Größere Übungsflüge", "самолёт готов", "飞机准备好了",
                             "격납고", "格納庫です", "<b>bold</b> and <size=40>large</size>"}) {
        const Vector2 whole = label->Measure(text);
        // Compared exactly, as the slightest rounding would push the last word onto a new line and
        // add to the height.
        EXPECT_EQ(label->Measure(text, whole.x), whole) << text;
        const Vector2 half = label->Measure(text, whole.x / 2);
        EXPECT_LE(half.x, whole.x) << text;
        EXPECT_GT(half.y, whole.y) << text;
    }
}

TEST_F(UiTextTest, AHyphenShowsOnlyWhereAWordIsDivided) {
    // A soft hyphen that isn't used for a break takes no room.
    EXPECT_EQ(WidthOf("Ab\u00adfang\u00adjäger"), WidthOf("Abfangjäger"));
    TextLayout layout;
    const auto set = [&](const char* line) {
        layout.Set("Ab\u00adfang\u00adjäger", {.font = &Font::Default(), .size = 10}, WidthOf(line));
    };
    set("Abfang-");
    // The hyphen drawn at the break counts as part of the line.
    EXPECT_EQ(layout.Lines()[0].width, WidthOf("Abfang-"));
    EXPECT_EQ(layout.Lines()[1].width, WidthOf("jäger"));
    set("Abfang");  // no room for the hyphen
    // "Abfang-" is too wide now, so the line ends at the soft hyphen before.
    EXPECT_EQ(layout.Lines()[0].width, WidthOf("Ab-"));
}

TEST_F(UiTextTest, ChineseCharactersLookAsInThePlayersLanguage) {
    auto* label = Add<Label>("Label", canvas, {0, 0, 200, 200});
    label->SetText("直");
    loop.Step(0.1f);
    // A look is a face with an index in it, as the same index in another face is another glyph.
    std::set<std::pair<const FontFace*, uint32_t>> looks;
    for (const ChineseForms forms : {ChineseForms::Simplified, ChineseForms::Japanese, ChineseForms::Korean,
                                     ChineseForms::Traditional}) {
        const int drawn = label->Mesh().version;
        SystemFonts::SetForms(forms);
        const FontGlyph& glyph = Font::Default().Find(U'直', false);
        looks.emplace(glyph.face, glyph.index);
        loop.Step(0.1f);
        // The label was drawn in simplified forms at first, so the first round changes nothing,
        // and each later one must have it drawn again.
        EXPECT_EQ(label->Mesh().version == drawn, forms == ChineseForms::Simplified);
    }
    EXPECT_EQ(looks.size(), 4u);
}

TEST_F(UiTextTest, WhatOnlyChangesANeighboursLookTakesNoRoom) {
    // U+FE0F asks for the coloured look of the character before it and is nothing to see itself.
    EXPECT_EQ(WidthOf("I ♥\uFE0F flying"), WidthOf("I ♥ flying"));
}

TEST_F(UiTextTest, TheWidestLettersLieWithinTheAtlas) {
    // U+FDFD holds a whole phrase in one character and is thus uncommonly wide.
    const FontGlyph& blessing = Font::Default().Find(U'\uFDFD', false);
    EXPECT_LE(GlyphAtlas::Shared().Find(*blessing.face, blessing.index, 256).coordinates.Right(), 1);
}

TEST_F(UiTextTest, ATextForWhichTheAtlasBeginsAgainIsWrittenAgain) {
    auto* label = Add<Label>("Label", canvas, {0, 0, 1000, 500});
    std::string large;
    for (char32_t character = U'一'; character < U'一' + 250; ++character) AppendUtf8(large, character);
    label->SetFontSize(256);
    label->SetText(large);
    const int version = GlyphAtlas::Shared().Version();
    loop.Step(0.1f);
    // If these 250 characters of size 256 didn't make the atlas begin again, the rest would prove
    // nothing.
    ASSERT_NE(GlyphAtlas::Shared().Version(), version);
    // In this frame the label takes up the new places of its glyphs; the old coordinates would
    // show other characters.
    loop.Step(0.1f);
    const FontGlyph& first = Font::Default().Find(U'一', false);
    EXPECT_EQ(label->Mesh().vertices[0].uv.x,
              GlyphAtlas::Shared().Find(*first.face, first.index, 256).coordinates.x);
}

TEST_F(UiTextTest, EveryLanguageOfTheGameHasItsCharacters) {
    std::string_view all =
        "English Größe Español Français àèìòù 简体中文 繁體中文 日本語かな Português Русский 한국어";
    while (!all.empty()) {
        const char32_t character = TakeUtf8(all);
        // Index 0 is the glyph that fonts keep for characters they lack.
        EXPECT_NE(Font::Default().Find(character, false).index, 0u) << static_cast<uint32_t>(character);
        EXPECT_NE(Font::Default().Find(character, true).index, 0u) << static_cast<uint32_t>(character);
    }
}

TEST_F(UiTextTest, CharactersThatNoFontHasDoNotHoldUpTheGame) {
    const std::clock_t start = std::clock();  // the processor's time, as others may use it, too
    for (char32_t emoji = 0x1f600; emoji < 0x1f650; ++emoji) Font::Default().Find(emoji, false);
    EXPECT_LT(std::clock() - start, CLOCKS_PER_SEC);
}

TEST_F(UiTextTest, TextsStayOnWholePixelsWhileTheirCameraFlies) {
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    auto* sheet = canvas->Object()->Get<Canvas>();
    sheet->SetMode(CanvasMode::Camera);
    sheet->SetCamera(camera);
    Add<Label>("Label", canvas, {100.3f, 100.3f, 100, 50})->SetText("Speed");
    for (float i = 0; i < 8; ++i) {
        camera->Object()->SetPosition({1000 + i * 7.3f, 500, 3000 + i * 3.1f});
        camera->Object()->SetAngles({i * 2, i * 3, 0});
        loop.Step(0.02f);
        // 100.3 becomes the whole pixel 100, which is -400 from the middle of a canvas 1000 wide.
        if (i > 0) EXPECT_EQ(sheet->UiDraws()[0].transform.Position().x, -400);
    }
}

TEST_F(UiTextTest, ATextShrinksBeforeItsWordsAreCut) {
    auto* label = Add<Label>("Label", canvas, {0, 0, 200, 200});
    label->SetText("Interceptors");
    label->SetFontSize(60);
    label->SetFitsSize(true);
    // The measure is for the set size of 60. A width of 300 there would be 150 at a used size of
    // 30.
    EXPECT_LE(label->Measure(label->Text()).x * label->UsedFontSize() / 60, 200);
}

TEST_F(UiTextTest, LabelsDrawWhatTheirSettingsSay) {
    auto* label = Add<Label>("Label", canvas, {0, 0, 200, 200});
    label->SetText("a<color=#ff0000>b</color>c");
    loop.Step(0.1f);
    // Three letters with four vertices each; the tags draw nothing. The fourth vertex is the first
    // of "b", the eighth the first of "c".
    EXPECT_EQ(label->Mesh().vertices.size(), 12u);
    EXPECT_EQ(label->Mesh().vertices[4].color, Color32(255, 0, 0));
    EXPECT_EQ(label->Mesh().vertices[8].color, Color32(255, 255, 255));
    // Heights count from the bottom, so a text that begins at the top of 200 is above 150.
    EXPECT_GT(label->Mesh().vertices[0].position.y, 150);

    label->SetAlignment(Alignment::BottomRight);
    loop.Step(0.1f);
    EXPECT_LT(label->Mesh().vertices[0].position.y, 50);
    EXPECT_GT(label->Mesh().vertices[0].position.x, 100);

    label->SetFitsSize(true);
    label->SetText(
        "a line that is much too long for this label in its own size, so it shrinks and shrinks until "
        "all of it has found its room");
    EXPECT_LT(label->UsedFontSize(), label->FontSize());
    label->SetFitsSize(false);
    label->SetFontSize(60);
    loop.Step(0.1f);
    const size_t all = label->Mesh().vertices.size();
    label->SetOverflows(false);
    loop.Step(0.1f);
    EXPECT_LT(label->Mesh().vertices.size(), all);
    label->SetAlignment(Alignment::Center);
    label->SetText("one\ntwo");
    // Ten less than two lines need, so just one word of three letters is drawn, with 12 vertices
    // and not 24.
    label->Frame()->SetSizeDelta({200, label->Measure(label->Text()).y - 10});
    loop.Step(0.1f);
    EXPECT_EQ(label->Mesh().vertices.size(), 12u);
}
