using FleetClient;
using PB;

namespace Orv;

/// <summary>Access to attributes. Missing ones are 0.</summary>
public static partial class AttributeComponentSystem
{
    public static int GetAttributeByType(this AttributeComponent self, AttributeTypeEnum type) =>
        self.Attributes.GetValueOrDefault(type);

    public static int GetLocalAttributeByType(this AttributeComponent self, ELocalAttributeType type) =>
        self.LocalAttributes.GetValueOrDefault(type);

    public static int GetDeviceAttributeByType(this AttributeComponent self, AttributeTypeEnum type, int deviceId) =>
        self.DeviceAttributes.GetValueOrDefault((deviceId, type));

    public static void SetAttributeByType(this AttributeComponent self, AttributeTypeEnum type, int value) =>
        self.Attributes[type] = value;

    /// <summary>Restores the hit points of hull and shield.</summary>
    public static void ResetAttribute(this AttributeComponent self)
    {
        self.Attributes[AttributeTypeEnum.SP_StructureHp] = self.GetAttributeByType(AttributeTypeEnum.SP_StructureMaxHp);
        self.Attributes[AttributeTypeEnum.SP_ShieldHp] = self.GetAttributeByType(AttributeTypeEnum.SP_ShieldMaxHp);
    }

    private static void Take(this AttributeComponent self, FightObject? source)
    {
        foreach (var one in source?.attrs ?? [])
        {
            self.Attributes[(AttributeTypeEnum)one.id] = one.value;
        }
    }

    private static void TakeDevice(this AttributeComponent self, int deviceId, FightDevice? device)
    {
        foreach (var one in device?.@base?.attrs ?? [])
        {
            self.DeviceAttributes[(deviceId, (AttributeTypeEnum)one.id)] = one.value;
        }
    }
}
