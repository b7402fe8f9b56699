#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

/// How the streaks of a boost look: configfile/speedlineparam.json. What that file leaves out has the values
/// here.
struct SpeedLineParam {
    bool enabled = true;
    float moveTime = 0.3f;  // seconds that a streak flies before it begins anew
    engine::Color lineColor = {1, 1, 1, 1};
    float num = 1;            // multiplies the time between two streaks
    float gene = 1;           // multiplies the distances at which they begin
    int width = 20;           // half the side of a square in the middle of the view that stays free;
    float beginPosXMin = 20;  // streaks that would begin in it begin so far to its side
    float beginPosxMax = 45;
    float beginPosZMin = 200;  // how far ahead they begin
    float beginPosZMax = 230;
    int colorGene = 1;  // opacity that a streak gains in a second
    int speed = 500;
    float alphaRadioMax = 0.8f;  // each streak has its own full opacity between these two
    float alphaRadioMin = 0.6f;
};

/// A streak that flies past the camera, again and again as long as it is wanted.
class SpeedLine : public engine::Component {
public:
    bool isActive = false;  // flies again and again; when false, it hides after the present flight

    void OnCreated() override;
    void Update() override;

    void Release(const SpeedLineParam& look);

private:
    void BeginMove();
    engine::Vector2 BeginPlace() const;
    void Show(float opacity);

    engine::Ref<engine::SpriteRenderer> _sprite;
    SpeedLineParam _look;
    float _alphaRadio = 0;
    float _opacity = 0;
    float _currentMoveTime = 0;
};
