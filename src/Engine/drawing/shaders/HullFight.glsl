#pragma shader Spaceship/Spaceship_Blinnphong_Fight
// A ship's hull in battle.
#pragma include Hull.inc.glsl
#pragma include HullPass.inc.glsl
