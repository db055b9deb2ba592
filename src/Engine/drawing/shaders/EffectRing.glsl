#pragma shader Effects/Ring
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A ring of light that thins out as its particle grows old.
uniform vec4 _TintColor = vec4(1);

VARYING vec3 uv;
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xyz;
    tint = color * _TintColor;
}

#pragma fragment
void main() {
    float far = length(uv.xy * 2.0 - 1.0);
    float width = mix(0.30, 0.06, uv.z);
    float inner = smoothstep(0.94 - width * 3.0, 0.94, far);
    float ring = inner * inner * inner * (1.0 - smoothstep(0.94, 0.99, far));
    result = vec4(tint.rgb * ring + vec3(pow(ring, 6.0) * 0.35), tint.a);
}
