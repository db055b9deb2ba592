#pragma shader Scene/FloorLines
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Lines on a floor with constant width on the screen. Lines that should be thinner than that become transparent instead, so
// that they don't look dotted. The vertex tangent points away from the centre of the line, and its w is half the line's
// width; uv1 is the vector to the other end of the line.
uniform vec4 _Color = vec4(1);
uniform float _LineWidth = 1.6;    // pixels

VARYING vec4 tint;
VARYING float shown;

#pragma vertex
// Direction on the screen of a direction in the world; its length is for a depth of 1.
vec2 Shift(vec3 way, vec4 from) {
    return ((vec4(way, 0.0) * _WorldToClip).xy - from.xy / from.w * dot(way, _WorldToClip[3].xyz)) * _Screen.xy;
}

void main() {
    vec3 world = ToWorld(position);
    vec3 outwards = DirectionToWorld(tangent.xyz);
    vec3 along = DirectionToWorld(uv1.xyz);
    float depth = ToClip(world).w;

    // Clip lines that pass behind the camera, because their width would become negative there.
    float deeper = dot(along, _WorldToClip[3].xyz);
    if (depth < 1.0 && deeper > 0.0) {
        float share = min((1.0 - depth) / deeper, 1.0);
        world += along * share;
        depth += deeper * share;
    }

    // Lines seen at a low angle look thinner, so draw them wider and fainter.
    vec4 middle = ToClip(world);
    vec2 side = Shift(outwards, middle), way = normalize(Shift(along, middle));
    float slant = min(abs(side.x * way.y - side.y * way.x) / (length(_WorldToClip[1].xyz) * _Screen.y), 1.0);
    float drawn = depth * _LineWidth / (_Screen.y * length(_WorldToClip[1].xyz));
    gl_Position = ToClip(world + outwards * (drawn / max(slant, 0.2) - tangent.w));
    shown = clamp(tangent.w / drawn, 0.0, 1.0) * smoothstep(0.25, 0.7, slant);
    tint = color * _Color;
}

#pragma fragment
void main() {
    result = vec4(tint.rgb, tint.a * shown);
}
