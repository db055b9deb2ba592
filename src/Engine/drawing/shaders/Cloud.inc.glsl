// Particles that look like clouds, each with a different shape. They dissolve with age.
uniform vec4 _TintColor = vec4(1);

VARYING vec4 uv;                             // texture coordinates, age from 0 to 1, random number
VARYING vec4 tint;

#ifdef VERTEX
void CloudVertex() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0;
    tint = color * _TintColor;
}
#else
float Hash(vec2 cell) {
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}

float Noise(vec2 place) {
    vec2 cell = floor(place), within = fract(place);
    within = within * within * (3.0 - 2.0 * within);
    return mix(mix(Hash(cell), Hash(cell + vec2(1, 0)), within.x),
        mix(Hash(cell + vec2(0, 1)), Hash(cell + vec2(1, 1)), within.x), within.y);
}

float Cloud(vec2 place) {
    return Noise(place) * 0.55 + Noise(place * 2.3 + 7.0) * 0.30 + Noise(place * 5.1 + 3.0) * 0.15;
}

// Density of the cloud at a position from -1 to 1, given the noise there. 0 outside.
float Thickness(vec2 place, float cloud) {
    return max(0.0, 1.0 - dot(place, place) - (1.0 - cloud) * mix(0.7, 1.3, uv.z));
}
#endif
