// A line that faces the camera, with the vertices that LineRenderer creates.
uniform vec4 _Color = vec4(1);

VARYING vec2 where;                // fraction of the length, and -1 to 1 across
VARYING vec4 tint;

#ifdef VERTEX
void main() {
    gl_Position = ToClip(ToWorld(position));
    where = vec2(uv0.x, uv0.y * 2.0 - 1.0);
    tint = color * _Color;
}
#endif
