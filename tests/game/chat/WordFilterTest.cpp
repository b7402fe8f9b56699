/*
 * Tests how forbidden words are found and hidden, first with small lists of words and then with
 * the list that the game loads. KeyWordFilter does the search; InputFilter adds the treatment of
 * emoji, length and line breaks to it. The real list must hide each of its own words and yet find
 * nothing in the game's texts or in everyday sentences.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Texts.h"
#include "engine/data/Utf.h"
#include "game/chat/FilterWordManager.h"
#include "game/chat/FilterWords.h"
#include "game/chat/InputFilter.h"
#include "game/common/assets/ABManager.h"
#include "tests/game/StepUntil.h"

using namespace engine;
using testing::IsEmpty;

namespace {

Text Hide(const std::vector<Text>& words, std::string_view text) {
    bool isAnyHidden = false;
    const Text clean = KeyWordFilter(words).Replace(text, isAnyHidden);
    // The flag and the text have to agree: it is set exactly when something was replaced.
    EXPECT_EQ(isAnyHidden, clean != text) << text;
    return clean;
}

}  // namespace

TEST(KeyWordFilter, FindsWordsHoweverTheyAreWritten) {
    struct Case {
        std::vector<Text> words;
        const char* text;
        const char* clean;
    };
    // Case, width and the Chinese script do not matter. Signs between the letters are hidden with
    // them, so "a-b c" gives five stars, but signs before the word stay. A word broken up by signs
    // counts only if it stands alone: "xa bc" is spared, while "xAbCx", which has no gap, is not.
    // With "abcd" in the list too, "abcx" stays although "ab" is in it.
    for (const auto& [words, text, clean] : {Case{{"abc"}, "ＡＢＣ, xAbCx", "***, x***x"},
                                             {{"abc"}, "a-b c!", "*****!"},
                                             {{"abc"}, "«a b c»", "«*****»"},
                                             {{"abc"}, "xa bc, a bcx", "xa bc, a bcx"},
                                             {{"ab"}, " .ab", " .**"},
                                             {{"ab"}, "a b ab a", "*** ** a"},
                                             {{"ab", "abcd"}, "abx abcx abcd", "**x abcx ****"},
                                             {{"国贼"}, "國賊 国 贼!", "** ***!"},
                                             {{"國賊"}, "国贼", "**"},
                                             {{"b"}, "ä😀b", "ä😀*"},
                                             {{""}, "ab", "ab"},
                                             {{}, "ab", "ab"},
                                             {{"ab"}, "", ""}})
        EXPECT_EQ(Hide(words, text), clean) << text;
}

struct InputFilterTest : testing::Test {
    InputFilterTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled({"filterwords", "languages"});
    }
    // Members are built before the body of the constructor runs, so the engine exists when the
    // readers are added and the assets are loaded.
    Engine engine;
};

TEST_F(InputFilterTest, CleansWhatPlayersWrite) {
    EXPECT_EQ(InputFilter::Filter("Bastard", 0), "Bastard") << "nobody has read the list";
    FilterWordManager::Init();
    // The list is not ready when Init returns. Other work is awaited and one step made, with no
    // time passing, before the filter is used.
    AwaitOthers();
    engine.Step(0);
    bool isAnyHidden = false;
    EXPECT_EQ(InputFilter::Filter("You BASTARD!", isAnyHidden, 0), "You *******!");
    EXPECT_TRUE(isAnyHidden);
    // An emoji takes two UTF-16 units and so gets two stars, but it is not a forbidden word. The
    // flag, still true from the call before, is set back to false.
    EXPECT_EQ(InputFilter::Filter("Ana 😀 2", isAnyHidden, 0), "Ana ** 2");
    EXPECT_FALSE(isAnyHidden);
    // The limit applies after the replacement: "a**" is cut to two characters. A limit of 0 means
    // none in Filter, but in SplitNewline it leaves nothing.
    EXPECT_EQ(InputFilter::Filter("a😀", 2), "a*");
    EXPECT_EQ(InputFilter::Filter(nullptr, 2), "");
    EXPECT_EQ(InputFilter::RemoveNewline("a\r\nb\n"), "ab");
    EXPECT_EQ(InputFilter::SplitNewline("a\r\nb", 2), "a\n");
    EXPECT_EQ(InputFilter::SplitNewline("a\nb", 0), "");
    // Blank also covers characters without a visible shape: the wide space, the space of no width
    // and the Hangul filler.
    for (const char* blank : {"", " \t", "\u3000", "\u200B\u3164"}) EXPECT_TRUE(InputFilter::IsBlank(blank));
    EXPECT_FALSE(InputFilter::IsBlank("\u3000é"));
}

/// A word that has signs in it, or begins with another one, is never found.
TEST_F(InputFilterTest, TheListWorksAndSparesHarmlessTexts) {
    const auto& words = GameFramework::ABManager::LoadAsset<FilterWords>("filterwords", "FilterWords")->Words;
    const KeyWordFilter filter(words);
    // Each word is tried against the whole list, not against itself alone, so a word that others
    // keep from being found shows up here. Length is counted in UTF-16 units, as the stars are.
    for (const Text& word : words) EXPECT_EQ(Hide(words, word), std::string(Utf16Length(word), '*')) << word;

    for (const char* language : {"ChineseSimplified", "ChineseTraditional", "English", "French", "German",
                                 "Italian", "Japanese", "Korean", "Portuguese", "Russian", "Spanish"}) {
        const auto texts = GameFramework::ABManager::LoadAsset<TextAsset>("languages", language);
        for (const Text& line : Split(texts->text, '\n')) EXPECT_THAT(filter.Find(line), IsEmpty()) << line;
    }
    // Names and sentences in many languages, where a search that ran too freely across spaces or
    // inside longer words could find something.
    for (const char* harmless : {"It is a bit cheaper",
                                 "I think I keep it, let's go ok?",
                                 "Did you pin it? I'm in China, man!",
                                 "Ein König ganz allein",
                                 "Wir haben wenig Grund zur Sorge",
                                 "Il est premier dans la ligue",
                                 "Son mari contrôle tout",
                                 "Va Mari con Pepe",
                                 "Llegaba tarde",
                                 "I mari con tante isole",
                                 "Uno scarafaggio!",
                                 "Eu sabia, tchau!",
                                 "У них уйдёт час",
                                 "まだ死ねない！",
                                 "아저씨 발 조심하세요",
                                 "我不是傻，逼我也没用",
                                 "我媽逼我睡覺",
                                 "Mari Contreras",
                                 "Premier Daniel",
                                 "Anna Zischke",
                                 "Kike García",
                                 "Paolo Faggiani"})
        EXPECT_THAT(filter.Find(harmless), IsEmpty()) << harmless;
}
