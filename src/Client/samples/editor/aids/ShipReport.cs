/*
 * Turns the copied values of a ship, its devices and its buffs into one string with colour tags.
 * Write empties a shared static builder, appends the ship's lines, a block for each device through
 * Add and finally the buffs, then returns the result. Since each call reuses that builder, calls
 * must not overlap.
 */
using System.Globalization;
using System.Text;

namespace FleetClient;

/// <summary>Writes what was copied of a ship as a text with a line for each thing.</summary>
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
        Line($"Structure {values.m_structureHp}   Shield {values.m_shieldHp}   Energy {values.m_curEnergy}");
        Line($"Armour: front {values.m_armorHpHead}, rear {values.m_armorHpTail}, "
            + $"left {values.m_armorHpLeft}, right {values.m_armorHpRight}");
        Line($"Speed {values.m_curSpeed:0.0}   Propulsion {values.m_spPropulsion}   "
            + $"Evasion {Percent(values.m_spMissRate)}");
        foreach (var device in devices)
        {
            Add(device);
        }

        Line("");
        // The count appears only for stacked buffs: id 12 with m_num 3 gives "12 x 3", with m_num
        // 1 just "12".
        Line(buffs.Count == 0 ? $"{Faint}No buffs{End}" : "Buffs: " + string.Join(", ",
            buffs.Select(static buff => buff.m_num > 1 ? $"{buff.m_buffId} x {buff.m_num}" : $"{buff.m_buffId}")));
        return text.ToString();
    }

    private static void Add(DeviceInfoData device)
    {
        // Stays 0 if the device is missing or of another type, so the line below shows the fail
        // reason instead of a countdown such as "2.5 s of 8.0".
        var left = (device.m_baseDevice as SPBaseDevice)?.GetRemainTimeFloat() ?? 0f;
        Line("");
        Line($"{device.m_name}  {Faint}{device.m_deviceId}{End}   "
            + (left > 0f ? $"{Waiting}{left:0.0} s{End} of {device.m_coolDown:0.0}" : device.m_failReason));
        Line($"{Faint}{device.m_useNum} uses, energy {device.m_energyCost}{End}");
        if (device.m_maxDamage > 0)
        {
            Line($"{Faint}damage {device.m_minDamage}-{device.m_maxDamage}, "
                + $"range {device.m_minShootRange}-{device.m_maxShootRange}, "
                + $"penetration {Percent(device.m_penetrationRate)}{End}");
            // Hit and critical rates are fractions, so 0.85 becomes 85 %, while the critical
            // damage is in ten-thousandths and goes through Percent.
            Line($"{Faint}hits {device.m_hitRate * 100f:0.#} %, critical {device.m_crit * 100f:0.#} % "
                + $"for {Percent(device.m_critDamage)}{End}");
        }

        if (device.m_maxSpeed > 0)
        {
            Line($"{Faint}shots: speed {device.m_maxSpeed}, structure {device.m_bulleMaxHp}{End}");
        }
    }

    /// <summary>
    /// Dividing by 100 turns ten-thousandths into percent: 1250 gives "12.5 %" and 10000 gives "100
    /// %".
    /// </summary>
    private static string Percent(int tenThousandths) =>
        (tenThousandths / 100f).ToString("0.#", CultureInfo.InvariantCulture) + " %";

    private static void Line(FormattableString line) => text.Append(line.ToString(CultureInfo.InvariantCulture)).Append('\n');

    private static void Line(string line) => text.Append(line).Append('\n');
}
