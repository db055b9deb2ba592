#pragma shader Scene/FloorLines
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Fine lines on a floor, as wide on the screen wherever they are. Those that would be thinner are fainter, and don't look
// dotted. A corner's tangent points away from the middle of its line, and says how wide half of it would be; uv1 is the way
// to the line's other end.
uniform vec4 _Color = vec4(1);
uniform float _LineWidth = 1.6;    // pixels

VARYING vec4 tint;
VARYING float shown;

#pragma vertex
void main() {
    vec3 world = ToWorld(position);
    vec3 outwards = DirectionToWorld(tangent.xyz);
    vec3 along = DirectionToWorld(uv1.xyz);
    float depth = ToClip(world).w;

    // A line that passes the eye begins before it: its width there would turn over.
    float deeper = dot(along, _WorldToClip[3].xyz);
    if (depth < 1.0 && deeper > 0.0) {
        float share = min((1.0 - depth) / deeper, 1.0);
        world += along * share;
        depth += deeper * share;
    }

    float drawn = depth * _LineWidth / (_Screen.y * length(_WorldToClip[1].xyz));
    gl_Position = ToClip(world + outwards * (drawn - tangent.w));

    // Seen at a slant a line is thinner still.
    vec2 side = (vec4(outwards, 0.0) * _WorldToClip).xy - gl_Position.xy / gl_Position.w * dot(outwards, _WorldToClip[3].xyz);
    float slant = min(length(side) / length(_WorldToClip[1].xyz), 1.0);
    shown = clamp(tangent.w / drawn, 0.0, 1.0) * smoothstep(0.25, 0.7, slant);
    tint = color * _Color;
}

#pragma fragment
void main() {
    result = vec4(tint.rgb, tint.a * shown);
}
