#pragma once

/// The bulletins that the player has read. There are none yet.
class BulletinProfile {
public:
    void CheckBulletin(int bulletinId) {}
};
