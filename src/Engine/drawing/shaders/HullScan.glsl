#pragma shader Spaceship/Spaceship_Blinnphong_UV2_FlowGlow_ShipScan_BuildAB
#pragma include Hull.inc.glsl
#pragma include HullScan.inc.glsl
