/*
 * Creates the copy of a template when the bound value first becomes true, and after that switches
 * the same copy on and off.
 */
#include "game/ui/binding/UGUIObjectLoaderBinding.h"

#include "engine/scene/Instantiate.h"

using namespace engine;

SceneObject* UGUIObjectLoaderBinding::LoadInstance(LoadTemplate& part) {
    if (!part.Template) return nullptr;
    // The copy is kept, so the values true, false, true create one object and activate it twice.
    if (!part.Copy) MakeCopy(part);
    part.Copy->SetActive(true);
    return part.Copy;
}

void UGUIObjectLoaderBinding::MakeCopy(LoadTemplate& part) {
    SceneObject* copy = Instantiate(part.Template->root, Object());
    part.Copy = copy;
    copy->SetChildIndex(part.SiblingIndex);
    copy->SetLocalRotation(part.Rotation);
    copy->SetLocalScale(part.Scale);
    auto* rectangle = copy->Need<Rectangle>();
    rectangle->SetAnchoredPosition(part.Position.XY());
    if (part.SizeDelta != Vector2()) rectangle->SetSizeDelta(part.SizeDelta);
}

void UGUIObjectLoaderBinding::HideInstance(const LoadTemplate& part) {
    // A value that starts as false finds no copy yet, and creates none.
    if (part.Copy) part.Copy->SetActive(false);
}

void UGUIObjectLoaderBinding::ApplyNewValue(bool value) {
    if (value)
        LoadInstance();
    else
        HideInstance();
}
