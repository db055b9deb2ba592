namespace FleetClient;

/// <summary>Place in the UI that opens a device preview. Determines its size and position.</summary>
public enum SkillPreviewEnum
{
    DeviceInfo = 0,
    FirstRecharge = 1,
    Gift68 = 2,
}
