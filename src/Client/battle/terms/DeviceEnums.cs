namespace FleetClient;

/// <summary>Whether a device harms or helps.</summary>
public enum DeviceSkillType { None = 0, DamageSkill = 1, AssistSkill = 2 }

/// <summary>Why a tactical device can't be used now, or that it can.</summary>
public enum DeviceSkillTriggerStateEnum
{
    None = 0, TacticalDeviceNoUse = 1, PartsDamaged = 2, CD = 3, NoNums = 4, NoEnoughEnergy = 5, OutRange = 6,
    MinDisTance = 7, SelectForceField = 8, NoTarget = 9, SelectTargetPos = 10, MeetTrigger = 100,
}

/// <summary>Whether muzzles fire together or in turn.</summary>
public enum MuzzleLaunchTypeEnum { Volley = 0, Sequence = 1 }

/// <summary>Where a muzzle fires to.</summary>
public enum ShootDirTypeEnum { Target = 0, Muzzle = 1 }

/// <summary>How a muzzle sweeps while it fires.</summary>
public enum StrafeTypeEnum { None = 0, Loop = 1, Random = 2 }
