namespace FleetClient;

/// <summary>From where a device is shown, which says how large and at what place.</summary>
public enum SkillPreviewEnum
{
    DeviceInfo = 0,
    FirstRecharge = 1,
    Gift68 = 2,
}
