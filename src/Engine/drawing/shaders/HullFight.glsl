#pragma shader Spaceship/Spaceship_Blinnphong_Fight
// Hull of a ship in battle.
#pragma include Hull.inc.glsl
#pragma include HullPass.inc.glsl
