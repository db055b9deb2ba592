// The first of two passes: the hull once more, grown by some pixels and seen from inside. It lies behind the whole ship, so
// that it runs around that alone and not around each part of it.
uniform vec4 _OutlineColor = vec4(1);
uniform float _Outline = 0.5;                // the width
uniform float _OutlinePixels = 5.0;          // what a width of 1 is
uniform float _OutlineState = 0.0;           // 0: none

#ifdef VERTEX
void main() {
    vec3 outwards = normalize(DirectionToWorld(tangent.xyz));
    vec2 way = (vec4(outwards, 0.0) * _WorldToClip).xy * _Screen.xy;
    float width = _Outline * _OutlinePixels * step(0.5, _OutlineState);
    vec3 world = ToWorld(position);
    gl_Position = ToClip(world + (world - _Eye.xyz) * 0.04);
    gl_Position.xy += way / max(length(way), 1e-5) * width * 2.0 * _Screen.zw * gl_Position.w;
}
#else
void main() {
    if (_OutlineState < 0.5 || max(_DisintegrateAmount, _DisintegrateFactor) > 0.5) discard;
    result = vec4(_OutlineColor.rgb, 1.0);
}
#endif
