#pragma shader Scene/StarBackground
#pragma queue background
#pragma blend add
#pragma cull off
#pragma depth off

// A flat, moving star texture with additive blending. A second texture makes the stars flicker.
uniform sampler2D _MainTex; // black
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);
uniform sampler2D _FlickerTex;
uniform vec4 _FlickerTex_ST = vec4(1, 1, 0, 0);
uniform float _isFlickering = 0.0;
uniform vec4 _Color = vec4(1);

VARYING vec2 uv;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xy;
}

#pragma fragment
void main() {
    vec3 stars = texture(_MainTex, uv * _MainTex_ST.xy + _MainTex_ST.zw).rgb;
    float flicker = texture(_FlickerTex, uv * _FlickerTex_ST.xy + _FlickerTex_ST.zw).r;
    result = vec4(stars * _Color.rgb * mix(1.0, flicker * 1.6, _isFlickering), 1.0);
}
