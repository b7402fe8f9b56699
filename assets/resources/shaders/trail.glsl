// Vapour and smoke ribbons: soft towards both edges and before the eye, and fading along the last part of their
// length.
@keywords FOG_ON
@blend alpha
@cull none
@depth read
@default _TintColor 1 1 1 1
@default _Fading 0
@default _Clear 22

uniform vec4 _TintColor;
uniform float _Fading;
uniform float _Clear;  // it fades nearer than this, where it would take the view

VARYING vec4 v_color;
VARYING float v_across;
VARYING float v_left;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_color = color * _TintColor;
    v_color.a *= (1.0 - Fog(place).a) * smoothstep(0.25 * _Clear, _Clear, distance(place, cameraPosition.xyz));
    v_across = uv.y * 2.0 - 1.0;
    v_left = 1.0 - uv.x;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    float soft = (1.0 - v_across * v_across) * clamp(v_left / max(_Fading, 0.001), 0.0, 1.0);
    result = vec4(v_color.rgb, v_color.a * soft);
}
#endif
