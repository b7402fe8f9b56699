#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Fills the screen while the game loads: a bar that runs by itself, what is being done, and a tip.
class LoadingPage : public AbstractPage {
public:
    /// From 0 to 1.
    UIBinding::FloatProperty LoadingProgress;
    UIBinding::Property<engine::Text> LoadingText;
    UIBinding::Property<engine::Text> LoadingTip;
    UIBinding::Property<engine::Text> Logo;

    /// Lets the bar run from start (or from where it is, when that is negative) to the maximum, by so much
    /// each second. The text is a key.
    void SetLoadingProgress(float start, float maximum, float speed, const engine::Text& textKey = "Loading");
    /// Lets it run so that it arrives in time.
    void SetSpeed(float maximum, float leftTime);
    void StopLoadProgress() { _isRunning = false; }
    void ResumeLoadProgress();

    /// Stops the bar there, under a text for people.
    void SetDownloadProgress(float progress, const engine::Text& text);
    /// The text also stays when it runs again.
    void StopLoadProgressWith(float progress, const engine::Text& text);

    /// Fills the bar quickly, and waits for that time; not when it is there already.
    engine::Routine WaitForFilled(float maximum, float time);
    /// Fills the bar while the page fades. What lies below can be used at once.
    engine::Routine GiveWay();

    /// The name of the game as a picture, for this language and store.
    static engine::Text GetLoadingLogo();

    void Update() override;

private:
    float _maxProgress = 1;
    float _progressSpeed = 0.2f;
    engine::Text _progressText = "";
    bool _isRunning = true;
};
