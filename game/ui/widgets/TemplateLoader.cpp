/*
 * Puts a copy of a template below the object, at creation or on request, and then gives it its
 * place among the siblings and its transform.
 */
#include "game/ui/widgets/TemplateLoader.h"

#include "engine/assets/Bundle.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/Rectangle.h"

using namespace engine;

void TemplateLoader::OnCreated() {
    if (LoadOnAwake) LoadTemplate();
}

void TemplateLoader::LoadTemplate() {
    if (Go) return;
    const Ref<engine::Template> chosen = Template ? Template : Assets::Find<engine::Template>(TemplatePath);
    // Go stays empty here, so a later call tries again.
    if (!chosen) return;
    Go = Instantiate(chosen->root, Object());
    Go->SetChildIndex(SiblingIndex);
    Go->SetLocalPosition(Position);
    Go->SetLocalRotation(Rotation);
    Go->SetLocalScale(Scale);
    if (SizeDelta != Vector2::Zero) Go->Need<Rectangle>()->SetSizeDelta(SizeDelta);
}
