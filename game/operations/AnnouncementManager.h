#pragma once

#include <map>

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// What new versions brought, as one text with the newest first.
class AnnouncementManager : public Singleton<AnnouncementManager> {
public:
    /// The texts by their numbers, the highest first.
    std::map<int, engine::Text, std::greater<>> Announcements;

    /// For those who show the text.
    bool ShowAnnouncement() const { return _showAnnouncement; }
    void SetShowAnnouncement(bool show) { _showAnnouncement = show; }

    /// Takes the texts from an object such as {"3": "New planes"}. Another value has none. A key that is no
    /// number, or a number that comes twice, is an error, and the old texts stay.
    void InitAnnouncement(const engine::Json& obj);
    engine::Text AnnouncementText() const;

private:
    bool _showAnnouncement = false;
};
