/*
 * Turns a team notice into a localized line, with its own color for members who leave.
 */
#include "game/chat/pages/TeamActionItem.h"

#include "engine/data/Json.h"
#include "engine/reflect/TextConversion.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;

/// The message's text is the list of values that its notice tells.
void TeamActionItem::SetUp(const TextMessage& message) {
    // The reference cast throws on any other kind of message, so this view must only get an
    // ActionTextMessage.
    const auto& notice = dynamic_cast<const ActionTextMessage&>(message);
    // Text that is not valid JSON gives a default value instead of an error.
    const Json values = Json::Parse(notice.TextContent).value_or(Json());
    LocalizeUtils::Arguments arguments;
    for (const Json& value : values.Items()) arguments.push_back(value.ToText());
    Msg = LocalizeUtils::GetTeamOperation(notice.Action, arguments);
    Alias = notice.SendAlias;
    Color = notice.Action == ToText(TEAM_OPERATION::LEFT) ? LeftColor : NormalColor;
}
