#include "game/ui/binding/UGUIObjectLoaderBinding.h"

#include "engine/scene/Instantiate.h"

using namespace engine;

SceneObject* UGUIObjectLoaderBinding::LoadInstance(LoadTemplate& part) {
    if (!part.Template) return nullptr;
    if (!part.IsLoad) MakeCopy(part);
    part.Template->SetActive(true);
    return part.Template;
}

void UGUIObjectLoaderBinding::MakeCopy(LoadTemplate& part) {
    SceneObject* copy = Instantiate(part.Template, Object());
    part.Template = copy;
    part.IsLoad = true;
    copy->SetChildIndex(part.SiblingIndex);
    copy->SetLocalRotation(part.Rotation);
    copy->SetLocalScale(part.Scale);
    auto* rectangle = copy->Need<Rectangle>();
    rectangle->SetAnchoredPosition(part.Position.XY());
    if (part.SizeDelta != Vector2()) rectangle->SetSizeDelta(part.SizeDelta);
}

void UGUIObjectLoaderBinding::HideInstance(const LoadTemplate& part) {
    if (part.IsLoad && part.Template) part.Template->SetActive(false);
}

void UGUIObjectLoaderBinding::ApplyNewValue(bool value) {
    if (value)
        LoadInstance();
    else
        HideInstance();
}
