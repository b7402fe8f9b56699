// Cloud billboards: white in the sun, shaded below, lost in the haze far away.
@keywords FOG_ON
@blend alpha
@cull none
@depth read
@default _TintColor 1 1 1 1
@default _ShadeColor 0.62 0.72 0.86 1

uniform sampler2D _MainTex;
uniform vec4 _TintColor;
uniform vec4 _ShadeColor;

VARYING vec4 v_color;
VARYING vec4 v_fog;
VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_color = color * _TintColor;
    v_fog = Fog(place);
    v_uv = uv;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    vec4 puff = texture(_MainTex, v_uv);
    vec3 lit = mix(_ShadeColor.rgb, vec3(1.0), puff.r) * v_color.rgb;
    float seen = puff.a * v_color.a * (1.0 - v_fog.a * 0.6);
    result = vec4(mix(lit, v_fog.rgb, v_fog.a * 0.8), seen);
}
#endif
