/*
 * Shows a photo, posts it through FBHelper and rewards the first success with diamonds. ClickShare
 * has the photo encoded and saved on the first attempt, and keeps the bytes for further ones. The
 * answer arrives later in OnShared, which ends the posting state and, on success, goes on to
 * Reward. Showing another photo, or none, drops the kept bytes.
 */
#include "game/social/pages/SharePage.h"

#include "engine/core/Log.h"
#include "engine/render/Pictures.h"
#include "engine/system/Files.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/display/UIDataUtils.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/platform/FBHelper.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void SharePage::OnCreate() {
    Title = LanguageManager::GetValue("SharePhoto");
    Count = CfgDataCollection::GetMiscCfgData().FirstShareRwdDiamond;
}

void SharePage::OnRefresh() { ShowPicture(Param.As<Params>().texture); }

void SharePage::OnBringIn() {
    RefreshProfile();
    Listen(MessengerName::MSG_UserProfileUpdate, &SharePage::RefreshProfile);
}

// The picture goes only when the dismissal has finished. Showing null also empties the bytes and
// the place.
void SharePage::OnFinishDismiss() {
    Param.Clear();
    ShowPicture(nullptr);
}

/// The frame stays within its place, and takes the proportions of the photo.
void SharePage::ShowPicture(Texture* photo) {
    picture->SetTexture(photo);
    // Empty bytes tell ClickShare to save again; old ones would post the previous photo.
    _bytes.clear();
    Place = "";
    if (!photo) return;
    Rectangle* frame = picture->Frame()->Object()->Parent()->Need<Rectangle>();
    const Vector2 room = frame->Object()->Parent()->Need<Rectangle>()->Size();
    const Vector2 size(static_cast<float>(photo->Width()), static_cast<float>(photo->Height()));
    // The smaller ratio makes both sides fit. A photo of 1600 by 900 in a room of 800 by 600 gives
    // min(0.5, 0.67), so the frame becomes 800 by 450.
    frame->SetSizeDelta(size * std::min(room.x / size.x, room.y / size.y));
}

void SharePage::RefreshProfile() { HasShared = UserProfile::Inst()->SharedPlane != 0; }

void SharePage::ClickShare() {
    const Texture* photo = picture->Texture();
    // One post at a time: further taps do nothing until OnShared resets the flag.
    if (!photo || _isPosting) return;
    if (_bytes.empty() && !Contain([&] { Save(); }))
        return TipsMar::Create("PostFail", UIDataUtils::RED_TXT_COLOR);
    const bool isStarloom = GameFramework::GameConfigExtensions::IsStarloomChannel();
    _isPosting = true;
    FBHelper::PostImage(_bytes, photo->Width(), photo->Height(),
                        LanguageManager::GetValue(isStarloom ? "FShareTitle_Helvan" : "FShareTitle"),
                        LanguageManager::GetValue("FShareDesc"), {this, &SharePage::OnShared});
}

void SharePage::Save() {
    const auto bytes = EncodeJpeg(*picture->Texture(), 90);
    const Text time = TimeFormatter::DeviceTime("yyyy-MM-dd-HH-mm-ss");
    _localImagePath = Files::PersistentFolder() + "/shareImage_" + time.Str() + ".jpg";
    const std::string content(bytes.begin(), bytes.end());
    Files::Write(_localImagePath, content);
    // Set last, so that an exception while encoding or writing leaves the bytes empty and the next
    // tap tries again.
    _bytes = content;
}

void SharePage::OnShared(bool success, const Text& answer) {
    // Reset before the result is looked at, so that he can try again after a failure too.
    _isPosting = false;
    Log::Info("Share Result : " + answer);
    if (!success) return TipsMar::Create("PostFail", UIDataUtils::RED_TXT_COLOR);
    if (!_bytes.empty()) Place = _localImagePath;  // he may have taken another one meanwhile
    Reward();
    TipsMar::Create("PostSuccess", UIDataUtils::GREEN_TXT_COLOR);
}

void SharePage::Reward() {
    UserProfile& player = *UserProfile::Inst();
    if (!player.SharedPlane) {
        // Marked locally at once, so that a second share does not pay again while the server's
        // profile is still on its way.
        player.SharedPlane = 1;
        CostHelper::IncreaseMoney(CostType::diamond, Count);
        GA::GameAnalysis::Reward_FirstSharePlane(Count);
    }
    GA::GameAnalysis::GA_SharePlane();
    // Sent after each successful share, not only the rewarded one.
    Client::Request("SharedPlaneSuccess");
}
