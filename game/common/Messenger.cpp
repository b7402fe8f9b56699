/*
 * Finds and removes the listeners of an event in a table that owns them, and builds the errors for
 * wrong use. Clearing an unknown event is allowed, while removing a listener from one throws.
 */
#include "game/common/Messenger.h"

#include "engine/data/Format.h"

using namespace engine;

// The table keeps ownership; the pointer is valid until the event is erased.
MessengerEntry* Messenger::Find(std::string_view event) {
    const auto found = _table->find(event);
    return found == _table->end() ? nullptr : found->second.get();
}

MessengerEntry& Messenger::FindForRemoval(std::string_view event) {
    MessengerEntry* found = Find(event);
    if (!found)
        throw ListenerException(Format(
            "Attempting to remove listener for type {0} but Messenger doesn't know about this event type.",
            event));
    return *found;
}

// The event must be in the table, because erasing the end iterator is undefined. ClearListener
// therefore asks Find first.
void Messenger::Erase(std::string_view event) { _table->erase(_table->find(event)); }

void Messenger::ClearListener(std::string_view event) {
    if (Find(event)) Erase(event);
    // Script listeners are cleared even when the table has no entry for the event.
    ClearScripts(event);
}

// Place {2} occurs twice in the message, so both types read "Callback"; the words in `doing` and
// `done` tell the cases apart.
void Messenger::ThrowOtherListeners(std::string_view event, std::string_view doing, std::string_view done) {
    throw ListenerException(Format(
        "Attempting to {0} listener with inconsistent signature for event type {1}. Current listeners have "
        "type {2} and listener being {3} has type {2}",
        doing, event, "Callback", done));
}
void Messenger::ThrowDifferent(std::string_view event) {
    throw BroadcastException(Format(
        "Broadcasting message {0} but listeners have a different signature than the broadcaster.", event));
}
void Messenger::ThrowUnheard(std::string_view event) {
    throw BroadcastException(Format("Broadcasting message {0} but no listener found.", event));
}
