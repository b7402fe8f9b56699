#pragma once

#include "engine/ui/RawImage.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows a photo of the player's plane, and lets him share it with his friends. The first time brings
/// diamonds.
class SharePage : public AbstractPage {
public:
    struct Params {
        engine::Ref<engine::Texture> texture;
    };

    engine::Ref<engine::RawImage> picture;  // in a frame that takes the photo's proportions

    UIBinding::Property<engine::Text> Title;
    UIBinding::BoolProperty HasShared;        // ever
    UIBinding::IntProperty Count;             // the diamonds
    UIBinding::Property<engine::Text> Place;  // the file of the photo that he has just shared

    void ClickShare();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnRefresh() override;
    void OnBringIn() override;
    void OnFinishDismiss() override;

private:
    void ShowPicture(engine::Texture* photo);
    void RefreshProfile();
    /// Writes the photo into the player's folder, when it is shared for the first time.
    void Save();
    void OnShared(bool success, const engine::Text& answer);
    void Reward();

    std::string _bytes;  // the photo as a JPEG, once he has shared it
    std::string _localImagePath;
    bool _isPosting = false;
};
