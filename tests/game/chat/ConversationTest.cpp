/*
 * Checks that a conversation's file holds the same as the conversation in memory, and that neither
 * a long chat nor many joins and departures make it outgrow its bounds. Each check opens a second
 * Conversation on the same path and compares its texts with the first.
 */
#include "localserver/chat/Conversation.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "game/chat/TextMessage.h"
#include "tests/game/TestFolders.h"

using namespace engine;

namespace {

constexpr int Readers = 9;

struct ConversationTest : testing::Test {
    TestFolders folders;
    const std::string path = folders.root + "/chat/storks.txt";
    Conversation chat{path};
    double time = 0;

    void Say(const TextMessage& message) { chat.Add({.time = ++time, .message = message.Write()}); }
    void TellOf(int player, TEAM_OPERATION deed) {
        TextMessage notice;
        notice.Attributes = {{"action", ToText(deed)},
                             {"extra", Json(Json::Object{{"id", ToText(player)}}).Write()}};
        Say(notice);
    }
    static std::vector<Json> All(const Conversation& conversation) {
        std::vector<Json> all;
        for (const Said& said : conversation.Texts()) all.push_back(said.message);
        return all;
    }
};

}  // namespace

TEST_F(ConversationTest, ABusyChatOutlivesTheServer) {
    for (int i = 0; i < 1000; ++i) {
        Say(TextMessage(ToText(i)));
        for (int reader = 1; reader <= Readers; ++reader) chat.Read(reader);
        // The file is read again at 0, 97, 194 and so on up to 970, that is 11 times, both before
        // and after the conversation has filled up.
        if (i % 97 > 0) continue;
        const Conversation again(path);
        EXPECT_EQ(All(again), All(chat)) << i;
        EXPECT_TRUE(again.UnreadBy(Readers, 0).empty()) << i;
    }
    EXPECT_EQ(chat.Texts().size(), Conversation::Length);
}

TEST_F(ConversationTest, WhoComesAndGoesReplacesNoTexts) {
    for (int i = 0; i < 250; ++i) Say(TextMessage(ToText(i)));
    TellOf(7, TEAM_OPERATION::JOIN);
    for (int i = 0; i < 400; ++i)
        for (const TEAM_OPERATION deed : {TEAM_OPERATION::JOIN, TEAM_OPERATION::LEFT}) TellOf(8, deed);
    // 250 texts, one notice about player 7 and one about player 8 make 252. Of the 800 notices
    // about player 8 the newest is kept, so the last one says LEFT.
    EXPECT_EQ(chat.Texts().size(), 252u);
    EXPECT_EQ(chat.Texts().back().message["_lcattrs"]["action"], "LEFT");
    EXPECT_EQ(All(Conversation(path)), All(chat));
}
