using System.Globalization;
using System.Text;
using static FleetClient.PlayersLanguage;

namespace FleetClient;

/// <summary>Formats the values of a ship as text, one line per value.</summary>
internal static class ShipReport
{
    private const string Faint = "<color=#8CA3BF>";
    private const string Waiting = "<color=#FFB547>";
    private const string End = "</color>";

    private static readonly StringBuilder text = new();

    public static string Write(
        Spaceship ship, SPInfoData values, List<DeviceInfoData> devices, List<BuffInfoData> buffs)
    {
        text.Clear();
        Line($"{ship.SpaceshipRData.m_shipName}  {Faint}{ship.EntityId}{End}");
        Line($"{Both("结构", "Hull")} {values.m_structureHp}   {Both("护盾", "Shield")} {values.m_shieldHp}   "
            + $"{Both("能量", "Energy")} {values.m_curEnergy}");
        Line($"{Both("装甲：舰首", "Armour: bow")} {values.m_armorHpHead}, {Both("舰尾", "stern")} {values.m_armorHpTail}, "
            + $"{Both("左翼", "left")} {values.m_armorHpLeft}, {Both("右翼", "right")} {values.m_armorHpRight}");
        Line($"{Both("航速", "Speed")} {values.m_curSpeed:0.0}   {Both("推进力", "Thrust")} {values.m_spPropulsion}   "
            + $"{Both("闪避率", "Evasion")} {Percent(values.m_spMissRate)}");
        foreach (var device in devices)
        {
            Add(device);
        }

        Line("");
        Line(buffs.Count == 0 ? $"{Faint}{Both("没有状态", "No effects")}{End}" : Both("状态：", "Effects: ") + string.Join(", ",
            buffs.Select(static buff => buff.m_num > 1 ? $"{buff.m_buffId} x {buff.m_num}" : $"{buff.m_buffId}")));
        return text.ToString();
    }

    private static void Add(DeviceInfoData device)
    {
        var left = (device.m_baseDevice as SPBaseDevice)?.GetRemainTimeFloat() ?? 0f;
        Line("");
        Line($"{device.m_name}  {Faint}{device.m_deviceId}{End}   "
            + (left > 0f ? $"{Waiting}{left:0.0} s{End} / {device.m_coolDown:0.0}" : device.m_failReason));
        Line($"{Faint}{Both("可用次数", "uses")} {device.m_useNum}, {Both("能量", "energy")} {device.m_energyCost}{End}");
        if (device.m_maxDamage > 0)
        {
            Line($"{Faint}{Both("伤害", "damage")} {device.m_minDamage}-{device.m_maxDamage}, "
                + $"{Both("射程", "range")} {device.m_minShootRange}-{device.m_maxShootRange}, "
                + $"{Both("穿透", "penetration")} {Percent(device.m_penetrationRate)}{End}");
            Line($"{Faint}{Both("命中", "hits")} {device.m_hitRate * 100f:0.#} %, "
                + $"{Both("暴击", "critical")} {device.m_crit * 100f:0.#} % "
                + $"{Both("暴伤", "for")} {Percent(device.m_critDamage)}{End}");
        }

        if (device.m_maxSpeed > 0)
        {
            Line($"{Faint}{Both("弹药：航速", "shots: speed")} {device.m_maxSpeed}, "
                + $"{Both("结构", "hull")} {device.m_bulleMaxHp}{End}");
        }
    }

    private static string Percent(int tenThousandths) =>
        (tenThousandths / 100f).ToString("0.#", CultureInfo.InvariantCulture) + " %";

    private static void Line(FormattableString line) => text.Append(line.ToString(CultureInfo.InvariantCulture)).Append('\n');

    private static void Line(string line) => text.Append(line).Append('\n');
}
