#include "game/boot/Film.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/DontDestroy.h"

using namespace engine;

namespace {
float Seconds(std::string_view text) {
    const auto seconds = ReadNumber<float>(text);
    if (!seconds) throw Error("no seconds: " + Text(text));
    return *seconds;
}
}  // namespace

Film* Film::Open(std::string_view text) {
    SceneObject* object = SceneObject::Create("Film");
    object->Add<DontDestroy>();
    Film* film = object->Add<Film>();
    for (const Text& line : Split(text, '\n')) film->Read(Trim(line));
    std::ranges::stable_sort(film->_cues, {}, &Cue::time);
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
    } else if (words.size() > 2 && (words[1] == "down" || words[1] == "up" || words[1] == "run")) {
        const size_t detail = words[0].Size() + words[1].Size() + 2;
        _cues.push_back({Seconds(words[0]), words[1], line.substr(detail)});
    } else {
        throw Error("a film knows see, down, up and run, not: " + Text(line));
    }
}

bool Film::TakePicture() {
    if (_time < _nextPicture) return false;
    _nextPicture += _interval;
    return true;
}

void Film::Update() {
    const bool hasBegun = _time >= 0;
    if (hasBegun || (BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player()))
        _time = hasBegun ? _time + Time::UnscaledDelta() : 0;
    while (!_cues.empty() && _cues.front().time <= _time) {
        const Cue cue = _cues.front();
        _cues.erase(_cues.begin());
        Play(cue);
    }
}

void Film::Play(const Cue& cue) {
    if (cue.action == "run") {
        _scripts->Run(cue.detail, "film");
    } else {
        Input::Feed(
            {.kind = cue.action == "down" ? InputKind::KeyDown : InputKind::KeyUp, .text = cue.detail});
    }
}
