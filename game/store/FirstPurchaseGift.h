#pragma once

/// The plane that the player gets for his first purchase with real money.
class FirstPurchaseGift {
public:
    static constexpr const char* Plane = "B301";

    /// Whether he has paid, and the plane waits for him.
    static bool CanReceive();
    /// Whether he can still get the plane. Before that he needs the store.
    static bool IsOffered();
};
