#pragma once

/// The packets that this program exchanges with battle rooms and chats. They follow the game's clock, so that
/// an evening needs only minutes, and can all get lost.
class Wire {
public:
    /// Loses every packet from now on, or none.
    static void Cut(bool isCut);
};
