#pragma once

#include "engine/ui/Label.h"
#include "game/common/MonoSingleton.h"

/// Short lines for the pilot, the newest on top. Each goes in its own time, while the game is paused, too.
class TipMsgMgr : public MonoSingleton<TipMsgMgr> {
public:
    struct Options {
        // All times are in seconds.
        float fadein = 0.1f;
        float sustain = 5.5f;
        float fadeout = 1.5f;
        engine::Color color = engine::Color32{255, 122, 102};
    };

    /// The labels of the lines; their order does not matter.
    std::vector<engine::Ref<engine::Label>> TextArr;

    /// Shows a line. In a scene without TipMsgMgr only the log says so.
    static void PopTxtMsg(const engine::Text& text, const Options& options);
    /// Shows a line. When all are taken, it replaces the oldest one.
    void PopMsg(const engine::Text& text, const Options& options);

protected:
    void Construct() override;

private:
    size_t _next = 0;  // the line that is used next
};
