#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/script/LuaEnvironment.h"

/// For whoever works on flight: flies a battle as a text says, and tells when pictures of it are taken.
///
///     # From the fourth second of the player's plane to the ninth, four pictures a second. He holds a key.
///     see 4 9 0.25
///     4.5 down D
///     6 up D
///     7 run BattlefieldUnitsMgr.Inst().PlayerUnitManager.Action:ApplyDamage(0, 20, DamageSource.Unknown)
class Film : public engine::Component {
public:
    /// A mistake in the text is an error.
    static Film* Open(std::string_view text);

    bool IsSeen() const { return _time >= _first; }
    /// Once for each picture.
    bool TakePicture();
    bool IsOver() const { return _time > _last; }

    void Update() override;

private:
    struct Cue {
        float time;
        engine::Text action;
        engine::Text detail;
    };

    void Read(std::string_view line);
    void Play(const Cue& cue);

    std::vector<Cue> _cues;  // those that are still to come
    float _first = 0;
    float _last = 10;
    float _interval = 0.5f;
    float _nextPicture = 0;
    float _time = -1;  // since the player's first plane came
    engine::Ref<engine::LuaEnvironment> _scripts;
};
