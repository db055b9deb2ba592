namespace FleetClient;

/// <summary>Why a tactical device can't be used now, or that it can.</summary>
public enum DeviceSkillTriggerStateEnum
{
    None = 0, TacticalDeviceNoUse = 1, PartsDamaged = 2, CD = 3, NoNums = 4, NoEnoughEnergy = 5, OutRange = 6,
    MinDisTance = 7, SelectForceField = 8, NoTarget = 9, SelectTargetPos = 10, MeetTrigger = 100,
}
