/*
 * Plays a timed text of key presses, drags and Lua scripts, and tells when pictures are due. Open
 * turns the lines into cues, sorts them and prepares the scripts. Update keeps the clock, which
 * stands at -1 until the film can begin, and plays the cues that are due. TakePicture goes by the
 * same clock, so pictures and events stay in step.
 */
#include "game/boot/Film.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/boot/Level2.h"
#include "game/common/DataUtil.h"
#include "game/common/DontDestroy.h"

using namespace engine;

namespace {

bool IsAction(const Text& word) { return word == "down" || word == "up" || word == "run" || word == "drag"; }

float Seconds(std::string_view text) {
    const auto seconds = ReadNumber<float>(text);
    if (!seconds) throw Error("\"" + Text(text) + "\" is no number of seconds");
    return *seconds;
}

}  // namespace

Film* Film::Open(std::string_view text, bool isOfBattle) {
    SceneObject* object = SceneObject::Create("Film");
    object->Add<DontDestroy>();
    Film* film = object->Add<Film>();
    film->_isOfBattle = isOfBattle;
    for (const Text& line : Split(text, '\n')) film->Read(Trim(line));
    // The stable sort keeps cues of the same time in the order of the text.
    std::ranges::stable_sort(film->_cues, {}, &Cue::time);
    // This has to follow the reading, because a "see" line may stand anywhere in the text.
    film->_nextPicture = film->_first;
    film->_scripts = Make<LuaEnvironment>();
    film->_scripts->Expose([](const ClassInfo&) { return true; }, true);
    return film;
}

void Film::Read(std::string_view line) {
    if (line.empty() || line.starts_with('#')) return;
    const auto words = Split(line, ' ');
    if (words.size() == 4 && words[0] == "see") {
        _first = Seconds(words[1]);
        _last = Seconds(words[2]);
        _interval = Seconds(words[3]);
    } else if (words.size() > 2 && IsAction(words[1])) {
        // The detail is the rest of the line, kept whole since a script may contain spaces. In
        // "4.5 down D" it begins at 3 + 4 + 2 = 9, so single spaces must part the first words.
        const size_t detail = words[0].Size() + words[1].Size() + 2;
        _cues.push_back({Seconds(words[0]), words[1], line.substr(detail)});
    } else {
        throw Error("a film knows see, down, up, run and drag, not: " + Text(line));
    }
}

bool Film::TakePicture() {
    if (_time < _nextPicture) return false;
    // Counts from the moment that was due, not from now, so a late frame does not shift the rest:
    // after a picture due at 4 and taken at 4.1, the next is due at 4.25.
    _nextPicture += _interval;
    return true;
}

void Film::Update() {
    const bool hasBegun = _time >= 0;
    // CanBegin is asked only until the clock starts at 0. After that the film runs on, even if the
    // player's unit is gone.
    if (hasBegun || CanBegin()) _time = hasBegun ? _time + Time::UnscaledDelta() : 0;
    while (!_cues.empty() && _cues.front().time <= _time) {
        // The cue is copied and removed before it plays, so one that throws is not played again in
        // the next frame.
        const Cue cue = _cues.front();
        _cues.erase(_cues.begin());
        Play(cue);
    }
}

bool Film::CanBegin() const {
    if (!_isOfBattle) return Level2::IsOpen();
    return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player();
}

void Film::Play(const Cue& cue) {
    if (cue.action == "run") {
        _scripts->Run(cue.detail, "film");
    } else if (cue.action == "drag") {
        Drag(DataUtil::ParseFloatList(cue.detail, ' '));
    } else {
        Input::Feed(
            {.kind = cue.action == "down" ? InputKind::KeyDown : InputKind::KeyUp, .text = cue.detail});
    }
}

void Film::Drag(const std::vector<float>& way) {
    if (way.size() != 5) throw Error("drag needs five numbers: two places and the seconds between them");
    const auto touch = [](InputKind kind, const Vector2& place) {
        const Vector2 screen(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
        // Places are shares of the screen: 0.7 on a width of 1920 is 1344.
        Input::Feed({.kind = kind, .finger = 1, .position = place * screen});
    };
    const Vector2 from(way[0], way[1]), to(way[2], way[3]);
    touch(InputKind::TouchDown, from);
    Tween::Between(
        this, from, to, [=](const Vector2& now) { touch(InputKind::TouchMove, now); }, way[4])
        ->SetEase(Ease::Linear)
        ->SetRealTime()
        ->OnComplete({this, [=] { touch(InputKind::TouchUp, to); }});
}
