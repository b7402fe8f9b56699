#pragma once

namespace engine {

/// The readers of pictures, models, shaders and materials. A material is a text: its shader's name, below it
/// its values.
///
///     sprite
///         _TintColor = #ffffffcc
///         _MainTex = smoke           # a picture by name; "waves repeat" when it goes on beyond its edges
///         keywords = [FOG_ON]
void AddRenderReaders();

}  // namespace engine
