/*
 * Photographs planes one by one and crops each picture to its visible pixels. Start collects and
 * hides the planes, and ShowEach then shows one at a time and raises the flag record. OnDrawn,
 * which the camera calls after drawing, sees the flag, saves the picture and lowers it again. When
 * the list is done, the game quits.
 */
#include "game/battle/workbench/RecordPNG.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/render/Pictures.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "engine/system/System.h"
#include "game/battle/workbench/GetAllPlane.h"

using namespace engine;

/// The screen keeps no transparency, so the camera draws into a picture of its own.
void RecordPNG::OnCreated() {
    // Game time moves on by 0.04 seconds a frame, however long the saving takes; OnDestroyed puts
    // this back to 0.
    Time::SetCaptureStep(1 / 25.0f);
    auto* camera = Object()->Need<Camera>();
    if (!camera->target) camera->target = Make<RenderTarget>(Screen::Width(), Screen::Height());
    camera->Drawn.Add({this, &RecordPNG::OnDrawn});
}

void RecordPNG::OnDestroyed() { Time::SetCaptureStep(0); }

void RecordPNG::Start() {
    // A list filled beforehand is kept. The planes made here are found by GetPlanes only if the
    // GetAllPlane component sits on the object "Planes".
    if (auto* planes = Scenes::Find<GetAllPlane>(); planes && gos.empty()) {
        planes->GetAllPlanes();
        GetPlanes();
    }
    for (const auto& plane : gos)
        if (plane) plane->SetActive(false);
    StartRoutine(ShowEach());
}

void RecordPNG::GetPlanes() {
    const SceneObject* planes = Scenes::FindObject("Planes");
    if (!planes) return Log::Error("there is no object \"Planes\"", this);
    gos = planes->Children();
}

Routine RecordPNG::ShowEach() {
    co_await EndOfFrame();
    for (size_t i = 0; i < gos.size(); ++i) {
        if (currentgo) currentgo->SetActive(false);
        currentgo = gos[i];
        // The previous plane is hidden by now, so an empty entry costs no frame and yields no
        // picture.
        if (!currentgo) continue;
        // Raised before the waits, during which the camera draws the plane just shown.
        record = true;
        currentgo->SetActive(true);
        co_await EndOfFrame();
        co_await NextFrame();
    }
    System::Quit();
}

void RecordPNG::OnDrawn() {
    // The exchange lowers the flag at once, so later drawings of the same plane are not saved.
    if (!std::exchange(record, false) || !currentgo) return;
    const Ref<Texture> picture = TrimAlpha(Object()->Need<Camera>()->target->Read());
    // A plane of which nothing is visible gets no file.
    if (!picture) return;
    const auto bytes = EncodePng(*picture);
    Files::Write("PlanePNGs/" + currentgo->Name().Str() + ".png",
                 {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

Ref<Texture> RecordPNG::TrimAlpha(const Ref<Texture>& picture) {
    const int width = picture->Width(), height = picture->Height();
    const std::vector<Color32>& pixels = picture->Pixels();
    // The bounds start inside out, so the first visible pixel sets all four. If there is none, top
    // stays at -1.
    int left = width, right = -1, bottom = height, top = -1;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            if (pixels[static_cast<size_t>(y) * width + x].a == 0) continue;
            left = std::min(left, x), right = std::max(right, x);
            bottom = std::min(bottom, y), top = std::max(top, y);
        }
    if (top < 0) return nullptr;
    // Both edges belong to the picture: columns 3 to 7 are 5 wide.
    const int seenWidth = right - left + 1, seenHeight = top - bottom + 1;
    if (seenWidth == width && seenHeight == height) return picture;
    std::vector<Color32> seen;
    for (int y = bottom; y <= top; ++y) {
        // Rows lie one after the other: with a width of 10 and left at 3, row 2 starts at pixel
        // 23.
        const auto row = pixels.begin() + static_cast<ptrdiff_t>(y) * width + left;
        seen.insert(seen.end(), row, row + seenWidth);
    }
    return Make<Texture>(seenWidth, seenHeight, std::move(seen));
}
