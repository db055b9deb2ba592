#pragma shader Battle/Flame
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// Engine flame: a flickering cone, white at the nozzle, that fades out along its length (uv0.y).
uniform vec4 _TintColor = vec4(0.35, 0.75, 1.0, 1.0);
uniform float _Power = 1.0;
uniform float _Captain_Skill_023 = 0.0;      // 1 if the ship is cloaked

VARYING float along;
VARYING float soft;

#pragma vertex
void main() {
    float flicker = 1.0 + 0.10 * sin(BattleTime() * 47.0 + place[3].x) + 0.06 * sin(BattleTime() * 83.0 + place[3].z);
    vec3 world = ToWorld(position * vec3(1.0, 1.0, _Power * flicker));
    float facing = dot(normalize(DirectionToWorld(normal)), normalize(_Eye.xyz - world));
    gl_Position = ToClip(world);
    along = uv0.y;
    soft = abs(facing);
}

#pragma fragment
void main() {
    float left = 1.0 - along;
    float heat = left * left * left * soft * soft;
    float shown = (left * left + 0.35 * left) * soft;
    result = vec4(_TintColor.rgb + heat * 0.6, shown * 0.8 * _TintColor.a * min(_Power, 1.0) * (_Captain_Skill_023 > 0.5 ? 0.15 : 1.0));
}
