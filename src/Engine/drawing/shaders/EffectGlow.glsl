#pragma shader Effects/Glow
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// Particles of light. A texture, if there is one, gives the shape; otherwise it is round and soft with a bright heart.
uniform sampler2D _MainTex; // white
uniform vec4 _TintColor = vec4(1);
uniform float _Heart = 0.6;                  // how far the middle burns out to white

VARYING vec2 uv;
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xy;
    tint = color * _TintColor;
}

#pragma fragment
void main() {
    vec2 place = uv * 2.0 - 1.0;
    float far = max(0.0, 1.0 - dot(place, place));
    float soft = far * far * far;
    float heart = pow(far, 14.0) * _Heart;
    vec4 picture = texture(_MainTex, uv);
    result = vec4((tint.rgb * soft + vec3(heart)) * picture.rgb, tint.a * picture.a);
}
