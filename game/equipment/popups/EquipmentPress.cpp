/*
 * Plays the press as one sequence in real time: the head falls three times, every strike raises
 * Struck, and then the press opens. OnCreated stores the resting places of head and bed, which the
 * other methods measure from, so it has to run before them.
 */
#include "game/equipment/popups/EquipmentPress.h"

#include "engine/tween/Animate.h"
#include "game/audio/UnitsAudioHelper.h"

using namespace engine;

void EquipmentPress::OnCreated() {
    _top = head->AnchoredPosition();
    _bedPlace = bed->AnchoredPosition();
}

void EquipmentPress::Rest() {
    // A run that is still going would keep moving the head after the reset.
    if (_work) _work->Kill();
    _work = nullptr;
    head->SetAnchoredPosition(_top);
    bed->SetAnchoredPosition(_bedPlace);
    blank->SetActive(true);
    heat->SetActive(false);
}

void EquipmentPress::Work() {
    Rest();
    _work = Sequence::Create(this);
    _work->SetRealTime();
    _work->AppendPause(0.15f);
    // After each of these two strikes the head rises only partly, to depth 0.55 and then 0.4.
    for (const float rise : {0.45f, 0.6f}) {
        _work->Append(MoveHead(1, 0.12f, Ease::InQuad))->AppendCall({this, &EquipmentPress::Strike});
        _work->AppendPause(0.1f)->Append(MoveHead(1 - rise, 0.3f, Ease::OutQuad));
    }
    // At the last strike the press stays closed for a moment, which builds up tension.
    _work->Append(MoveHead(1, 0.12f, Ease::InQuad))->AppendCall({this, &EquipmentPress::Strike});
    _work->AppendPause(0.4f)->AppendCall({this, &EquipmentPress::Open});
    _work->Append(MoveHead(0, 0.25f, Ease::OutCubic));
}

void EquipmentPress::Strike() {
    heat->SetActive(true);
    sparks->Play();
    Animate::Shake(bed->Object(), {0, 10, 0}, 0.25f)->SetRealTime();
    UnitsAudioHelper::PlayeUIClip("EquipmentPress");
    Struck.Invoke();
}

void EquipmentPress::Open() {
    blank->SetActive(false);
    heat->SetActive(false);
}

Ref<Tween> EquipmentPress::MoveHead(float depth, float seconds, Ease ease) {
    // Depth counts from the resting place, not from where the head is now: with a reach of 100,
    // 0.55 means 55 below _top.
    const Ref<Tween> move = Animate::Slide(head, _top - Vector2(0, depth * reach), seconds);
    move->SetEase(ease);
    return move;
}
