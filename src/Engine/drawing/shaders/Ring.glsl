#pragma shader Effect/Ring
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A ring of light, such as a blast wave, that thins out as its particle grows old.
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
    float width = mix(0.5, 0.12, sqrt(uv.z));
    float inner = clamp((far - 0.95 + width) / width, 0.0, 1.0);
    float ring = pow(inner, 5.0) * (1.0 - smoothstep(0.95, 0.985, far));
    result = vec4(tint.rgb * ring + vec3(pow(ring, 4.0) * 0.25), tint.a);
}
