#pragma shader Map/Circle
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// A ring on the ground, as wide in the world whatever the size of the ring, unless that would fill it. The mesh is a band
// of radius 50 whose sides are told by uv0.y.
uniform vec4 _Color = vec4(0.35, 0.65, 0.95, 0.5);
uniform float _LineWidth = 0.1;    // hundreds of units
uniform float _CircleWidth = 0.1;  // the glow's

VARYING vec2 where;

#pragma vertex
void main() {
    vec3 world = ToWorld(position);
    vec3 outwards = world - place[3].xyz;
    float radius = length(outwards);
    where = vec2(uv0.x, uv0.y * 2.0 - 1.0);
    float width = min(max(_LineWidth, _CircleWidth) * 50.0, radius * 0.4);
    gl_Position = ToClip(world + outwards / radius * where.y * width);
}

#pragma fragment
void main() {
    float away = abs(where.y);
    float pixel = fwidth(where.y);
    float line = 1.0 - smoothstep(0.12, 0.12 + pixel * 1.5, away);
    float glow = (1.0 - away) * (1.0 - away) * 0.3;
    result = vec4(_Color.rgb, _Color.a * (line + glow));
}
