#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The page that fills the screen while the game loads: a bar that moves by itself, a text for the present
/// step, and a tip.
class LoadingPage : public AbstractPage {
public:
    /// The bar's length, from 0 to 1.
    UIBinding::FloatProperty LoadingProgress;
    UIBinding::Property<engine::Text> LoadingText;
    UIBinding::Property<engine::Text> LoadingTip;
    UIBinding::Property<engine::Text> Logo;

    /// Lets the bar run from `start` to `maximum`, with this speed in a second. A negative start keeps its
    /// present length. The text is a key.
    void SetLoadingProgress(float start, float maximum, float speed, const engine::Text& textKey = "Loading");
    /// Sets the speed with which the bar reaches the maximum in this time. For scripts.
    void SetSpeed(float maximum, float leftTime);
    void StopLoadProgress() { _isRunning = false; }
    void ResumeLoadProgress();

    /// Stops the bar at this length, with a text that is no key.
    void SetDownloadProgress(float progress, const engine::Text& text);
    /// Stops the bar. The text stays when the bar runs again. For scripts.
    void StopLoadProgressWith(float progress, const engine::Text& text);

    /// Fills the bar to the maximum in this time, and waits until it is there.
    engine::Routine WaitForFilled(float maximum, float time);
    /// Fills the bar while the page fades out. The page below can be used immediately.
    engine::Routine GiveWay();

    void Update() override;

private:
    float _maxProgress = 1;
    float _progressSpeed = 0.2f;
    engine::Text _progressText = "";
    bool _isRunning = true;
};
