#pragma shader UI/Default
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Pictures of the UI, lines and filled areas: texture times vertex colour times _Color.
uniform sampler2D _MainTex; // white
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);
uniform vec4 _Color = vec4(1);

VARYING vec2 uv;
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xy * _MainTex_ST.xy + _MainTex_ST.zw;
    tint = color * _Color;
}

#pragma fragment
void main() {
    result = texture(_MainTex, uv) * tint;
}
