// First of two passes: draws the back faces of the hull, enlarged by some pixels. They are moved behind the ship, so that
// the outline surrounds the whole ship and not each of its parts.
uniform vec4 _OutlineColor = vec4(1);
uniform float _Outline = 0.5;                // width
uniform float _OutlinePixels = 5.0;          // pixels for a width of 1, at this distance or nearer:
uniform float _OutlineDistance = 300.0;
uniform float _OutlineState = 0.0;           // 0 for no outline

#ifdef VERTEX
void main() {
    vec3 outwards = normalize(DirectionToWorld(tangent.xyz));
    vec2 way = (vec4(outwards, 0.0) * _WorldToClip).xy * _Screen.xy;
    float width = _Outline * _OutlinePixels * step(0.5, _OutlineState);
    vec3 world = ToWorld(position);
    gl_Position = ToClip(world + (world - _Eye.xyz) * 0.04);
    width *= clamp(_OutlineDistance / gl_Position.w, 0.5, 1.0); // otherwise it would hide the shape of small ships
    gl_Position.xy += way / max(length(way), 1e-5) * width * 2.0 * _Screen.zw * gl_Position.w;
}
#else
void main() {
    if (_OutlineState < 0.5 || max(_DisintegrateAmount, _DisintegrateFactor) > 0.5) discard;
    result = vec4(_OutlineColor.rgb, 1.0);
}
#endif
