#pragma once

/// Which bulletins the player has read. There are none yet.
class BulletinProfile {
public:
    void CheckBulletin(int bulletinId) {}
};
