#pragma once

#include "engine/assets/Template.h"
#include "engine/scene/Routine.h"
#include "engine/ui/RawImage.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// A film about one of our planes, which fills the screen. The player can leave it, but then it brings
/// nothing.
class PopPage_AdFilm : public AbstractPage {
public:
    struct Params {
        engine::Text plane;
        int seconds = 0;
        engine::Callable<void(bool)> onEnd;  // hears whether he has watched all of it
    };

    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlaneIntro;
    UIBinding::Property<engine::Text> LeftTime;

    engine::Ref<engine::RawImage> screen;
    /// What the film is made of: a camera with its FilmView.
    engine::Ref<engine::Template> flight;

    void OnTapClose();

protected:
    void OnBringIn() override;
    void OnDismiss() override;
    void OnFinishDismiss() override;

private:
    void MakeFilm(const engine::Text& plane);
    engine::Routine CountDown(int seconds);

    engine::Ref<engine::SceneObject> _film;
    engine::Callable<void(bool)> _onEnd;
    bool _isWatched = false;
    bool _isAsked = false;  // whether he wants to leave it
};
