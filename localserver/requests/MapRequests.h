#pragma once

#include "localserver/requests/Requests.h"

/// The map of enemy bases.
class MapRequests : public Requests {
public:
    void RefreshMap();
};
