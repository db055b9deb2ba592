/*
 * Looks up a device by id and converts its script table to a DeviceTData. The port returns the raw
 * table, and DeviceStorage converts it inside a try block, so a ScriptException from the
 * conversion costs the caller one device instead of reaching it. Null therefore has three causes:
 * no port, no table or an invalid table, and only the last is logged here.
 */
namespace FleetClient;

/// <summary>Ship device, such as a weapon, as described by the Lua scripts.</summary>
[ScriptRow]
public sealed partial class DeviceTData
{
    public int Id { get; }
    public int DeviceId { get; }
    public string? Name { get; }
    public string? Role { get; }
    [ScriptKey(null)] public string? DeviceIconRI { get; }
    /// <summary>
    /// The script key ends in RN although the property ends in RI, so search the scripts for the
    /// key, not the property name.
    /// </summary>
    [ScriptKey("skillIconRN")] public string? SkillIconRI { get; }
    [ScriptKey(null)] public string? Describe { get; }
    public string? SkillDesc { get; }
    [ScriptKey(null)] public int Rare { get; }
    [ScriptKey(null)] public string? BlockSizeId { get; }
    public DeviceTypeEnum DeviceType { get; }
    /// <summary>
    /// Weapon details come from DeviceTypeWeaponStorage, those of other devices from
    /// DeviceTypeAuxiliaryStorage, both by device id.
    /// </summary>
    public DeviceMainTypeEnum MainType { get; }
    public DeviceSubTypeEnum SubType { get; }
    [ScriptKey(null)] public string? TipsTags { get; }
    [ScriptKey(null)] public int MuzzleGroup { get; }
    [ScriptKey(null)] public int Cpu { get; }
    public float Mass { get; }
    public int EnergyCost { get; }
    public float PreCoolDown { get; }
    public float CoolDown { get; }
    public int AvailableNum { get; }
    /// <summary>
    /// Key for DeviceSkillRenderStorage.
    /// </summary>
    public int SkillRenderId { get; }
    [ScriptKey("aiUseType")] public int AIUseType { get; }
}

[ScriptPort]
public interface DeviceStorageI
{
    ScriptTable? GetDataByDeviceId(int deviceId);
}

/// <summary>Reads devices from the Lua scripts. Unlike the other readers, it logs invalid rows and returns null.</summary>
public sealed class DeviceStorage : ScriptStorage<DeviceStorage, DeviceStorageI>
{
    public DeviceTData? GetDataByDeviceId(int deviceId)
    {
        // This call is outside the try block, so an exception from the port itself reaches the
        // caller.
        var row = Port?.GetDataByDeviceId(deviceId);
        try
        {
            // A null table skips the conversion and gives null without a log entry.
            return row?.As<DeviceTData>();
        }
        catch (ScriptException error)
        {
            Logger.LogErrorUnlimited($"Device : deviceId({deviceId}) : Exception({error})");
            return null;
        }
    }
}
