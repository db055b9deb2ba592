#pragma shader Spaceship/Spaceship_Blinnphong_Fight_Check
// Hull of a ship in battle, with an outline.
#pragma include Hull.inc.glsl

#pragma pass
#pragma cull front
#pragma include HullOutline.inc.glsl

#pragma pass
#pragma include HullPass.inc.glsl
