/*
 * Tries two helpers of the workbench on objects built in memory. Pictures go through
 * RecordPNG::TrimAlpha as small pixel lists whose visible part can be counted by hand. A rig is
 * given a bare model, and one call of PositionPlane has to move its parts, hand out materials and
 * connect the petals.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/render/MeshRenderer.h"
#include "game/battle/flight/effects/TailpipeControl.h"
#include "game/battle/workbench/PositionObject.h"
#include "game/battle/workbench/RecordPNG.h"
#include "tests/engine/LogNotes.h"

using namespace engine;

TEST(WorkbenchTest, PicturesAreCroppedToWhatIsSeen) {
    // An alpha of 1 already counts as seen, so the crop asks for any alpha above zero and not for
    // a visible minimum.
    const Color32 clear(0, 0, 0, 0), seen(1, 2, 3, 1);
    const auto crop = [](int width, std::vector<Color32> pixels) {
        return RecordPNG::TrimAlpha(Make<Texture>(width, static_cast<int>(pixels.size()) / width, pixels));
    };
    EXPECT_FALSE(crop(2, {clear, clear, clear, clear}));
    // The seen pixels have the indices 4 and 8, which is column 1 of row 1 and column 2 of row 2.
    // Their common rectangle is 2 by 2, and its two clear corners stay in the result.
    const auto part = crop(3, {clear, clear, clear, clear, seen, clear, clear, clear, seen});
    EXPECT_EQ(part->Width(), 2);
    EXPECT_EQ(part->Pixels(), (std::vector{seen, clear, clear, seen}));
    const auto full = Make<Texture>(2, 2, std::vector{seen, clear, clear, seen});
    EXPECT_EQ(RecordPNG::TrimAlpha(full), full);
}

TEST(WorkbenchTest, ANewModelFitsIntoItsRig) {
    Engine engine;
    std::vector<std::string> errors;
    const LogNotes hear{errors, LogNotes::Everything};
    auto* rig = SceneObject::Create("Rig")->Add<PositionObject>();
    const Ref<SceneObject> model = SceneObject::Create("New model");
    rig->Airframe = model;
    rig->lzMat = Make<Material>();
    rig->planeMat = Make<Material>();
    for (const char* part : {"TL", "wingLightRed", "ML0"}) SceneObject::Create(part, rig->Object());
    // The markers share one place, so any part that was moved shows it. TR is missing here, which
    // gives the one error expected below.
    for (const char* marker : {"TL", "ML0", "MR0", "ML1", "MR1"})
        SceneObject::Create(marker, model)->SetPosition({7, 0, 1});
    auto* gear = SceneObject::Create("lz_front", model)->Add<MeshRenderer>();
    auto* wing = SceneObject::Create("Skin", SceneObject::Create("WingL", model))->Add<MeshRenderer>();
    SceneObject* right = SceneObject::Create("Petal", SceneObject::Create("VN_R2", model));
    SceneObject* only = SceneObject::Create("Petal", SceneObject::Create("VN_2", model));

    rig->PositionPlane();
    EXPECT_EQ(errors, std::vector<std::string>{"TR is null"});
    // wingLightRed has no marker of its own in this model, yet it must end up where TL is.
    for (const char* part : {"TL", "wingLightRed", "ML0"})
        EXPECT_EQ(rig->Object()->Find(part)->Position(), Vector3(7, 0, 1)) << part;
    EXPECT_FALSE(model->Find("TL"));
    EXPECT_EQ(gear->SharedMaterial(), rig->lzMat);
    EXPECT_EQ(wing->SharedMaterial(), rig->planeMat);
    EXPECT_EQ(model->Get<TailpipeControl>()->r2, right);
    // A petal whose parent names no side goes into the left slot.
    EXPECT_EQ(model->Get<TailpipeControl>()->l2, only);
    EXPECT_EQ(model->Name(), "Airframe");
}
