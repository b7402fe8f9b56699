#pragma once

/// The messaging service. Nobody logs in there yet.
class AV {
public:
    static void Logout() {}
};
