// A texture multiplied by the vertex colour and the material colour, for all kinds of flat images.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);
uniform vec4 _Color = vec4(1);
uniform vec4 _TintColor = vec4(1);

VARYING vec2 uv;
VARYING vec4 tint;

#ifdef VERTEX
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xy * _MainTex_ST.xy + _MainTex_ST.zw;
    tint = color * _Color * _TintColor;
}
#endif
