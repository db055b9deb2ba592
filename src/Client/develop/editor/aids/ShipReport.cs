/*
 * Builds a multi-line text with colour tags from the copied values of a ship, its devices and its
 * buffs. CreateText clears the shared StringBuilder, writes the ship's lines, lets AddDevice
 * append a block per device and ends with the buffs. The ship's name and id and the remaining
 * cooldowns are read from the live objects instead of the copies. Because the builder is static,
 * calls must not overlap or come from several threads at once.
 */
using System.Globalization;
using System.Text;
using static FleetClient.PlayerLanguage;

namespace FleetClient;

/// <summary>Formats the values of a ship as text, one line per value.</summary>
internal static class ShipReport
{
    private const string FadedTag = "<color=#8CA3BF>";
    private const string CooldownTag = "<color=#FFB547>";
    private const string EndTag = "</color>";

    private static readonly StringBuilder report = new();

    public static string CreateText(
        Spaceship ship, SPInfoData shipValues, List<DeviceInfoData> devices, List<BuffInfoData> buffs)
    {
        report.Clear();
        Line($"{ship.SpaceshipRData.m_shipName}  {FadedTag}{ship.EntityId}{EndTag}");
        Line($"{CombineLanguages("结构", "Hull")} {shipValues.m_structureHp}   {CombineLanguages("护盾", "Shield")} "
            + $"{shipValues.m_shieldHp}   "
            + $"{CombineLanguages("能量", "Energy")} {shipValues.m_curEnergy}");
        Line($"{CombineLanguages("装甲：舰首", "Armour: bow")} {shipValues.m_armorHpHead}, "
            + $"{CombineLanguages("舰尾", "stern")} {shipValues.m_armorHpTail}, "
            + $"{CombineLanguages("左翼", "left")} {shipValues.m_armorHpLeft}, {CombineLanguages("右翼", "right")} "
            + $"{shipValues.m_armorHpRight}");
        Line($"{CombineLanguages("航速", "Speed")} {shipValues.m_curSpeed:0.0}   {CombineLanguages("推进力", "Thrust")} "
            + $"{shipValues.m_spPropulsion}   "
            + $"{CombineLanguages("闪避率", "Evasion")} {FormatPercent(shipValues.m_spMissRate)}");
        foreach (var device in devices)
        {
            AddDevice(device);
        }

        Line("");
        // A single stack shows just the id, while three stacks of buff 12 appear as "12 x 3".
        Line(buffs.Count == 0 ? $"{FadedTag}{CombineLanguages("没有状态", "No effects")}{EndTag}"
            : CombineLanguages("状态：", "Effects: ") + string.Join(", ",
            buffs.Select(static buff => buff.m_num > 1 ? $"{buff.m_buffId} x {buff.m_num}" : $"{buff.m_buffId}")));
        return report.ToString();
    }

    private static void AddDevice(DeviceInfoData device)
    {
        // A missing device or one of another type counts as having no cooldown, so the fail reason
        // is shown for it.
        var remainingCooldown = (device.m_baseDevice as SPBaseDevice)?.GetRemainTimeFloat() ?? 0f;
        Line("");
        // During a cooldown the remaining and the full time replace the fail reason, for example
        // 2.5 s / 10.0.
        Line($"{device.m_name}  {FadedTag}{device.m_deviceId}{EndTag}   "
            + (remainingCooldown > 0f ? $"{CooldownTag}{remainingCooldown:0.0} s{EndTag} / {device.m_coolDown:0.0}"
                : device.m_failReason));
        Line($"{FadedTag}{CombineLanguages("可用次数", "uses")} {device.m_useNum}, {CombineLanguages("能量", "energy")} "
            + $"{device.m_energyCost}{EndTag}");
        // DeviceInfoMC fills the damage fields for weapons only, so a maximum of 0 leaves out both
        // weapon lines.
        if (device.m_maxDamage > 0)
        {
            Line($"{FadedTag}{CombineLanguages("伤害", "damage")} {device.m_minDamage}-{device.m_maxDamage}, "
                + $"{CombineLanguages("射程", "range")} {device.m_minShootRange}-{device.m_maxShootRange}, "
                + $"{CombineLanguages("穿透", "penetration")} {FormatPercent(device.m_penetrationRate)}{EndTag}");
            // Hit rate and critical chance are fractions, so 0.254 becomes 25.4 %, whereas the
            // critical damage is an integer in ten-thousandths.
            Line($"{FadedTag}{CombineLanguages("命中", "hits")} {device.m_hitRate * 100f:0.#} %, "
                + $"{CombineLanguages("暴击", "critical")} {device.m_crit * 100f:0.#} % "
                + $"{CombineLanguages("暴伤", "for")} {FormatPercent(device.m_critDamage)}{EndTag}");
        }

        if (device.m_maxSpeed > 0)
        {
            Line($"{FadedTag}{CombineLanguages("弹药：航速", "shots: speed")} {device.m_maxSpeed}, "
                + $"{CombineLanguages("结构", "hull")} {device.m_bulleMaxHp}{EndTag}");
        }
    }

    /// <summary>
    /// Dividing by a float keeps the decimals: 1250 gives "12.5 %" and 10000 gives "100 %".
    /// </summary>
    private static string FormatPercent(int tenThousandths) =>
        (tenThousandths / 100f).ToString("0.#", CultureInfo.InvariantCulture) + " %";

    private static void Line(string line) => report.Append(line).Append('\n');
}
