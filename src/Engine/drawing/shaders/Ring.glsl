#pragma shader Effect/Ring
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A ring of light, such as a shock wave. Gets thinner as the particle ages.
uniform vec4 _TintColor = vec4(1);

VARYING vec3 uv;                   // position from -1 to 1, width of the ring
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = vec3(uv0.xy * 2.0 - 1.0, mix(0.5, 0.12, sqrt(uv0.z)));
    tint = color * _TintColor;
}

#pragma fragment
void main() {
    float far = length(uv.xy);
    float inner = clamp((far - 0.95 + uv.z) / uv.z, 0.0, 1.0);
    float squared = inner * inner;
    float ring = squared * squared * inner * clamp((0.985 - far) / 0.035, 0.0, 1.0);
    float core = ring * ring;
    result = vec4(tint.rgb * ring + core * core * 0.25, tint.a);
}
