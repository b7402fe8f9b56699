/*
 * Passes game messages on to the registered marks; Mark::Handle then decides whether a mark
 * refreshes.
 */
#include "game/ui/pages/MarkModule.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

namespace UIMark {

void MarkModule::Construct() {
    Listen(MessengerName::MSG_UserProfileUpdate, &MarkModule::UserProfileUpdate);
    Listen(MessengerName::MSG_OAMarkUpdate, &MarkModule::UpdateOAMark);
}

void MarkModule::Handle(RefreshType type) {
    const auto marks = _marks;  // a refresh may show or hide other marks
    for (const auto& mark : marks)
        if (mark) mark->Handle(type);
}

void MarkModule::UpdateOAMark() {
    // The copy is needed here too, since marks that register or leave during the loop would
    // invalidate its iterators.
    const auto marks = _marks;
    for (const auto& mark : marks)
        if (mark) mark->OnActivitiesChanged();
}

}  // namespace UIMark
