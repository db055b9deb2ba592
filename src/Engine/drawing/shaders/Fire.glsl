#pragma shader Effect/Fire
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read
#pragma include Cloud.inc.glsl

// Fire particles: white where they are dense and new, otherwise in the particle's colour.
#pragma vertex
void main() {
    CloudVertex();
}

#pragma fragment
void main() {
    vec2 place = uv.xy * 2.0 - 1.0;
    float thick = Thickness(place, Cloud(place * 1.9 + uv.w * 91.0 + vec2(0.0, -uv.z * 0.8)));
    float heat = thick * thick * (1.0 - uv.z) * 1.2;
    result = vec4(tint.rgb * min(thick * 2.2, 1.0) + vec3(heat, heat * 0.75, heat * 0.4), tint.a);
}
