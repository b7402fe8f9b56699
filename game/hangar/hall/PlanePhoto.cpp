/*
 * Fills in the logo and names, then draws them with the plane and reads the screen; Write comes
 * before Take.
 */
#include "game/hangar/hall/PlanePhoto.h"

#include "game/display/LocalizeUtils.h"
#include "game/player/UserProfile.h"
#include "game/settings/GameLogo.h"
#include "game/ui/binding/ImageBindings.h"

using namespace engine;

void PlanePhoto::Write(const Text& planeCode) {
    UIBinding::ShowPicture(logo, GameLogo::GetLoadingLogo());
    plane->SetText(LocalizeUtils::GetPlaneFullName(planeCode));
    pilot->SetText(UserProfile::Inst()->UserAlias);
}

Ref<Texture> PlanePhoto::Take(Camera& camera) const {
    camera.Draw();
    // Drawn second, so that the names lie over the plane.
    eye->Draw();
    return RenderTarget::ReadScreen();
}
