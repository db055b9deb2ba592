// Draws a texture over the whole render target.
uniform sampler2D _MainTex;

VARYING vec2 uv;

#ifdef VERTEX
void main() {
    gl_Position = vec4(position.xy, 0.0, 1.0);
    uv = position.xy * 0.5 + 0.5;
}
#else
// Averages five samples with a distance in source pixels. Repeated use creates a wide, soft blur.
vec4 Spread(vec2 place, float pixels) {
    vec2 way = pixels / vec2(textureSize(_MainTex, 0));
    return texture(_MainTex, place) * 0.28
        + (texture(_MainTex, place + way) + texture(_MainTex, place - way)
        + texture(_MainTex, place + vec2(way.x, -way.y)) + texture(_MainTex, place + vec2(-way.x, way.y))) * 0.18;
}

// Averages nine samples along an axis, with a distance in source pixels.
vec4 SpreadAlong(vec2 axis, float pixels) {
    vec2 way = axis * pixels / vec2(textureSize(_MainTex, 0));
    return texture(_MainTex, uv) * 0.227
        + (texture(_MainTex, uv + way * 1.385) + texture(_MainTex, uv - way * 1.385)) * 0.316
        + (texture(_MainTex, uv + way * 3.231) + texture(_MainTex, uv - way * 3.231)) * 0.0705;
}
#endif
