// The land of the world map: its picture, with finer grain than that has.
@default _Grain 0.28 0 0 0

uniform sampler2D _MainTex;
uniform sampler2D _GrainTex;  // r: coarse, g: fine
uniform float _Grain;

VARYING vec2 v_uv;
VARYING vec2 v_place;

#ifdef VERTEX
void main() {
    v_uv = uv;
    v_place = position.xz + vec2(0.3, 0.8) * position.y;
    gl_Position = toPicture * vec4(WorldPosition(), 1.0);
}
#else
void main() {
    float grain = texture(_GrainTex, v_place.yx * 0.31).r + texture(_GrainTex, v_place * 0.83).g - 1.0;
    result = vec4(texture(_MainTex, v_uv).rgb * (1.0 + grain * _Grain), 1.0);
}
#endif
