#pragma shader Map/Circle
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// A ring on the ground whose line has the same width in world units for any radius, unless it would fill the ring or be too
// thin to be drawn without gaps. The mesh is a band with a radius of 50; uv0.y is 0 and 1 at its sides.
uniform vec4 _Color = vec4(0.35, 0.65, 0.95, 0.5);
uniform float _LineWidth = 0.1;    // in hundreds of units
uniform float _CircleWidth = 0.1;  // width of the glow

VARYING vec2 where;

#pragma vertex
void main() {
    vec3 world = ToWorld(position);
    vec3 outwards = world - place[3].xyz;
    float radius = length(outwards);
    where = vec2(uv0.x, uv0.y * 2.0 - 1.0);
    vec4 here = ToClip(world), next = ToClip(world + outwards / radius);
    float pixels = length((next.xy / next.w - here.xy / here.w) * _Screen.xy) * 0.5; // per world unit
    float width = min(max(max(_LineWidth, _CircleWidth) * 50.0, 1.5 / pixels), radius * 0.4);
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
