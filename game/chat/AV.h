#pragma once

/// The messaging service. Nobody logs in yet.
class AV {
public:
    static void Logout() {}
};
