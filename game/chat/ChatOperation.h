#pragma once

/// What players' devices and the messaging service tell each other. A packet is a JSON object: "do" has the
/// name of the operation, and the other members are its values. Times are in milliseconds.
enum class ChatOperation {
    // A device asks. The answer repeats "ask", a number of the device's choice. Only LogIn has none.
    LogIn,    // user, signature; from an earlier connection: joined conversations, time of the newest message
    Say,      // conversation, message, isTransient, key: when one comes twice, the second is not said again
    History,  // conversation, limit, since
    Read,     // conversation
    Create,   // a conversation for a new team
    Join,     // conversation
    Leave,    // conversation

    // The service answers.
    Greet,     // number: the device has to sign it
    LoggedIn,  // conversations in which the player is: id, number of unread messages, id of the last of them.
               // What he has missed comes before
    Refused,   // why; the connection ends
    Replaced,  // the player has logged in elsewhere; the connection ends
    Answer,    // ask, isDone; id and time of what was said; id of what was created

    Message  // conversation, id, time, player, message, isUnread; those of a History repeat its "ask"
};
