/*
 * Reads numbered texts into a map that runs from the highest number down, and joins them in that
 * order.
 */
#include "game/operations/AnnouncementManager.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"

using namespace engine;

void AnnouncementManager::InitAnnouncement(const Json& obj) {
    // The texts are gathered in a map of their own, since a throw halfway through the loop must
    // not leave Announcements half filled.
    decltype(Announcements) read;
    for (const auto& [key, text] : obj.Members()) {
        const auto number = ReadNumber<int>(key);
        if (!number || !read.emplace(*number, text.ToText()).second)
            throw Error("no number of an announcement: " + key);
    }
    Announcements = std::move(read);
    Log::Info(Format("Announcements Count : {0}", Announcements.size()));
}

Text AnnouncementManager::AnnouncementText() const {
    const std::string line = "\n" + std::string(85, '-') + "\n";
    std::string all;
    for (const auto& [number, text] : Announcements) all += (all.empty() ? "" : line) + text.Str();
    return all;
}
