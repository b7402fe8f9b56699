/*
 * Writes chat messages to JSON and reads them back, which must give the right class and lose
 * nothing.
 */
#include "game/chat/TextMessage.h"

#include <gtest/gtest.h>

using namespace engine;

// Compares the whole text, so the names, the order and the empty values of the keys are all fixed.
TEST(TextMessageTest, MessagesTravelUnderTheKeysThatAllSidesKnow) {
    BattleTextMessage invitation;
    invitation.RoomName = "Eagle's nest";
    invitation.ExpireAt = 1'798'000'000'123;
    invitation.SendAlias = "Zoë";
    const std::string text =
        R"({"_lctype":14,"_lctext":null,"_lcattrs":{},"_sent":true,"_isvip":false,"_serverAddr":null,)"
        R"("_plane":null,"_gameMode":0,"_roomName":"Eagle's nest","_matchVersion":0,"_title":0,)"
        R"("_alias":"Zoë","_expire":1798000000123,"_teamId":0})";
    EXPECT_EQ(invitation.Write().Write(), text);
    const auto read = TextMessage::Read(*Json::Parse(text));
    ASSERT_NE(dynamic_cast<BattleTextMessage*>(read.Get()), nullptr);
    EXPECT_EQ(read->Write(), invitation.Write());
}

TEST(TextMessageTest, APartOfACommandKeepsWhatTheWholeOneNeeds) {
    SubCmdTextMessage part;
    part.TextContent = "{\"gold\":";
    part.Cmd = "UPDATE_PROFILE";
    part.Compressed = true;
    part.CmdId = "7";
    part.Sequence = 1;
    part.Total = 3;
    // Fields that were not written or not read would make the two texts differ.
    part.Attributes = {{"type", "Group"}};
    const auto read = TextMessage::Read(part.Write());
    ASSERT_NE(dynamic_cast<SubCmdTextMessage*>(read.Get()), nullptr);
    EXPECT_EQ(read->Write(), part.Write());
}

TEST(TextMessageTest, WhatNoClassReadsIsNoMessage) {
    // Each text is valid JSON, so it is Read that turns them down: no type, no object, or a type
    // without a class.
    for (const char* text : {"{}", "[]", "7", R"({"_lctype": 13, "_lctext": "?"})"})
        EXPECT_FALSE(TextMessage::Read(*Json::Parse(text))) << text;
}
