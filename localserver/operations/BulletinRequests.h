#pragma once

#include "localserver/Requests.h"

/// Gives what bulletins promise.
class BulletinRequests : public Requests {
public:
    void CheckBulletin(int bulletinId);
};
