// Plain colours, as they are.
@keywords FOG_ON SKINNED
@default _Color 1 1 1 1

uniform sampler2D _MainTex;
uniform vec4 _Color;

VARYING vec4 v_color;
VARYING vec4 v_fog;
VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_color = color * _Color;
    v_fog = Fog(place);
    v_uv = uv;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    vec4 surface = texture(_MainTex, v_uv) * v_color;
    result = vec4(mix(surface.rgb, v_fog.rgb, v_fog.a), surface.a);
}
#endif
