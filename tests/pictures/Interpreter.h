#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/ui/Label.h"

/// Lets a page that is open speak one language after the other, as if it had been opened in each. It opens
/// with marked texts, which only say which text it is and what it is filled with.
class Interpreter {
public:
    /// All that the game offers.
    static const std::vector<std::string>& Languages();

    /// To be constructed before the page opens.
    Interpreter();
    /// Whatever the page shows now is written in this language: "German", or "Longer", see TextRoom.
    void Speak(const std::string& language);

private:
    struct Saying {
        engine::Ref<engine::Label> label;
        engine::Text marked;
        engine::Text said;
    };
    std::unordered_map<const engine::Label*, Saying> _sayings;
};
