#pragma once

#include <map>

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// What new versions brought.
class AnnouncementManager : public Singleton<AnnouncementManager> {
public:
    /// The texts by their numbers, the highest first.
    std::map<int, engine::Text, std::greater<>> Announcements;

    /// For scripts that show the text.
    bool ShowAnnouncement() const { return _showAnnouncement; }
    void SetShowAnnouncement(bool show) { _showAnnouncement = show; }  // for scripts

    /// Takes the texts from an object such as {"3": "New planes"}. Another value has none. A key that is no
    /// number, or a number that comes twice, is an error, and the old texts stay.
    void InitAnnouncement(const engine::Json& obj);
    /// All as one text, with rows of hyphens between them. For scripts; the page draws lines.
    engine::Text AnnouncementText() const;

private:
    bool _showAnnouncement = false;
};
