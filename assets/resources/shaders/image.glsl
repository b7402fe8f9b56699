// A whole picture as it is.
@cull none
@depth off

uniform sampler2D _MainTex;

VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    v_uv = uv;
    gl_Position = vec4(position.xy, 0.0, 1.0);
}
#else
void main() { result = texture(_MainTex, v_uv); }
#endif
