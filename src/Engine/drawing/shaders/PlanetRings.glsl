#pragma shader Scene/PlanetRings
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Rings of ice and dust around a planet, on a flat square with the planet at its centre. Includes the planet's shadow.
uniform vec4 _Color = vec4(0.90, 0.80, 0.62, 0.85);
uniform float _Inner = 0.55;       // inner radius, as a fraction of the outer radius
uniform float _Planet = 0.42;      // radius of the planet, as a fraction of the outer radius
uniform float _Seed = 3.0;

VARYING vec2 around;
VARYING vec3 world;
VARYING vec4 middle;               // position of the planet, and outer radius of the rings

#pragma vertex
void main() {
    world = ToWorld(position);
    gl_Position = ToClip(world);
    around = uv0.xy * 2.0 - 1.0;
    middle = vec4(place[3].xyz, length(place[0].xyz) * 0.5);
}

#pragma fragment
float Band(float at) {
    float cell = floor(at), within = fract(at);
    float here = fract(sin(cell * 78.233 + _Seed) * 43758.5453);
    float next = fract(sin((cell + 1.0) * 78.233 + _Seed) * 43758.5453);
    return mix(here, next, within * within * (3.0 - 2.0 * within));
}

void main() {
    float far = length(around);
    float pixel = fwidth(far);
    float at = (far - _Inner) / (1.0 - _Inner);
    float ring = smoothstep(0.0, 0.06 + pixel, at) * (1.0 - smoothstep(0.92 - pixel, 1.0, at));
    float thick = Band(at * 7.0) * 0.5 + Band(at * 23.0 + 5.0) * 0.3 + Band(at * 61.0) * 0.2 * clamp(0.01 / pixel, 0.0, 1.0);
    thick *= 1.0 - 0.85 * exp(-pow((at - 0.62) * 22.0, 2.0));

    vec3 from = world - middle.xyz, star = ToStar(middle.xyz);
    float behind = -dot(from, star);
    float beside = length(from + star * behind) / middle.w;
    float lit = 1.0 - step(0.0, behind) * (1.0 - smoothstep(_Planet * 0.8, _Planet * 1.1, beside));
    result = vec4(_Color.rgb * StarColor() * (0.06 + lit * (0.5 + thick * 0.6)), _Color.a * ring * (0.15 + thick * 0.85));
}
