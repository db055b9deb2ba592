namespace FleetClient;

/// <summary>Whether a device does damage or supports.</summary>
public enum DeviceSkillType { None = 0, DamageSkill = 1, AssistSkill = 2 }

/// <summary>Whether a tactical device can be used now, or the reason why not.</summary>
public enum DeviceSkillTriggerStateEnum
{
    None = 0, TacticalDeviceNoUse = 1, PartsDamaged = 2, CD = 3, NoNums = 4, NoEnoughEnergy = 5, OutRange = 6,
    MinDisTance = 7, SelectForceField = 8, NoTarget = 9, SelectTargetPos = 10, MeetTrigger = 100,
}

/// <summary>Whether muzzles fire together or one after another.</summary>
public enum MuzzleLaunchTypeEnum { Volley = 0, Sequence = 1 }

/// <summary>Firing direction: towards the target, or straight ahead from the muzzle.</summary>
public enum ShootDirTypeEnum { Target = 0, Muzzle = 1 }

/// <summary>Change of a muzzle's direction while it fires.</summary>
public enum StrafeTypeEnum { None = 0, Loop = 1, Random = 2 }
