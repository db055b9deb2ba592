#pragma shader Hidden/BloomAdd
#pragma blend add
#pragma cull off
#pragma depth off

// Adds the result of Bloom.glsl to the image. Drawn as a grid of cells; dark cells, which are the most, are moved out of
// the clipping range to save time.
uniform sampler2D _MainTex;
uniform float _Intensity = 0.9;

VARYING vec2 uv;

#pragma vertex
bool IsDark() {
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 middle = uv + uv0.xy;
    vec2 first = floor((middle - abs(uv0.xy)) * size + 0.5);
    vec2 last = (middle + abs(uv0.xy)) * size + 1.5;
    vec3 light = vec3(0.0);

    // Each sample is at the corner of four texels and returns their average.
    for (float y = first.y; y <= last.y; y += 2.0) {
        for (float x = first.x; x <= last.x; x += 2.0) {
            light = max(light, textureLod(_MainTex, vec2(x, y) / size, 0.0).rgb);
        }
    }
    return max(light.r, max(light.g, light.b)) < 0.007;    // less than two steps of an 8-bit colour
}

void main() {
    uv = position.xy * 0.5 + 0.5;
    gl_Position = vec4(position.xy, IsDark() ? 1.001 : 0.0, 1.0);
}

#pragma fragment
void main() {
    result = vec4(texture(_MainTex, uv).rgb, _Intensity);
}
