#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/script/LuaEnvironment.h"

/// For whoever works on what moves: plays as a text says, and tells when pictures of it are taken.
///
///     # From the fourth second of the player's plane to the ninth, four pictures a second. He holds a key.
///     see 4 9 0.25
///     4.5 down D
///     6 up D
///     7 run BattlefieldUnitsMgr.Inst().PlayerUnitManager.Action:ApplyDamage(0, 20, DamageSource.Unknown)
///     # A finger goes from one place to another in 0.2 seconds. Places count from the left bottom corner.
///     8 drag 0.7 0.5 0.3 0.5 0.2
class Film : public engine::Component {
public:
    /// Reads a film, which begins with the battle, or in the hangar. A mistake in the text is an error.
    static Film* Open(std::string_view text, bool isOfBattle);

    bool IsSeen() const { return _time >= _first; }
    /// Whether to take a picture now; true once for each picture.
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
    bool CanBegin() const;
    void Play(const Cue& cue);
    void Drag(const std::vector<float>& way);

    std::vector<Cue> _cues;  // the events that are still to come
    float _first = 0;
    float _last = 10;
    float _interval = 0.5f;
    float _nextPicture = 0;
    float _time = -1;  // seconds since the film began
    bool _isOfBattle = true;
    engine::Ref<engine::LuaEnvironment> _scripts;
};
