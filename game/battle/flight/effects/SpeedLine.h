#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

/// How the streaks of a boost look: configfile/speedlineparam.json. What that leaves out is as here.
struct SpeedLineParam {
    bool enabled = true;
    float moveTime = 0.3f;  // seconds of a streak, which begins anew then
    engine::Color lineColor = {1, 1, 1, 1};
    float num = 1;            // factor of the time between two streaks
    float gene = 1;           // scales the places where they begin
    int width = 20;           // around the middle of the view a square of twice this size stays free:
    float beginPosXMin = 20;  // what would begin in it begins so far to its side
    float beginPosxMax = 45;
    float beginPosZMin = 200;  // ahead
    float beginPosZMax = 230;
    int colorGene = 1;  // how fast they appear: opacity in a second
    int speed = 500;
    float alphaRadioMax = 0.8f;  // each has its own full opacity
    float alphaRadioMin = 0.6f;
};

/// A streak that flies past the camera, again and again as long as it is wanted.
class SpeedLine : public engine::Component {
public:
    bool isActive = false;  // else it hides after the present flight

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
